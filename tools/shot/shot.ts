import type { Language } from '@/engine';

/** What a picture is to show, apart from its scene. */
export interface Setting {
  readonly lang: Language;
  /** Whose save the scene starts with. */
  readonly player: 'new' | 'veteran';
  /** The numbers of an option such as `--weapons 9,15`; undefined if it is not given. */
  numbers?(option: 'level' | 'weapons' | 'perks' | 'at'): number[] | undefined;
  /** Plays the game ahead. */
  skip(seconds: number): Promise<void>;
}

/** A scene of `tools/shots/`: sets up a state, and leaves it as it is to be seen. */
export type Shot = (setting: Setting) => Promise<void>;
