import type { Language } from '@/engine';

/** A screenshot's options, apart from its scene. */
export interface Setting {
  readonly lang: Language;
  /** The save that the scene starts with. */
  readonly player: 'new' | 'veteran';
  /** The numbers of an option such as `--weapons 9,15`; undefined if it is not given. */
  numbers?(option: 'level' | 'weapons' | 'perks' | 'at'): number[] | undefined;
  /** Fast-forwards the game. */
  skip(seconds: number): Promise<void>;
}

/** A scene in `tools/shots/`. It sets up the state to be captured. */
export type Shot = (setting: Setting) => Promise<void>;
