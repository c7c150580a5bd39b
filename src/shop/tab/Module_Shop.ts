/*
 * Fills the shop page section by section and renews it when the day changes. `StartSet` is the one
 * redraw: enabling the page, the end of the countdown and a finished video all lead to it, and it
 * hands the goods on sale to one `Item_ShopItem` per slot. Scrolling runs apart from that, as
 * requests from `show` and from the event registered in `onLoad` both end in `EventScroll`.
 */
import { Button, Node, ScrollView, type Prefab } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { EVENT_TYPE, type ShopScroll } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { ADMgr } from '@/platform/ADMgr';
import { ShopType } from '@/save/Const_Hall';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { BaseModule } from '@/hall/BaseModule';
import { Countdown } from '@/hall/Countdown';
import { fillRows, popInRows } from '@/hall/rows';
import { today } from '@/hall/today';
import { raiseBoxLevel } from '../boxes';
import { goodsOnSale, redrawDeals } from '../goods';
import { BoxCounter } from './BoxCounter';
import { Item_ShopItem } from './Item_ShopItem';

const AD_PLACE = '商城视频刷新每日商店';
const SCROLL_SECONDS = 0.2;
/** The scroll position that shows the chests: 0 is the bottom of the page and 1 its top. */
const BOXES_POSITION = 0.25;

export class Module_Shop_UIBindings extends bindings({
  scrollView_Main: ScrollView,
  /** The daily deals. */
  poolShopFather: Node,
  poolResetLabel: Countdown,
  btn_ResetTodayBtn: Button,
  diamondShopFather: Node,
  goldShopFather: Node,
  boxCounter: BoxCounter,
}) {}

/** The shop tab: daily deals, diamond packs, chests and gold on one page. */
export class Module_Shop extends BaseModule<Module_Shop_UIBindings> {
  declare readonly slot: Prefab;

  override onLoad(): void {
    EventMgr.addEventListener(EVENT_TYPE.HallScrollShop, this.EventScroll, this);
  }

  override onEnable(): void {
    const { scrollView_Main, poolShopFather, diamondShopFather, goldShopFather } = this.auto_ui;
    // The order matters: the chest level is raised before `StartSet` refreshes the chest counter,
    // and the rows can pop in only once `StartSet` has filled them.
    raiseBoxLevel();
    this.StartSet();
    scrollView_Main.scrollToTop(SCROLL_SECONDS);
    popInRows([poolShopFather, diamondShopFather, goldShopFather].flatMap(({ children }) => children));
  }

  override async show(request: ShopScroll): Promise<void> {
    this.scheduleOnce(() => this.EventScroll(request));
    // The countdown reads the clock, so it renews the goods if the server's time is past midnight.
    await NewNetstorageMgr.GetServerTime();
  }

  override onDestroy(): void {
    super.onDestroy();
    EventMgr.rmEventListener(EVENT_TYPE.HallScrollShop, this.EventScroll, this);
  }

  /**
   * Treats a click on whichever button as a wish for new deals, so another button bound to this
   * page would need a branch on `button`.
   */
  override _clickListener(button: Button): void {
    ADMgr.addVideoNode(button.node, AD_PLACE);
    void ADMgr.showRewardedVideo(AD_PLACE, () => {
      redrawDeals();
      // The deals are redrawn even if the page has gone by the end of the video; only showing them
      // needs a live page.
      if (this.isValid) this.StartSet();
    });
  }

  /**
   * One flag takes effect at most, in the order top, bottom, chests. Without a flag the page stays
   * where it is.
   */
  private EventScroll({ isUp, isBottom, isCenter }: ShopScroll = {}): void {
    const page = this.auto_ui.scrollView_Main;
    if (isUp) page.scrollToTop(SCROLL_SECONDS);
    else if (isBottom) page.scrollToBottom(SCROLL_SECONDS);
    else if (isCenter) page.scrollTo(BOXES_POSITION, SCROLL_SECONDS);
  }

  /** Shows today's shop, and does so again at midnight. */
  private StartSet(): void {
    const ui = this.auto_ui;
    // A remaining span, not a point in time. When it runs out, `StartSet` computes the span to the
    // following reset, which keeps the countdown going from day to day.
    const untilReset = today().nextResetTime - CommonUtils.GetCurrTimeCount();
    ui.poolResetLabel.run(untilReset, () => this.StartSet(), '自动刷新');
    const sellsDiamonds = GameStatistics.purchase_Config !== 0;
    // The parent is switched, so that whatever else it holds disappears together with the packs.
    ui.diamondShopFather.parent!.active = sellsDiamonds;
    this.showSection(ui.poolShopFather, ShopType.特惠);
    if (sellsDiamonds) this.showSection(ui.diamondShopFather, ShopType.钻石);
    this.showSection(ui.goldShopFather, ShopType.金币);
    ui.boxCounter.refresh();
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  }

  /**
   * `index` starts at 0 in each section and decides a pack's picture, so the order of
   * `goodsOnSale` is visible to the player.
   */
  private showSection(holder: Node, type: ShopType): void {
    fillRows(holder, this.slot, goodsOnSale(type), (slot, goods, index) =>
      slot.getComponent(Item_ShopItem)!.StartSet(goods, index),
    );
  }
}
