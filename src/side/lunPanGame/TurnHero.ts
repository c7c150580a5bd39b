import { Component, Node, Opacity, Skeleton, stopTweens, tween } from '@/engine';
import { withParts } from '@/ui/withParts';
import { LunPanMgr } from './LunPanMgr';

const FRENZY_SPEED = 3;
export const FLARE_SECONDS = 1;

/** The nurse of a turn-based mode. */
export class TurnHero extends withParts(Component, {
  /** The fire aura. */
  playerHuoSpine: Skeleton,
  /** The question mark of a miss. */
  wenHaoNode: Node,
}) {
  /** Set by the prefab: one skeleton per look. */
  skeletons!: readonly Skeleton[];

  private playerSpine!: Skeleton;

  setLook(index: number): void {
    this.playerSpine = this.skeletons[index];
    for (const skeleton of this.skeletons) skeleton.node.active = skeleton === this.playerSpine;
  }

  rest(): void {
    this.play('daiji');
  }

  /** In a frenzy she fires three times as fast, and burns. */
  attack(isFrenzy = false): void {
    this.play('gongji', isFrenzy);
  }

  /** Fades the fire aura in and out. The sound plays when it is at its brightest. */
  flare(sound: string): void {
    const { node } = this.playerHuoSpine;
    const fade = node.getComponent(Opacity) ?? node.addComponent(Opacity);
    node.active = true;
    fade.opacity = 0;
    tween(fade)
      .to(FLARE_SECONDS / 4, { opacity: 255 })
      .call(() => LunPanMgr.playCue(sound))
      .delay(FLARE_SECONDS / 2)
      .to(FLARE_SECONDS / 4, { opacity: 0 })
      .start();
  }

  /** Lets the current recoil play out, then rests. */
  ceaseFire(): void {
    this.playerSpine.onComplete = () => this.rest();
  }

  /** Fires an empty cannon, and wonders about it. */
  miss(sound: string): void {
    this.play('kong');
    LunPanMgr.playCue(sound);
    stopTweens(this.wenHaoNode);
    tween(this.wenHaoNode)
      .set({ scale: 0 })
      .delay(0.5)
      .call(() => LunPanMgr.playCue('zp_wenhao'))
      .to(0.5, { scale: 2 }, { easing: 'backOut' })
      .delay(2)
      .to(0.25, { scale: 0 })
      .start();
  }

  collapse(): void {
    this.play('defeated');
  }

  private play(animation: string, isFrenzy = false): void {
    this.playerSpine.onComplete = null;
    this.playerSpine.timeScale = isFrenzy ? FRENZY_SPEED : 1;
    this.playerSpine.setAnimation(animation);
    this.playerHuoSpine.node.active = isFrenzy;
  }
}
