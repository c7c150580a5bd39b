/*
 * Plays one showing of a pooled banner: the text slides in, the number counts from the old power
 * to the new, and the banner is handed back through a callback. Each showing first resets what the
 * last one left.
 */
import { Component, Label, Node, Skeleton, stopAll, tween } from '@/engine';
import { withParts } from '@/ui/withParts';
import { pulse } from '../effects';

const SLIDE = { from: -750, seconds: 0.267 };
/**
 * The count starts after the slide has ended (0.5 s against 0.267 s), and the banner is handed
 * back after 0.5 + 0.15 + 0.5 = 1.15 s.
 */
const COUNT = { delay: 0.5, seconds: 0.15, linger: 0.5 };

/** The banner that counts the combat power up after a level-up. */
export class ZhanLiUpNode extends withParts(Component, {
  zhanliUpSpine: Skeleton,
  otherNode: Node,
  zhanLiLabel: Label,
  addZhanLiLabel: Label,
}) {
  /** `takeBack` receives the banner when its animation has ended. */
  ShowOne(from: number, to: number, takeBack: (banner: ZhanLiUpNode) => void): void {
    const { zhanliUpSpine, otherNode, zhanLiLabel } = this;
    stopAll(this.node);
    zhanLiLabel.string = String(from);
    this.addZhanLiLabel.string = `+${to - from}`;
    // The name check lets only the end of the intro start 'daiji'.
    zhanliUpSpine.onComplete = (name) => name === 'animation' && zhanliUpSpine.setAnimation('daiji', true);
    zhanliUpSpine.setAnimation('animation', false);
    otherNode.x = SLIDE.from;
    tween(otherNode).to(SLIDE.seconds, { x: 0 }).start();

    const counter = { power: from };
    // Keeps the label whole between steps: halfway from 100 to 105 it shows 102.
    const onUpdate = () => (zhanLiLabel.string = String(Math.floor(counter.power)));
    tween(counter, this.node)
      .delay(COUNT.delay)
      .call(() => pulse(zhanLiLabel.node))
      .to(COUNT.seconds, { power: to }, { onUpdate })
      .delay(COUNT.linger)
      .call(() => takeBack(this))
      .start();
  }
}
