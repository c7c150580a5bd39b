/*
 * Offers the player a choice between reviving and accepting defeat, and shows how much of the
 * level is cleared. Both outcomes leave through the `Game_Result` event, with a different result
 * type. Reviving first goes through a video and closes the popup before dispatching; giving up
 * needs no video and dispatches before closing.
 */
import { Button, Label, ProgressBar, RichText, Skeleton } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { ADMgr } from '@/platform/ADMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { playBanner } from '@/ui/playBanner';
import { GameResultType } from '../../Const_Game';
import { Logic_Game } from '../../Logic_Game';
import { clearedShare, REVIVE, revivesLeft, spendRevive } from '../../results';
import type { PopupArgs } from '../BattlePopups';
import { UI_BasePop } from '../UI_BasePop';

declare module '@/ui/Views' {
  interface Views {
    UI_GameRevive: UI_GameRevive;
  }
}

/** Input is blocked until the opening animation has ended. */
const OPENING_SECONDS = 0.5;

/** Rounds down. The epsilon keeps 0.29 from becoming 28. */
const percent = (share: number) => Math.floor(100 * share + 1e-9);

export class UI_GameRevive_UIBindings extends bindings({
  ani: Skeleton,
  lastBoShuLabel: RichText,
  lastCountLabel: Label,
  progressBar: ProgressBar,
  progressLabel: Label,
  ReviveBtn: Button,
  giveUpBtn: Button,
}) {}

/** Offers a revive for a rewarded video after a head has reached the goal. */
export class UI_GameRevive extends UI_BasePop<UI_GameRevive_UIBindings> {
  override _show(args?: PopupArgs): void {
    super._show(args);
    const ui = this.auto_ui;
    const share = clearedShare();
    const cleared = percent(share);
    // Uses the rounded number, so that this text and the progress label add up to 100: a share of
    // 0.876 gives 87 cleared and 13 to go. The bar itself takes the unrounded share.
    ui.lastBoShuLabel.say(composed('只差 <size=60><color=#F7475F>{1}%</color></size> 通关', [100 - cleared]));
    ui.lastCountLabel.say(composed('剩余次数x{1}', [revivesLeft()]));
    ui.progressBar.progress = share;
    ui.progressLabel.say(composed('进度:{1}%', [cleared]));
    playBanner(ui.ani, 'idle2');
    AudioMgr.playEffect('fuhuo');
    this.shield(OPENING_SECONDS);
    ADMgr.addVideoNode(ui.ReviveBtn.node, REVIVE);
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.ReviveBtn) this.onFuHuo();
    else this.gameFail();
  }

  private onFuHuo(): void {
    // The revive is spent in the callback, not on the tap, so a tap alone doesn't use one up.
    this.watch(REVIVE, () => this.revive());
  }

  private revive(): void {
    spendRevive();
    this.CloseView();
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.revive);
  }

  /** Dispatches the defeat before closing, so that no queued choice opens in between. */
  private gameFail(): void {
    // This path doesn't go through `watch`, so it tests the lock itself; a tap during the opening
    // animation would otherwise end the battle.
    if (this.isLocked) return;
    Logic_Game.reviveCount = 0;
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.fail);
    this.CloseView();
  }
}
