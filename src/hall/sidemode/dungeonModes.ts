import { DungeonKind, type Dungeon } from '@/save/dungeonTable';
import type { HostedMode } from './ModeHolder';

/** The coin dungeon has no entry, because it runs on the main battle screen. */
export const HOSTED_MODES: ReadonlyMap<DungeonKind, HostedMode> = new Map([
  [DungeonKind.LiveStream, { bundle: 'rerizerurid', prefab: 'prefab/zhibogame' }],
  [DungeonKind.Wheel, { bundle: 'lunPanGame', prefab: 'prefab/LunPanGame' }],
  [DungeonKind.ShellGame, { bundle: 'lunPanGame', prefab: 'prefab/SanXianGuiDongGame' }],
  [DungeonKind.EightSlotWheel, { bundle: 'lunPanGame', prefab: 'prefab/BaGuaZhuanPanGame' }],
]);

/** A table from a server may list a dungeon that only a later version of the game can run. */
export const isPlayable = ({ fubenres }: Dungeon): boolean =>
  fubenres === DungeonKind.Coins || HOSTED_MODES.has(fubenres);
