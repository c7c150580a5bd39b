/*
 * Shows one card and handles its two buttons. `StartSet` fills in what depends on the card alone,
 * then `ResetThis` draws what changes with time and ownership. `ResetThis` runs again on a new
 * day, after a purchase and after a click on the claim button. It reads the card that `StartSet`
 * stored, so `StartSet` has to come before any of these.
 */
import { Button, Component, Label, Node, RichText, Sprite, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { IapShopId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { showRewardIcons } from '@/hall/rewardIcons';
import { fillRows } from '@/hall/rows';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { rewardOf } from '@/save/rewards';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { durationMs, PlayerShopMgr } from '../PlayerShopMgr';
import { PriceTag } from '../PriceTag';
import { claimDailyReward, hasDailyReward, isHeld, type Card } from './cards';
import { benefitTexts, DAY_MS, daysLeftText } from './offerTexts';

const PICTURES = `${BundleNames.Home}/res/iapGame/yueKaView`;

export class item_yueKaItem_UIBindings extends bindings({
  bgSprite: Sprite,
  kaSprite: Sprite,
  nameLabel: Label,
  labelFather: Node,
  buyGetFather: Node,
  dayGetFather: Node,
  buyBtn: Button,
  getBtn: Button,
  redPointNode: Node,
  /** Its first child is the inactive look and its second the active one. */
  statusNode: Node,
  statusLabel: Label,
  endTimeLabel: Label,
  /** The hint after a launch from the host's feed. */
  feedNode: Node,
}) {}

/** One card: its benefits and rewards, and the button that buys it or claims today's reward. */
export class Item_YueKaItem extends Component {
  declare readonly auto_ui: item_yueKaItem_UIBindings;
  declare readonly item: Prefab;
  declare readonly labelItem: Prefab;
  private card!: Card;
  private isFeed = false;

  override onLoad(): void {
    this.auto_ui.addClickListener(this._clickListener, this);
  }

  override onEnable(): void {
    // A new day can bring a new reward and changes the days left, so an open row has to be
    // redrawn.
    EventMgr.addEventListener(EVENT_TYPE.New_Day, this.ResetThis, this);
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.New_Day, this.ResetThis, this);
  }

  StartSet(card: Card, isFeed: boolean): void {
    const ui = this.auto_ui;
    this.card = card;
    this.isFeed = isFeed;
    ui.nameLabel.string = card.name;
    ui.bgSprite.path = `${PICTURES}/di_${card.id}`;
    ui.kaSprite.path = `${PICTURES}/ka_${card.id}`;
    fillRows(ui.labelFather, this.labelItem, benefitTexts(card), (line, text) =>
      line.getComponentsInChildren(RichText)[0].say(text),
    );
    this.showBlock(ui.buyGetFather, card.rewards);
    this.showBlock(ui.dayGetFather, card.dayrewards);
    ui.buyBtn.getComponent(PriceTag)!.show({ kind: 'store', offerId: card.shopId });
    this.ResetThis();
  }

  private showBlock(holder: Node, cell: Card['rewards']): void {
    // Hides the holder's parent, so that whatever surrounds the icons disappears with them when
    // the card has no such rewards.
    holder.parent!.active = cell.length > 0;
    showRewardIcons(holder, this.item, rewardOf(cell));
  }

  private ResetThis(): void {
    const { auto_ui: ui, card } = this;
    const isActive = isHeld(card);
    const canClaim = hasDailyReward(card);
    // Exactly one of the two buttons is visible. A held card whose reward is already taken keeps
    // its claim button, but disabled.
    ui.buyBtn.node.active = !isActive;
    ui.getBtn.node.active = isActive;
    ui.getBtn.interactable = ui.redPointNode.active = canClaim;
    ui.feedNode.active = this.isFeed && canClaim;
    // The price kind is used for its colour here: 'free' gives the 'leaf' tone and 'soldOut' the
    // 'off' tone, while the second argument replaces their captions.
    ui.getBtn
      .getComponent(PriceTag)!
      .show({ kind: canClaim ? 'free' : 'soldOut' }, canClaim ? '领取' : '今日已领');
    // `Number(isActive)` is 0 or 1, so a held card shows the child at index 1 and hides the one at
    // index 0.
    ui.statusNode.children.forEach((look, i) => (look.active = i === Number(isActive)));
    ui.statusLabel.string = isActive ? '已激活' : '未激活';
    // This card has to be tested first, since it shows the same text whether held or not and needs
    // no end time.
    if (card.id === IapShopId.终生卡) ui.endTimeLabel.say('永久有效');
    else if (isActive) ui.endTimeLabel.say(daysLeftText(PlayerDataMgr.GetYueKaEndTime(card.id)));
    else ui.endTimeLabel.say(composed('有效期{1}天', [durationMs(card.shopId) / DAY_MS]));
  }

  private _clickListener(button: Button): void {
    const { card } = this;
    // The purchase may finish after this row has been destroyed, hence the `isValid` test.
    // Returning here keeps a click on the buy button from also claiming.
    if (button === this.auto_ui.buyBtn)
      return PlayerShopMgr.buy(card.shopId, () => this.isValid && this.ResetThis());
    const reward = claimDailyReward(card);
    if (reward) showReward(reward);
    else TipMgr.showToast(isHeld(card) ? '今日已领取' : '未激活');
    // Also runs after a refused claim, so a button that was out of date corrects itself.
    this.ResetThis();
  }
}
