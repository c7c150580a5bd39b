/*
 * Shows one large box at a time out of a ring of colours, credits accrued boxes whenever a
 * countdown ends, and turns boxes or points into rewards. `currBoxIndex` is the colour that the
 * picture, the tip, the stock and the open button all refer to. An opened box passes through its
 * animation and a claimed goal goes directly, but both end in `present`, which shows the reward,
 * lets due weapons unlock and then frees the buttons. `isOpenBoxTime` guards that whole stretch
 * against taps and redraws.
 */
import { Animation, Button, Label, Node, platform, RichText, Skeleton, Sprite } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { DingYueTypeId } from '@/core/Const_Common';
import { offerFeedSubscription } from '@/platform/feedSubscription';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { AnimationCallBackComp } from '@/ui/AnimationCallBackComp';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView } from '@/ui/UIView';
import { Countdown } from '../Countdown';
import { playOnce } from '../effects';
import { unlockDueWeapons } from '../UI_UnLockView';
import {
  claimIdleGoal,
  collectIdleBoxes,
  heldIdleBoxes,
  IDLE_BOXES,
  idleBoxRow,
  openIdleBoxes,
} from './idleBoxes';
import { idleBoxPicture, IdleGoalPanel } from './IdleGoalPanel';

declare module '@/ui/Views' {
  interface Views {
    UI_BoxInfo: UI_BoxInfo;
  }
}

interface BoxInfoArgs {
  /** Runs when the screen closes. */
  readonly callBack?: () => void;
  /** The game was launched from the host's card about offline earnings. */
  readonly isFeed?: boolean;
}

/** Seconds from the box bursting open to the reward popup. */
const REWARD_DELAY = 0.5;

export class UI_BoxInfo_UIBindings extends bindings({
  timeLabel: Countdown,
  goalPanel: IdleGoalPanel,
  boxItem: Animation,
  spine_openBox: Skeleton,
  boxTipLabel: RichText,
  littleBoxFather: Node,
  feedNode: Node,
  getNextBoxBtn: Button,
  closeBtn: Button,
  boxBtn1: Button,
  boxBtn2: Button,
  boxBtn3: Button,
  boxBtn4: Button,
  boxBtn5: Button,
  leftBtn: Button,
  rightBtn: Button,
  bigBoxBtn: Button,
  openBoxBtn: Button,
  addBox: Button,
}) {}

/** Collects the idle boxes that have accrued, opens them colour by colour and pays the goals. */
export class UI_BoxInfo extends UIView<UI_BoxInfo_UIBindings> {
  private currBoxIndex = 0;
  /** From a payment until its reward popup is dismissed, the screen ignores its buttons. */
  private isOpenBoxTime = false;
  private callBack: (() => void) | undefined;

  override async _show({ callBack, isFeed = false }: BoxInfoArgs = {}): Promise<void> {
    const { boxItem, feedNode, addBox } = this.auto_ui;
    this.callBack = callBack;
    addBox.node.active = platform.devTools;
    feedNode.active = isFeed;
    feedNode.on('touchend', () => (feedNode.active = false));
    // After a one-shot clip, `box_in` or `box_open`, the box falls back to idling.
    boxItem.node.on('finished', () => boxItem.play('box_idle'));
    this.ResetView();
    // The screen is already drawn from the saved stock, so the player needn't wait for the server.
    // Collecting comes after the time has arrived, and is skipped if the screen was closed
    // meanwhile.
    await NewNetstorageMgr.GetServerTime();
    if (this.isValid) this.CheckAddBox();
  }

  /**
   * Buttons not named here are the small boxes. Their sibling index is taken as the colour, so
   * their order in the tree must follow `IDLE_BOXES`.
   */
  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (this.isOpenBoxTime) return;
    if (button === ui.openBoxBtn || button === ui.bigBoxBtn) this.OpenBox();
    else if (button === ui.getNextBoxBtn) this.GetNextBox();
    else if (button === ui.leftBtn) this.ShowBox(this.currBoxIndex - 1);
    else if (button === ui.rightBtn) this.ShowBox(this.currBoxIndex + 1);
    else if (button === ui.addBox) this.GmClick();
    else if (button === ui.closeBtn) this.CloseView();
    else this.ShowBox(button.node.siblingIndex);
  }

  override onClose(): void {
    this.callBack?.();
    offerFeedSubscription(DingYueTypeId.挂机宝箱);
  }

  private CheckAddBox(): void {
    // The result of the collection sets the countdown, and its end calls this method again, so
    // boxes keep arriving while the screen is open.
    this.auto_ui.timeLabel.run(collectIdleBoxes(), () => this.CheckAddBox());
    // A redraw during a payment would put the closed picture back on a box that is bursting open.
    // `present` redraws at its end, so newly collected boxes show up then.
    if (!this.isOpenBoxTime) this.ResetView();
  }

  private ResetView(animate = false): void {
    this.auto_ui.goalPanel.show(animate);
    this.ShowBox(this.currBoxIndex);
  }

  private ShowBox(index: number): void {
    const { boxItem, boxTipLabel } = this.auto_ui;
    // Adding the length first lets the arrows wrap at both ends: with five colours, index -1 gives
    // (-1 + 5) % 5 = 4, and index 5 gives 0.
    const colour = (index + IDLE_BOXES.length) % IDLE_BOXES.length;
    // `ResetView` calls in with the current colour; the entry clip must not replay for a mere
    // refresh.
    if (colour !== this.currBoxIndex) boxItem.play('box_in');
    this.currBoxIndex = colour;
    // Colours count from 0, the pictures from 1. This also restores the closed box after an
    // opening.
    boxItem.getComponent(Sprite)!.path = idleBoxPicture('da', colour + 1);
    boxTipLabel.string = idleBoxRow(colour).boxtip;
    this.showStock();
  }

  private showStock(): void {
    const { littleBoxFather, openBoxBtn } = this.auto_ui;
    // The position of a small box is its colour here too, as in `_clickListener`.
    littleBoxFather.children.forEach((slot, colour) => {
      slot.getChildByName('isCheck')!.active = colour === this.currBoxIndex;
      slot.getChildByName('gray')!.active = heldIdleBoxes(colour) === 0;
      slot.getComponentInChildren(Label)!.string = `x${heldIdleBoxes(colour)}`;
    });
    greyOut(openBoxBtn, heldIdleBoxes(this.currBoxIndex) === 0);
  }

  /** The contents are credited at the tap; the animation only shows them. */
  private OpenBox(): void {
    const { boxItem, feedNode } = this.auto_ui;
    feedNode.active = false;
    const opened = openIdleBoxes(this.currBoxIndex);
    if (!opened) return TipMgr.showToast('宝箱数量不足');
    this.isOpenBoxTime = true;
    // The clip leads to `BoxOpenCallBack`, and from there to `end` in `present`, which releases
    // the lock. If that call never came, even the close button would stay dead.
    boxItem.getComponent(AnimationCallBackComp)!.StartSet([() => this.BoxOpenCallBack(opened)]);
    boxItem.play('box_open');
    AudioMgr.playEffect('dt_box');
  }

  private BoxOpenCallBack({ reward, points }: { reward: Reward; points: number }): void {
    const { boxItem, spine_openBox } = this.auto_ui;
    boxItem.getComponent(Sprite)!.path = idleBoxPicture('kai', this.currBoxIndex + 1);
    playOnce(spine_openBox);
    // The stock was reduced at the tap, but the labels change only now, together with the burst.
    this.showStock();
    this.scheduleOnce(() => this.present(reward, points), REWARD_DELAY);
  }

  /** Claims the chest of the points track. */
  private GetNextBox(): void {
    const reward = claimIdleGoal();
    if (reward) this.present(reward, 0);
    else TipMgr.showToast('积分不足');
  }

  /** Shows a credited reward, and then the points that came with it. */
  private present(reward: Reward, points: number): void {
    // Already set on the way from `OpenBox`; a claimed goal arrives here without it.
    this.isOpenBoxTime = true;
    const end = () => {
      if (!this.isValid) return;
      this.isOpenBoxTime = false;
      this.auto_ui.goalPanel.AddPoint(points);
      this.ResetView(true);
    };
    // The order matters: `end` runs after the weapon unlocks, so the buttons stay locked until
    // those are through as well.
    showReward(reward, () => unlockDueWeapons(end));
  }

  private GmClick(): void {
    // Reached through `addBox`, which `_show` displays only with `platform.devTools`. Up to 99
    // boxes are granted of the first colour and up to 9 of each other.
    GetPropRewardByID(
      IDLE_BOXES.map((id, colour) => ({ id, count: CommonUtils.limitInteger(0, colour === 0 ? 99 : 9) })),
    );
    this.ResetView();
  }
}
