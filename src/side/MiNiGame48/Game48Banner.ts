import { Component, Label, Skeleton, stopTweens, tween, type Words } from '@/engine';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';

const OFF_SCREEN_X = 750;
const SLIDE_SECONDS = 0.3;
const STAY_SECONDS = 1;

/** The banner that slides across the screen with each upgrade. `kuo` is its glitter. */
export class Game48Banner extends withParts(Component, { tipsLabel: Label, kuo: Skeleton }) {
  /** Cuts a running banner short. */
  show(text: Words): void {
    const { node } = this;
    stopTweens(node);
    this.tipsLabel.say(text);
    this.kuo.node.active = false;
    node.x = -OFF_SCREEN_X;
    node.active = true;
    tween(node)
      .to(SLIDE_SECONDS, { x: 0 }, { easing: 'quadOut' })
      .call(() => playOnce(this.kuo))
      .delay(STAY_SECONDS)
      .to(SLIDE_SECONDS, { x: OFF_SCREEN_X }, { easing: 'quadIn' })
      .set({ active: false })
      .start();
  }
}
