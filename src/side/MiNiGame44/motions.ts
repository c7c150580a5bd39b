import { stopTweens, tween, type Node } from '@/engine';

export const POP_SECONDS = 0.2;
const PULSE_SECONDS = 0.1;

/** Grows a node from nothing to its full size. */
export function growIn(node: Node): void {
  node.scale = 0;
  tween(node).to(POP_SECONDS, { scale: 1 }).start();
}

/** Swells a node and snaps it back. A pulse that is still running is cancelled, together with its `then`. */
export function pulse(node: Node, scale: number, then?: () => void): void {
  stopTweens(node);
  node.scale = 1;
  tween(node)
    .to(PULSE_SECONDS, { scale })
    .set({ scale: 1 })
    .call(() => then?.())
    .start();
}
