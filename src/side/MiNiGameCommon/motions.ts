import { Digits, tween, type Node } from '@/engine';

const REWARD_RISE = 100;

/** Scales a node up to 1, with a slight overshoot. */
export function springIn(node: Node, fromScale: number, seconds: number): void {
  node.scale = fromScale;
  tween(node).to(seconds, { scale: 1 }, { easing: 'backOut' }).start();
}

/** Floats a node whose `Digits` show an amount that the player has earned. */
export function floatReward(node: Node, amount: number, seconds: number, onRisen: () => void): void {
  node.getComponentInChildren(Digits)!.string = `+${amount}`;
  tween(node).by(seconds, { y: REWARD_RISE }, { easing: 'quadOut' }).call(onRisen).start();
}
