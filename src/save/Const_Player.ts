import type { EquipSaveData, GuideName } from '@/core/Const_Common';
import type { ById } from './Const_Hall';

/** The player's records. Their field names are the keys of stored saves, letter for letter. */

export class PlayerGlobalData {
  /** Counts by item. */
  propMap: ById<number> = {};
  /** Levels of the three role attributes. */
  upLevels = [0, 0, 0];
  playerJieJi = 0;
  collectiblesLevel: ById<number> = {};
  /** The first start; -1 before it. */
  playerStartTime = -1;
  /** From when on stamina grows. */
  lastAddPowerTime = 0;
  /** 0 to 4. */
  fenZuId = 0;
  /** A weapon in each slot; 0 for an empty, -1 for a locked one. */
  dressUpArray = [0, -1, -1, -1, -1, -1, -1, -1];
  equipSaveData: ById<EquipSaveData> = {};
  unLockSkinId: number[] = [];
  /** 1 while the reward for a shortcut on the desktop is open, 2 afterwards. */
  zmLinQu = 1;
  guideMap: { [guide in GuideName]?: number } = {};
  /** 2 once the player was asked to rate the game. */
  IsFirst_goEvaluate = 0;
}

/** What was paid for with real money. */
export class IapGlobalData {
  firstGiftBuyTime = 0;
  jiJinBuyTime = 0;
  /** Rows claimed on the free and on the paid track of the fund. */
  jiJinGetIds: number[] = [];
  jiJinVipGetIds: number[] = [];
  zhanLingPoint = 0;
  /** End of the paid battle pass; 0 if never bought. */
  zhanLingEndTime = 0;
  zhanLingGetIds: number[] = [];
  zhanLingVipGetIds: number[] = [];
  /** End of each month card; 999 for the lifetime card. */
  yueKaEndTime: ById<number> = {};
  totalRevenue = 0;
  /** The ids of the latest paid orders, so that none is delivered twice. */
  deliveredOrders: string[] = [];
}
