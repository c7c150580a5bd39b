import type { Node } from '@/engine';
import type { SideGame } from '@/liveops/hub/sideGames';
import type { HallSave } from '../prepareSave';
import type { Hand } from './Hand';

export type Result = 'win' | 'fail';

/** A hub game by its id or by bundle and prefab, or a dungeon by its row in "dragonenewmodule". */
export type Entrance = { readonly hub: number | SideGame } | { readonly dungeon: number };

/** How to enter, play and read one side game. `root` is the root node of the game's prefab. */
export interface SideBot {
  readonly entrance: Entrance;
  /** The player's save. By default chapter 11 is unlocked and nothing is upgraded. */
  readonly save?: HallSave;
  /** Minutes of game time after which a round is cut off, for a game that takes longer than the usual 30. */
  readonly minutes?: number;
  /** Whether the game has loaded what it needs. Only for a game that loads more and has no `MiNiGameRoot`. */
  isReady?(root: Node): boolean;
  /** Returns the function that plays one round; it is called before every update, and acts only through `hand`. */
  play(root: Node, hand: Hand): () => void;
  /** The wave reached, or a percentage. */
  progress(root: Node): number;
  /** Only for a game that doesn't end with one of the shared result popups. */
  result?(root: Node): Result | undefined;
}

const files = import.meta.glob<SideBot | Record<string, SideBot>>('./bots/*.ts', {
  eager: true,
  import: 'default',
});

/** A file's default export is one bot, named after the file, or a record of bots by name. */
export const BOTS: ReadonlyMap<string, SideBot> = new Map(
  Object.entries(files).flatMap(([path, exported]) =>
    'entrance' in exported
      ? [[path.slice('./bots/'.length, -'.ts'.length), exported as SideBot] as const]
      : Object.entries(exported),
  ),
);

export function botOf(game: string): SideBot {
  const bot = BOTS.get(game);
  if (!bot)
    throw new Error(`There is no side game "${game}". The games are: ${[...BOTS.keys()].join(', ')}.`);
  return bot;
}
