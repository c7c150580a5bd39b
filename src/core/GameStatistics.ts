import type { ProductInfo } from '@/lib-sdk/modules/productInfo';
import type { AccountCalls } from '@/platform/app/accountCalls';
import type { Owed } from '@/save/paidOrders';

/**
 * Why the player gets or pays an item: the words that the analytics service knows. Empty for everything that has no
 * word of its own.
 */
export type ItemReason =
  | ''
  | '商城购买'
  | '商城购买普通宝箱'
  | '商城购买精致宝箱'
  | '商城钻石购买普通宝箱'
  | '商城钻石购买精致宝箱'
  | `角色升级_${string}`
  | '升级消耗碎片'
  | '碎片解锁'
  | '签到'
  | '任务'
  | '重新开始游戏';

/** The game's analytics events. Only the native apps send them (`app/appEvents.ts`). */
export interface GameEvents {
  game_start(): void;
  game_complete(): void;
  game_fail(): void;
  game_quit(): void;
  game_revive(): void;
  /** `place` names the button or the moment that offers the video. */
  video_click(place: string): void;
  video_play(place: string): void;
  /** The app has accepted the request for a video. */
  video_play1(place: string): void;
  video_success(place: string): void;
  /** Call these two after the new count has been stored. */
  item_get(id: number, count: number, reason: ItemReason): void;
  item_cost(id: number, count: number, reason: ItemReason): void;
  /** Takes the id of an upgraded weapon, or the name of an upgraded role attribute. */
  develop_levelup(upgraded: number | string): void;
  /** The highest level reached may have changed. */
  updateData_mode_level_maxscore(): void;
  /** After a won battle: asks for a store review when one is due. */
  goEvaluate(): void;
}

/** Real-money purchases (`shop/installStore.ts`). Screens use `PlayerShopMgr.buy` and `priceLabel` instead. */
export interface Store {
  /** Asks the store for the prices of all products. */
  loadProductInfo(): void;
  /** Null until the store has loaded the product. */
  getProductInfo(productId: string): ProductInfo | null;
  /** `onPaid` runs once per paid order and must grant the goods before it returns. */
  buyProduct(productId: string, onPaid?: (owed: Owed) => void): void;
  /** Delivers the paid orders that the store still holds as unfinished. */
  checkFailOrders(): void;
  restoreProducts(): void;
}

const ignore = (): void => {};

const noEvents: GameEvents = {
  game_start: ignore,
  game_complete: ignore,
  game_fail: ignore,
  game_quit: ignore,
  game_revive: ignore,
  video_click: ignore,
  video_play: ignore,
  video_play1: ignore,
  video_success: ignore,
  item_get: ignore,
  item_cost: ignore,
  develop_levelup: ignore,
  updateData_mode_level_maxscore: ignore,
  goEvaluate: ignore,
};

const noStore: Store = {
  loadProductInfo: ignore,
  getProductInfo: () => null,
  buyProduct: ignore,
  checkFailOrders: ignore,
  restoreProducts: ignore,
};

/**
 * The game's access to analytics and the store. The operations do nothing until a profile's installer replaces
 * them (`start/profiles`), so the web release fetches none of their code.
 */
export const GameStatistics = {
  /** The highest level in the save that the game was started with. */
  MaxLevel: 0,
  /** 0 hides everything that costs money. */
  purchase_Config: 0 as 0 | 1,
  /** Switches purchases on if the host's store has connected meanwhile. Returns whether it just did. */
  connectStore: () => false,
  /** Offers the one-time compensation to a player whom the operator has marked as having lost progress. */
  CloudArchiveConfig: ignore,
  /** Null outside the native apps. */
  account: null as AccountCalls | null,
  ...noEvents,
  ...noStore,
};
