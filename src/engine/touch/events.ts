import type { NodeEvents } from '../node';
import type { Touch } from './touch';

declare module '../node' {
  interface NodeEvents {
    /** A touch began on the node. Nodes behind it only get the touch if this one has a `PassInput`. */
    touchstart: [touch: Touch];
    touchmove: [touch: Touch];
    /** The finger was lifted over the node. */
    touchend: [touch: Touch];
    /** The finger was lifted elsewhere, the touch was lost, or another node claimed it. */
    touchcancel: [touch: Touch];
    /**
     * Every event of a touch on the node or a descendant, emitted before the receiver's event and regardless
     * of `stop`. A scroll view uses it to detect a drag and claim the touch.
     */
    finger: [touch: Touch];
    /** The mouse wheel was turned over the node or a descendant. */
    wheel: [wheel: Wheel];
  }
}

/** The scroll distance in world units, positive to the right and down. */
export interface Wheel {
  readonly x: number;
  readonly y: number;
  /** Set this to stop the event from bubbling. */
  taken: boolean;
}

/** A node that listens for one of these can be touched. */
export const touchEvents = [
  'touchstart',
  'touchmove',
  'touchend',
  'touchcancel',
  'finger',
] as const satisfies (keyof NodeEvents)[];
