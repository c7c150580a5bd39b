import type { Floor } from '../floors';

/** The visual differences between the two versions of the marble battle. */
export interface MarbleLook {
  readonly bundle: string;
  readonly floor: Floor;
  /** The chain's skin number. */
  readonly skin: number;
  /**
   * The scale of the chain's node. The path keeps its size on screen, so a smaller scale makes it longer in the
   * chain's own units, and the battle easier. Bodies and numbers keep their size too.
   */
  readonly chainScale: number;
}
