import { Component, type Node, type Skeleton } from '@/engine';
import type { Segment } from './Segment';

/** The red channel and the scale at the peak of a hit's flash. */
const FLASH_RED = 30;
const FLASH_SCALE = 1.2;

/** The head or one body piece. A body piece's root node carries its collider. */
export class ChainPiece extends Component {
  /** Set by the prefab. `look` undoes the chain's scale, so that a piece has the same size on every path. */
  look!: Node;
  skeleton!: Skeleton;

  /** The mover that the piece rides, or last passed while closing a gap. */
  nodeIndex = 0;
  /** Null for the head and for a piece that has left the chain. */
  segment: Segment | null = null;

  private lookScale?: number;

  /** Scales the image, but not the collider. */
  enlarge(factor: number): void {
    this.lookScale ??= this.look.scale;
    this.look.scale = this.lookScale * factor;
  }

  /** `strength` runs from 0, the normal look, to 1. */
  showFlash(strength: number): void {
    this.skeleton.color.r = 255 - (255 - FLASH_RED) * strength;
    this.skeleton.flash = 0.3 * strength;
    this.skeleton.node.scale = 1 + (FLASH_SCALE - 1) * strength;
  }
}
