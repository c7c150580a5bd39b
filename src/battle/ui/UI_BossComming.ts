/*
 * Plays a localized animation and a sound, then closes itself through the base class when the
 * animation completes, which also runs the opener's `closeBack`.
 */
import { Skeleton } from '@/engine';
import { I18nAnimation } from '@/core/I18nAnimation';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import type { PopupArgs } from './BattlePopups';
import { UI_BasePop } from './UI_BasePop';

declare module '@/ui/Views' {
  interface Views {
    UI_BossComming: UI_BossComming;
  }
}

/** The banner that announces the enemy. It plays once and doesn't block input. */
export class UI_BossComming extends withParts(UI_BasePop, { ani: Skeleton }) {
  /**
   * Makes the base `_show` leave HP and damage numbers visible under the banner.
   */
  protected override readonly covers = false;

  override _show(args?: PopupArgs): void {
    super._show(args);
    this.ani.onComplete = () => this.CloseView();
    I18nAnimation.play(this.ani, 'animation', false);
    AudioMgr.playEffect('Boss_appear');
  }
}
