/* Small animations that the hall's screens share. */
import { stopTweens, tween, type Label, type Node, type Skeleton } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';

/** How far a gain rises, in pixels. */
const RISE = 26;

/** Shows an effect skeleton for the length of one animation. */
export function playOnce(skeleton: Skeleton, animation = 'animation'): void {
  skeleton.onComplete = () => (skeleton.node.active = false);
  skeleton.node.active = true;
  skeleton.setAnimation(animation, false);
}

export function pulse(node: Node): void {
  stopTweens(node);
  node.scale = 1;
  tween(node).to(0.15, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
}

/** Lets a label rise from its place, to show what the value beside it has gained. */
export function showGain(label: Label, gain: string): void {
  const { node } = label;
  const opacity = opacityOf(node, 255);
  stopTweens(node);
  stopTweens(opacity);
  node.y = 0;
  node.active = true;
  label.string = gain;
  tween(node).to(0.25, { y: RISE }, { easing: 'backOut' }).start();
  tween(opacity, node)
    .delay(1.2)
    .to(0.3, { opacity: 0 })
    .call(() => (node.active = false))
    .start();
}

/** Sets a label, and pulses it if that changes a value which the player can already see. */
export function showValue(label: Label, value: string): void {
  if (label.string !== '' && label.string !== value) pulse(label.node);
  label.string = value;
}
