import { Button, Node, Skeleton } from '@/engine';
import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import { bindings } from '@/ui/BaseUIBindings';
import { playBanner } from '@/ui/playBanner';
import { UIView } from '@/ui/UIView';

/** Seconds until the buttons appear, so that a tap meant for the game can't press one. */
export const CONTROLS_DELAY = 0.5;

/** The parts that `sideResultScreen` lays out, and the button that every result popup has. */
export const RESULT_PARTS = {
  winSp: Skeleton,
  failSp: Skeleton,
  controls: Node,
  closeBtn: Button,
} as const;

export class SideResult_UIBindings extends bindings(RESULT_PARTS) {}

/** The base of the result popups of side games and dungeons. The game plays the win or loss sound itself. */
export abstract class SideResultPopup<U extends SideResult_UIBindings> extends UIView<U> {
  /** Plays the banner, then brings in everything below it. */
  protected showResult(isWin: boolean, lossAnimation = 'idle'): void {
    const { winSp, failSp, controls } = this.auto_ui;
    if (isWin) playBanner(winSp, 'idle1');
    else playBanner(failSp, lossAnimation);
    this.scheduleOnce(() => (controls.active = true), CONTROLS_DELAY);
  }

  /** `onWatched` is dropped if the popup closes before the video is reported. */
  protected watch(place: AdPlace, onWatched: () => void): void {
    void ADMgr.showRewardedVideo(place, () => {
      if (!this.isValid) return false;
      onWatched();
      return true;
    });
  }
}
