import { Button, Component, Label, Node, Sprite, type Prefab } from '@/engine';
import { fillRows } from '@/hall/rows';
import type { RewardItem } from '@/save/rewards';
import { bindings } from '@/ui/BaseUIBindings';
import { opacityOf } from '@/ui/opacityOf';
import { PriceTag } from '../PriceTag';
import { showDeliveryIcons } from './deliveryIcons';
import {
  COLUMNS,
  columnState,
  isReached,
  shareOf,
  type Column,
  type Milestone,
  type RewardTrack,
} from './RewardTrack';

/** The screen that a row belongs to. */
export interface TrackRowHost {
  readonly track: RewardTrack;
  GetReward(milestone: Milestone, column: Column): void;
  priceOf(milestone: Milestone): RewardItem | null;
  BuyThis(milestone: Milestone): void;
}

const CLAIMED_OPACITY = 130;
/** The icons are centred in their column unless it shows a button. */
const BESIDE_BUTTON_X = -70;

const PARTS = {
  free: { icons: 'normalReward', marks: 'normalStatus', claim: 'leftGetBtn' },
  paid: { icons: 'vipReward', marks: 'vipStatus', claim: 'rightGetBtn' },
} as const;

export class item_trackItem_UIBindings extends bindings({
  levelLabel: Label,
  /** The level's badge while it is not reached. */
  lockNode: Node,
  /** The fill of the progress line. */
  jinDuTIaoNode: Sprite,
  normalReward: Node,
  normalStatus: Node,
  leftGetBtn: Button,
  vipReward: Node,
  vipStatus: Node,
  rightGetBtn: Button,
  /** The offer to buy this level. */
  jieSuoNode: Node,
  buyBtn: Button,
}) {}

/** One milestone of the growth fund or the battle pass. The list reuses it for other milestones. */
export class Item_TrackItem extends Component {
  declare readonly auto_ui: item_trackItem_UIBindings;
  declare readonly item: Prefab;
  /** The mark on an icon: its first child is a lock and its second a tick. */
  declare readonly statusNode: Prefab;
  private host!: TrackRowHost;
  private milestone!: Milestone;
  private next?: Milestone;

  override onLoad(): void {
    this.auto_ui.addClickListener(this._clickListener, this);
  }

  startSet(host: TrackRowHost, milestones: readonly Milestone[], index: number): void {
    const ui = this.auto_ui;
    this.host = host;
    this.milestone = milestones[index];
    this.next = milestones.at(index + 1);
    ui.levelLabel.string = String(this.milestone.level);
    for (const column of COLUMNS)
      showDeliveryIcons(ui[PARTS[column].icons], this.item, this.milestone[column]);
    this.ResetThis();
  }

  ResetThis(): void {
    const { auto_ui: ui, host, milestone } = this;
    ui.lockNode.active = !isReached(host.track, milestone);
    ui.jinDuTIaoNode.filled = this.lineFill();
    const price = host.priceOf(milestone);
    ui.jieSuoNode.active = price !== null;
    if (price)
      ui.buyBtn.getComponent(PriceTag)!.show({ kind: 'currency', id: price.id, amount: price.count });
    this.showColumn('free', price !== null);
    this.showColumn('paid', false);
  }

  /** The badge is in the middle of the row: the line shows the end of the way to it and the start of the next. */
  private lineFill(): number {
    const { track } = this.host;
    const onward = this.next ? shareOf(track, this.next) : 1;
    const share = shareOf(track, this.milestone);
    return share < 1 ? Math.max(0, share - 0.5) : Math.min(1, 0.5 + onward);
  }

  private showColumn(column: Column, hasOffer: boolean): void {
    const ui = this.auto_ui;
    const { icons, marks, claim } = PARTS[column];
    const state = columnState(this.host.track, this.milestone, column);
    ui[claim].node.active = state === 'claimable';
    ui[icons].x = ui[marks].x = hasOffer || state === 'claimable' ? BESIDE_BUTTON_X : 0;
    opacityOf(ui[icons], state === 'claimed' ? CLAIMED_OPACITY : 255);
    const marked = state === 'claimable' ? [] : ui[icons].children.filter(({ active }) => active);
    fillRows(ui[marks], this.statusNode, marked, ({ children: [lock, tick] }) => {
      lock.active = state === 'locked';
      tick.active = state === 'claimed';
    });
  }

  private _clickListener(button: Button): void {
    const { buyBtn, leftGetBtn } = this.auto_ui;
    if (button === buyBtn) this.host.BuyThis(this.milestone);
    else this.host.GetReward(this.milestone, button === leftGetBtn ? 'free' : 'paid');
  }
}
