import type { NodeEvents } from '../node';
import type { Touch } from './touch';

declare module '../node' {
  interface NodeEvents {
    /** A finger came down on the node; on what lies below it only if the node passes the touch on. */
    touchstart: [touch: Touch];
    touchmove: [touch: Touch];
    /** The finger was lifted over the node. */
    touchend: [touch: Touch];
    /** The finger was lifted elsewhere, got lost, or somebody else took the touch over. */
    touchcancel: [touch: Touch];
    /**
     * Every step of a touch on the node or anything in it, before its receiver hears of it and whether
     * or not that one stops it. Here a list finds out that it is being dragged, and claims the touch.
     */
    finger: [touch: Touch];
    /** A mouse's wheel turned over the node or anything in it. */
    wheel: [wheel: Wheel];
  }
}

/** How far a wheel wants to scroll, in the world's units: to the right and down. */
export interface Wheel {
  readonly x: number;
  readonly y: number;
  /** Set by who scrolled: the parents don't hear of it then. */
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
