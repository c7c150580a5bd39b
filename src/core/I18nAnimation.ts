import { Component, Skeleton } from '@/engine';
import { EVENT_TYPE } from './EVENT_TYPE';
import { EventMgr } from './EventMgr';
import { getLocalAniStr } from './LocalizationManager';

/**
 * A skeleton with lettering has each animation once per language. This plays the right one, and follows
 * language switches.
 */
export class I18nAnimation extends Component {
  private animation = '';
  private loop = false;

  /** `animation` is the name of the Chinese animation. */
  static play(figure: Skeleton, animation: string, loop: boolean): void {
    const player = figure.getComponent(I18nAnimation) ?? figure.addComponent(I18nAnimation);
    player.animation = animation;
    player.loop = loop;
    player.playAnew();
    EventMgr.addEventListener(EVENT_TYPE.Refresh_I18n, player.playAnew, player);
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(EVENT_TYPE.Refresh_I18n, this.playAnew, this);
  }

  private playAnew(): void {
    this.getComponent(Skeleton)!.setAnimation(this.animation + getLocalAniStr(), this.loop);
  }
}
