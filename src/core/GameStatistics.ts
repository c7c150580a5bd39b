import type { ProductInfo } from '@/lib-sdk/modules/productInfo';
import type { AccountCalls } from '@/platform/app/accountCalls';
import type { Owed } from '@/save/paidOrders';

/** The game's analytics events. Only the native apps send them (`app/appEvents.ts`). */
export interface GameEvents {
  game_start(): void;
  game_complete(): void;
  game_fail(): void;
  game_quit(): void;
  game_revive(): void;
  video_click(): void;
  video_play(): void;
  /** The app has accepted the request for a video. */
  video_play1(): void;
  video_success(): void;
  /** Call these two after the new count has been stored. */
  item_get(id: number, count: number): void;
  item_cost(id: number, count: number): void;
  /** Without a weapon it reports a role upgrade, named by `item_name`. */
  develop_levelup(weaponId?: number): void;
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
  /** The reason that the following item events carry. Set it before granting or spending. */
  item_system: '',
  /** The item or upgrade of the latest item or growth event. */
  item_name: '',
  /** The placement of the latest rewarded video. */
  video_name: '',
  /** Offers the one-time compensation to a player whom the operator has marked as having lost progress. */
  CloudArchiveConfig: ignore,
  /** Null outside the native apps. */
  account: null as AccountCalls | null,
  ...noEvents,
  ...noStore,
};
