import { Component, Opacity, Sprite, stopTweens, tween, type Node } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { LunPanMgr } from '../LunPanMgr';
import type { CardFace } from './CardFace';
import { POSITIVE, type Perk } from './perks';

declare module '@/core/EVENT_TYPE' {
  interface EventArgs {
    /** The showcase has closed, so the board may be touched again. */
    HideCardListMask: [];
  }
}

export const SHOWCASE_SECONDS = 1.5;
const FLIGHT_SECONDS = 0.25;
const FADE_SECONDS = 0.25;

/** Shows a poked perk large over the board. Once it has arrived, a touch closes it early. */
export class Showcase extends withParts(Component, { glow: Sprite }) {
  /** Set by the prefab. */
  face!: CardFace;

  private get fade(): Opacity {
    return this.getComponent(Opacity)!;
  }

  override onLoad(): void {
    this.node.on('touchstart', () => this.glow.node.active && this.close());
  }

  /** Replaces the perk that is on show, if any. */
  show(perk: Perk, card: Node): void {
    const { face, glow, fade } = this;
    stopTweens(face.node);
    stopTweens(fade);
    this.node.active = true;
    face.show(perk);
    face.node.worldPosition = card.worldPosition;
    face.node.scale = sizeOf(card).width / sizeOf(face.node).width;
    glow.node.active = false;
    glow.color = perk.typeDes === POSITIVE ? '#FFFFFF' : '#787878';
    fade.opacity = 255;
    tween(face.node)
      .to(FLIGHT_SECONDS, { x: 0, y: 0, scale: 1 }, { easing: 'quadOut' })
      .call(() => (glow.node.active = true))
      .start();
    tween(fade)
      .delay(SHOWCASE_SECONDS - FADE_SECONDS)
      .to(FADE_SECONDS, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  override update(dt: number): void {
    if (!LunPanMgr.GamePause) this.glow.node.angle -= 30 * dt;
  }

  private close(): void {
    stopTweens(this.fade);
    this.node.active = false;
    EventMgr.dispatchEvent('HideCardListMask');
  }
}
