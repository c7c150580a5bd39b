/*
 * Shows the sign-in table as reward slots, with the last day in a holder of its own. A countdown
 * and each claim lead to `refresh`, which rebuilds all slots from the saved state. The sign button
 * and a ready slot both end in `claim`.
 */
import { Button, Node, type Prefab } from '@/engine';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { UIView } from '@/ui/UIView';
import { Countdown } from '@/hall/Countdown';
import { showUnlocks, weaponEntry } from '@/hall/UI_UnLockView';
import { countDownToMidnight } from './midnight';
import { showSlots } from './RewardSlot';
import { canSignIn, signIn, signInPrize, signInState } from './signIn';

export class UI_Signin_UIBindings extends bindings({
  days: Node,
  lastDay: Node,
  signBtn: Button,
  waitNode: Node,
  timeLabel: Countdown,
  closeBtn: Button,
}) {}

/** The seven-day sign-in. */
export class UI_Signin extends UIView<UI_Signin_UIBindings> {
  declare readonly card: Prefab;
  declare readonly lastCard: Prefab;

  override _show(): void {
    TdanalyticsMgr.track_sign_panel();
    // Nothing else here fills the cards on opening, so the view depends on this callback being
    // run.
    countDownToMidnight(this.auto_ui.timeLabel, () => this.refresh());
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.signBtn) this.claim();
    else this._close();
  }

  private refresh(): void {
    const { days, lastDay, signBtn, waitNode } = this.auto_ui;
    signBtn.node.active = canSignIn();
    waitNode.active = !canSignIn();
    const contents = [...Excel.sevenday_all.values()].map((row) => {
      const state = signInState(row.id);
      const { reward, newWeapons } = signInPrize(row);
      // A count of 0 marks an entry as a weapon for `RewardSlot`, so new weapons need no separate
      // display.
      return {
        state,
        caption: state === 'ready' ? '领取' : row.day,
        reward: [...newWeapons.map((id) => ({ id, count: 0 })), ...reward],
        claim: () => this.claim(),
      };
    });
    // With seven rows, the first six go to `days` and the seventh to `lastDay`.
    showSlots(days, this.card, contents.slice(0, -1));
    showSlots(lastDay, this.lastCard, contents.slice(-1));
  }

  private claim(): void {
    const prize = signIn();
    // Redrawn even if nothing was granted, in which case `prize` is falsy and no popup follows.
    this.refresh();
    if (prize) showUnlocks(prize.newWeapons.map(weaponEntry), () => showReward(prize.reward));
  }
}
