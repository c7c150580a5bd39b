import type { EquipSaveData, GuideName } from '@/core/Const_Common';
import type { ById } from './Const_Hall';

/** The player's save records. Their field names are the JSON keys of existing saves: never rename one. */

export class PlayerGlobalData {
  /** Counts by item id. */
  propMap: ById<number> = {};
  /** Levels of the three role attributes. */
  upLevels = [0, 0, 0];
  playerJieJi = 0;
  collectiblesLevel: ById<number> = {};
  /** The time of the first start; -1 before it. */
  playerStartTime = -1;
  /** The time from which stamina regeneration is counted. */
  lastAddPowerTime = 0;
  /** The player's analytics group, 0 to 4. */
  fenZuId = 0;
  /** The weapon id in each slot; 0 for an empty slot, -1 for a locked one. */
  dressUpArray = [0, -1, -1, -1, -1, -1, -1, -1];
  equipSaveData: ById<EquipSaveData> = {};
  unLockSkinId: number[] = [];
  /** 1 while the desktop shortcut reward is unclaimed, 2 afterwards. */
  zmLinQu = 1;
  guideMap: { [guide in GuideName]?: number } = {};
  /** 2 once the player was asked to rate the game. */
  IsFirst_goEvaluate = 0;
  /** The paid orders whose items are in this record. See `paidOrders.ts`. */
  deliveredOrders: string[] = [];
}

/** An order that was paid for with real money. */
export class PaidOrder {
  orderId = '';
  merchandiseId = '';
  quantity = 1;
}

/** The state of real-money purchases. */
export class IapGlobalData {
  firstGiftBuyTime = 0;
  jiJinBuyTime = 0;
  /** Rows claimed on the free and on the paid track of the growth fund. */
  jiJinGetIds: number[] = [];
  jiJinVipGetIds: number[] = [];
  zhanLingPoint = 0;
  /** End time of the paid battle pass; 0 if never bought. */
  zhanLingEndTime = 0;
  zhanLingGetIds: number[] = [];
  zhanLingVipGetIds: number[] = [];
  /** End time of each month card; 999 for the lifetime card. */
  yueKaEndTime: ById<number> = {};
  totalRevenue = 0;
  /** The paid orders whose purchases are in this record. See `paidOrders.ts`. */
  deliveredOrders: string[] = [];
  /** The paid orders of all devices, whether or not this save holds their goods. */
  paidOrders: PaidOrder[] = [];
}
