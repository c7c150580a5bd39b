import { Button, Node, point } from '@/engine';
import { popInRows } from '@/hall/rows';
import { unlockDueWeapons } from '@/hall/UI_UnLockView';
import type { RewardItem } from '@/save/rewards';
import type { bindings } from '@/ui/BaseUIBindings';
import { SCROLL_VERTICAL, ScrollList } from '@/ui/ScrollList';
import { TipMgr } from '@/ui/TipMgr';
import { PlayerShopMgr } from '../PlayerShopMgr';
import { PriceTag } from '../PriceTag';
import { showDelivery } from '../showDelivery';
import { Item_TrackItem, type TrackRowHost } from './Item_TrackItem';
import { OfferScreen } from './OfferScreen';
import {
  canClaim,
  claimColumn,
  columnState,
  isReached,
  type Column,
  type Milestone,
  type RewardTrack,
} from './RewardTrack';

export const TRACK_PARTS = {
  buyBtn: Button,
  boughtNode: Node,
  scrollViewNode: ScrollList,
  closeBtn: Button,
} as const;

type TrackBindings = InstanceType<ReturnType<typeof bindings<typeof TRACK_PARTS>>>;

/** The screen of a `RewardTrack`: a header with the buy button above the list of milestones. */
export abstract class TrackScreen<U extends TrackBindings> extends OfferScreen<U> implements TrackRowHost {
  abstract readonly track: RewardTrack;

  /** Fills the part of the header that belongs to this track alone. */
  protected abstract showProgress(): void;

  override _show(): void {
    const { buyBtn, scrollViewNode } = this.auto_ui;
    const milestones = this.track.milestones();
    buyBtn.getComponent(PriceTag)!.show({ kind: 'store', offerId: this.track.offerId });
    scrollViewNode.onItemRender = (row, index) =>
      row.getComponent(Item_TrackItem)!.startSet(this, milestones, index);
    scrollViewNode.setDataList(milestones, SCROLL_VERTICAL);
    this.scrollToNextReward(milestones);
    this.showHeader();
    // Rows that appear one by one also spread the drawing of their texts over several frames.
    popInRows(scrollViewNode.content!.children.toSorted((a, b) => b.y - a.y));
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.closeBtn) this._close();
    else this.clickBuyVip();
  }

  /** Claims one reward of a milestone. */
  GetReward(milestone: Milestone, column: Column): void {
    const granted = claimColumn(this.track, milestone, column);
    if (granted) showDelivery(granted, () => unlockDueWeapons(() => this.followRestart(milestone)));
    else
      TipMgr.showToast(
        columnState(this.track, milestone, column) === 'claimed' ? '奖励已领取' : '暂不可领取',
      );
    this.ResetView();
  }

  /** The price of skipping to this milestone; null if it is not for sale. */
  priceOf(_milestone: Milestone): RewardItem | null {
    return null;
  }

  BuyThis(_milestone: Milestone): void {}

  protected ResetView(): void {
    this.showHeader();
    for (const row of this.auto_ui.scrollViewNode.node.getComponentsInChildren(Item_TrackItem))
      row.ResetThis();
  }

  private clickBuyVip(): void {
    PlayerShopMgr.buy(this.track.offerId, () => this.isValid && this.ResetView());
  }

  private showHeader(): void {
    const { buyBtn, boughtNode } = this.auto_ui;
    boughtNode.active = this.track.isPaid();
    buyBtn.node.active = !this.track.isPaid();
    this.showProgress();
  }

  /** A track that has started over no longer reaches the milestone that was just claimed. */
  private followRestart(claimed: Milestone): void {
    if (this.isValid && !isReached(this.track, claimed)) this.auto_ui.scrollViewNode.scrollToTop(0.3);
  }

  /** Brings the first reward to claim, or else the next milestone, into the second visible row. */
  private scrollToNextReward(milestones: readonly Milestone[]): void {
    const { track } = this;
    const list = this.auto_ui.scrollViewNode;
    const next = milestones.findIndex((one) => canClaim(track, one) || !isReached(track, one));
    list.offset = point(0, Math.max(0, list.countPosByIndex(next - 1) - list.countPosByIndex(0)));
  }
}
