import { stopTweens, tween, type Node, type Point } from '@/engine';

const PULSE_SCALE = 1.2;
const PULSE_SECONDS = 0.1;

/** Swells a node briefly. Its resting scale must be 1. */
export function pulse(node: Node): void {
  stopTweens(node);
  node.scale = 1;
  tween(node).to(PULSE_SECONDS, { scale: PULSE_SCALE }).to(PULSE_SECONDS, { scale: 1 }).start();
}

/** The position that `node` needs to cover `goal`, as tween values. */
export function positionOver(node: Node, goal: Node): Point {
  const { x, y } = node.parent!.convertFrom(goal);
  return { x, y };
}
