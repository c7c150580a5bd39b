/*
 * Lets the player pick a difficulty of one dungeon and pay for a run or a sweep. The view itself
 * keeps only the dungeon, the difficulty and a close callback; refresh reads counts, payments and
 * rewards afresh from the dungeon rules. A tap goes through buy, which calls enter or sweep at
 * once for stamina, or hands it to the video player. A run is paid for before its host opens, and
 * enter returns the fee if the host doesn't open.
 */
import { Button, clock, Label, Node, Sprite, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { composed } from '@/core/LocalizationManager';
import { ADMgr, type VideoCost } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import type { Dungeon } from '@/save/dungeonTable';
import { rememberDungeonFee, returnFee } from '@/save/runFee';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { IRIS_SECONDS } from '@/ui/UILoading';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import { showRewardIcons } from '../rewardIcons';
import { unlockDueWeapons } from '../UI_UnLockView';
import {
  canPay,
  dungeonReward,
  isReached,
  nextRunPayment,
  nextSweepPayment,
  payRun,
  RUN_VIDEO,
  runsOffered,
  SWEEP_VIDEO,
  sweepDungeon,
  sweepsLeft,
  type Payment,
} from './dungeons';
import { dungeonImage } from './Item_NewMoude';
import { PriceButton } from './PriceButton';

declare module '@/ui/Views' {
  interface Views {
    UI_ModulePop: UI_ModulePop;
  }
}

export class UI_ModulePop_UIBindings extends bindings({
  itemname: Label,
  luSpr: Sprite,
  nanduLb: Label,
  itemNode: Node,
  reachedPanel: Node,
  lockedPanel: Node,
  itemcount: Label,
  saoDangNode: Node,
  saoDangCountLabel: Label,
  leftBtn: Button,
  rightBtn: Button,
  openBtn: Button,
  saoDangBtn: Button,
  closeBtn: Button,
}) {}

/** The entrance of one dungeon: choose a difficulty, then challenge or sweep it. */
export class UI_ModulePop extends UIView<UI_ModulePop_UIBindings> {
  declare readonly icon: Prefab;
  private dungeon!: Dungeon;
  /**
   * Counted from 1, and kept between 1 and the length of fubennandu by turn.
   */
  private difficulty = 1;
  private onHide?: () => void;

  override _addEventListener(): void {
    // A new day resets the counts, so an open popup may have to switch from video back to stamina.
    this._addEvent(EVENT_TYPE.New_Day, this.refresh);
  }

  override _show(dungeon: Dungeon, onHide?: () => void): void {
    const ui = this.auto_ui;
    this.dungeon = dungeon;
    this.onHide = onHide;
    ui.itemname.string = dungeon.fubenname;
    ui.luSpr.path = dungeonImage(dungeon);
    for (const arrow of [ui.leftBtn, ui.rightBtn]) {
      arrow.node.active = dungeon.fubennandu.length > 1;
      ui.setClickFast(arrow);
    }
    ADMgr.addVideoNode(ui.saoDangBtn.node, SWEEP_VIDEO);
    this.refresh();
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.leftBtn) this.turn(-1);
    else if (button === ui.rightBtn) this.turn(1);
    else if (button === ui.openBtn) this.buy(nextRunPayment(this.dungeon), RUN_VIDEO, this.enter);
    else if (button === ui.saoDangBtn) this.buy(nextSweepPayment(this.dungeon), SWEEP_VIDEO, this.sweep);
    else this._close();
  }

  override onClose(): void {
    this.onHide?.();
  }

  private turn(step: -1 | 1): void {
    const target = this.difficulty + step;
    if (target < 1) return TipMgr.showToast('已经是最低难度了');
    // With three difficulties, a step up from 3 gives 4, which is refused with a toast and leaves
    // the difficulty at 3.
    if (target > this.dungeon.fubennandu.length) return TipMgr.showToast('已经是最高难度了');
    this.difficulty = target;
    this.refresh();
  }

  private refresh(): void {
    const { auto_ui: ui, dungeon, difficulty } = this;
    // Zero hides the sweep section below. If getFubenNandu is 3, difficulties 1 and 2 can be
    // swept, while 3 can be challenged but not swept yet.
    const sweeps = sweepsLeft(dungeon, difficulty);
    const runPayment = nextRunPayment(dungeon);
    const sweepPayment = nextSweepPayment(dungeon);
    ui.nanduLb.string = String(dungeon.fubennandu[difficulty - 1]);
    showRewardIcons(ui.itemNode, this.icon, dungeonReward(dungeon, difficulty));
    ui.reachedPanel.active = isReached(dungeon, difficulty);
    ui.lockedPanel.active = !ui.reachedPanel.active;
    const runs = runsOffered(dungeon);
    ui.itemcount.say(composed('剩余挑战次数:{1}', [runs]));
    // The count is Infinity once stamina runs are used up and videos are unlimited, and then there
    // is no number worth showing.
    ui.itemcount.node.active = runs < Infinity;
    ui.openBtn.getComponent(PriceButton)!.show(runPayment, dungeon.tili);
    greyOut(ui.openBtn, !canPay(dungeon, runPayment, RUN_VIDEO));
    ui.saoDangNode.active = sweeps > 0;
    ui.saoDangCountLabel.say(composed('今日剩{1}次', [sweeps]));
    ui.saoDangBtn.getComponent(PriceButton)!.show(sweepPayment, dungeon.tili);
    greyOut(ui.saoDangBtn, !canPay(dungeon, sweepPayment, SWEEP_VIDEO));
  }

  /** Binds the difficulty at the tap: the arrows may still move while a video loads. */
  private buy(
    payment: Payment,
    adPlace: AdPlace,
    action: (difficulty: number, payment: Payment, cost?: VideoCost) => boolean,
  ): void {
    // The two bound values come first, so whatever the video player passes lands in the third
    // parameter. A stamina run passes nothing, and enter falls back to its default there.
    const run = action.bind(this, this.difficulty, payment);
    if (payment === 'video') void ADMgr.showRewardedVideo(adPlace, run);
    else run();
  }

  /** Returns false if the run is refused, or if the player has gone elsewhere before a late video was reported. */
  private enter(difficulty: number, payment: Payment, videoCost: VideoCost = 'nothing'): boolean {
    const { dungeon } = this;
    // Validity is checked before payRun, because payRun already takes the stamina and counts the
    // run.
    if (!this.isValid || !payRun(dungeon, difficulty, payment)) return false;
    rememberDungeonFee(dungeon, payment === 'stamina' ? payment : videoCost);
    this._close();
    LoadingMgr.show(false);
    // The popup is closed by now, so the callback uses only the local dungeon and difficulty. The
    // wait is in milliseconds, hence the factor of 1000.
    clock.after(IRIS_SECONDS * 1000, () => {
      // The host counts from 0: difficulty 3 is sent as nandu 2, and the host adds 1 again for
      // nownandu.
      const run = { data: dungeon, nandu: difficulty - 1 };
      // Without a host nobody else would settle the fee, so it is returned here. A host that did
      // open forgets or returns it itself.
      void UIManager.open(BundleNames.Home, UIView_Home.UI_FenBenGame, false, run).then(
        (host) => host || returnFee(),
      );
    });
    return true;
  }

  private sweep(difficulty: number, payment: Payment): boolean {
    const reward = sweepDungeon(this.dungeon, difficulty, payment);
    // The sweep is granted even if the popup was closed during the video; only the redraw needs a
    // valid view.
    if (this.isValid) this.refresh();
    if (reward) showReward(reward, unlockDueWeapons);
    return reward !== null;
  }
}
