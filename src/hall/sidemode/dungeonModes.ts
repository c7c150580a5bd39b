import { DungeonKind } from '@/save/dungeonTable';
import type { HostedMode } from './ModeHolder';

/** The coin dungeon has no entry, because it runs on the main battle screen. */
export const HOSTED_MODES: ReadonlyMap<DungeonKind, HostedMode> = new Map([
  [DungeonKind.LiveStream, { bundle: 'rerizerurid', prefab: 'prefab/zhibogame' }],
  [DungeonKind.Wheel, { bundle: 'lunPanGame', prefab: 'prefab/LunPanGame' }],
  [DungeonKind.ShellGame, { bundle: 'lunPanGame', prefab: 'prefab/SanXianGuiDongGame' }],
  [DungeonKind.EightSlotWheel, { bundle: 'lunPanGame', prefab: 'prefab/BaGuaZhuanPanGame' }],
]);
