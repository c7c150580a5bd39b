import { DungeonKind } from '@/save/dungeonTable';

/** A mode that runs as a child of the dungeon host, and dispatches `FuBen_Back` when the player leaves it. */
export interface HostedMode {
  readonly bundle: string;
  readonly prefab: string;
}

/** A dungeon is listed once its mode is entered here. The coin dungeon runs on the main battle screen instead. */
export const HOSTED_MODES = new Map<DungeonKind, HostedMode>([]);

export const isPlayable = (kind: DungeonKind): boolean =>
  kind === DungeonKind.Coins || HOSTED_MODES.has(kind);
