/* The goods of the shop tab: daily deals, diamond packs and gold. */
import { PropId, type IapShopId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { ShopType, TaskType, type ShopItemSaveData, type ShopSaveData } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { levelGold } from '@/save/levelGold';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';

/** One entry of the day's shop record. It still refers to the same goods after the shop has been renewed. */
export interface Goods {
  readonly entry: ShopItemSaveData;
  readonly row: Row<'todayShop'>;
}

export type Price =
  | { readonly kind: 'free' | 'soldOut' }
  | { readonly kind: 'video'; readonly left: number }
  | { readonly kind: 'currency'; readonly id: number; readonly amount: number }
  | { readonly kind: 'store'; readonly offerId: IapShopId };

const LISTS = {
  [ShopType.特惠]: { field: 'todayShopArray', slots: 6 },
  [ShopType.钻石]: { field: 'diameondShopArray', slots: Infinity },
  [ShopType.金币]: { field: 'goldShopArray', slots: 3 },
} as const;

const DIAMOND_PACKS = 6;
const FREE_GOLD_ROW = 1001;
/** For the analytics. */
const REASON = '商城购买';

/** Today's shop record. Starts a new day if one is due, and rebuilds the lists that a damaged record lacks. */
export function shopToday(): ShopSaveData {
  HallMgr.CheckNextResetTime();
  const shop = HallMgr.shopData;
  if (!shop.goldShopArray) {
    LogMgr.error('触发严重错误 进入商店 金币商店数据为空');
    HallMgr.ResetGoldShop();
  }
  if ((shop.diameondShopArray?.length ?? 0) < DIAMOND_PACKS) HallMgr.ResetDiameondShop();
  if (!shop.todayShopArray) {
    LogMgr.error('触发严重错误 进入商店 特惠商店数据为空');
    HallMgr.ResetTodayShop(true);
  }
  return shop;
}

/** The goods that one section of the shop offers today. */
export function goodsOnSale(type: ShopType): Goods[] {
  const { field, slots } = LISTS[type];
  const entries = shopToday()[field]!.slice(0, slots);
  return entries.flatMap((entry) => {
    const row = Excel.todayShop(entry.shopId ?? 0);
    return row ? { entry, row } : [];
  });
}

/** Draws new daily deals, keeping the first one. The caller has shown the video. */
export function redrawDeals(): void {
  shopToday().todayResetCount++;
  HallMgr.ResetTodayShop(false);
}

export const amountOf = ({ type, count, goldxiyoudu }: Row<'todayShop'>): number =>
  type === ShopType.金币 ? levelGold(goldxiyoudu, count) : count;

/** The price of the next purchase: the row's own price while its stock lasts, then videos. */
export function priceOf({ entry, row }: Goods): Price {
  const left = row.buyCount + row.adCount - entry.buyCount;
  if (left <= 0) return { kind: 'soldOut' };
  if (entry.buyCount >= row.buyCount) return { kind: 'video', left };
  if (row.iapShopId !== 0) return { kind: 'store', offerId: row.iapShopId };
  if (!row.cost?.key) return { kind: 'free' };
  return { kind: 'currency', id: row.cost.key, amount: Math.floor(row.cost.value * entry.discount) };
}

/** The two goods that are free once a day have a red point, and a counter of today's claims that drives it. */
export function dailyGiftOf({ id, propId }: Row<'todayShop'>) {
  if (propId === PropId.钻石礼包)
    return { redPoint: RedPointType.freeDiamond, counter: 'todayBuyDiamondCount' } as const;
  if (id === FREE_GOLD_ROW) return { redPoint: RedPointType.freeGold, counter: 'videoBuyGoldCount' } as const;
  return null;
}

function isStillOnSale({ entry }: Goods): boolean {
  const shop = shopToday();
  return Object.values(LISTS).some(({ field }) => shop[field]!.includes(entry));
}

/** Why the purchase is refused; null if it isn't. */
export function goodsRefusal(goods: Goods): string | null {
  if (!isStillOnSale(goods)) return '商品已刷新';
  const price = priceOf(goods);
  if (price.kind === 'soldOut') return '已售罄';
  return price.kind === 'currency' && PlayerDataMgr.GetPropById(price.id) < price.amount ? '货币不足' : null;
}

/**
 * Pays, counts and credits one purchase. Returns what was credited, or null if it is refused. Store goods go through
 * `PlayerShopMgr.buy` instead. The caller of a video purchase has shown the video, so that purchase is delivered even
 * if midnight has replaced the goods meanwhile.
 */
export function buyGoods(goods: Goods): Reward | null {
  const { entry, row } = goods;
  const price = priceOf(goods);
  if (price.kind === 'store' || (price.kind !== 'video' && goodsRefusal(goods))) return null;
  if (price.kind === 'currency') PlayerDataMgr.UsePropById(price.id, price.amount, REASON);

  const gift = dailyGiftOf(row);
  const task = gift && price.kind === 'free' ? null : taskOf(row);
  if (task !== null) HallMgr.AddTaskTypeCount(task, 1);
  entry.buyCount++;
  if (gift && isStillOnSale(goods)) {
    HallMgr.shopData[gift.counter]++;
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, gift.redPoint);
  }
  HallMgr.SaveShopData();
  return GetPropRewardByID([{ id: row.propId, count: amountOf(row) }], { reason: REASON });
}

function taskOf({ type, propId }: Row<'todayShop'>): TaskType | null {
  if (type === ShopType.金币) return TaskType.购买金币;
  if (propId === PropId.钻石礼包) return TaskType.购买钻石;
  return propId === PropId.免广卡礼包 ? null : TaskType.购买武器碎片;
}
