import { DungeonKind } from '@/save/dungeonTable';
import type { HostedMode } from './ModeHolder';

/** A dungeon is listed once its mode is entered here. The coin dungeon runs on the main battle screen instead. */
export const HOSTED_MODES = new Map<DungeonKind, HostedMode>([
  [DungeonKind.LiveStream, { bundle: 'rerizerurid', prefab: 'prefab/zhibogame' }],
  [DungeonKind.Wheel, { bundle: 'lunPanGame', prefab: 'prefab/LunPanGame' }],
  [DungeonKind.ShellGame, { bundle: 'lunPanGame', prefab: 'prefab/SanXianGuiDongGame' }],
  [DungeonKind.EightSlotWheel, { bundle: 'lunPanGame', prefab: 'prefab/BaGuaZhuanPanGame' }],
]);

export const isPlayable = (kind: DungeonKind): boolean =>
  kind === DungeonKind.Coins || HOSTED_MODES.has(kind);
