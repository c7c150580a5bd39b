/*
 * Each table has the form that `overlay` takes for one save record. Plain numbers, strings and
 * booleans may be left out, since they are then checked against their default. A value that its
 * reader rejects leaves the default in place, so the other fields survive.
 */
import { EquipSaveData } from '@/core/Const_Common';
import {
  HallSaveData,
  RunFee,
  ShopItemSaveData,
  type HallDayResetData,
  type ShopSaveData,
  type TaskSaveData,
  type WuYongMap,
} from './Const_Hall';
import { PaidOrder, type IapGlobalData, type PlayerGlobalData } from './Const_Player';
import {
  listOf,
  mapOf,
  numbers,
  amount,
  recordOf,
  string,
  whole,
  wholes,
  wholeUpTo,
  type FieldReaders,
} from './readers';

/* The types and ranges of the fields in each save record. They are checked on load. */

const HELL = 2;

/**
 * Bad entries go one by one: {a: "3", b: -1} is read as {a: 3}. Fractions stay, unlike with
 * `whole`.
 */
const counters = mapOf(amount);

/**
 * An unusable level in `upLevels` becomes 0 instead of being removed, which keeps the later ones
 * in position: [1, null, 2.7] gives [1, 0, 2].
 */
export const globalFields: FieldReaders<PlayerGlobalData> = {
  propMap: counters,
  upLevels: wholes,
  playerJieJi: whole,
  collectiblesLevel: mapOf(whole),
  dressUpArray: numbers,
  equipSaveData: mapOf(recordOf(() => new EquipSaveData(), { level: whole })),
  unLockSkinId: numbers,
  guideMap: counters,
  deliveredOrders: listOf(string),
};

export const iapFields: FieldReaders<IapGlobalData> = {
  jiJinGetIds: numbers,
  jiJinVipGetIds: numbers,
  zhanLingGetIds: numbers,
  zhanLingVipGetIds: numbers,
  yueKaEndTime: counters,
  deliveredOrders: listOf(string),
  paidOrders: listOf(recordOf(() => new PaidOrder(), { quantity: whole })),
};

/**
 * Slots are found by position, so none is dropped singly: one that isn't an object rejects the
 * list, while a bad `shopId` only falls back to its default.
 */
const shopSlots = listOf(recordOf(() => new ShopItemSaveData(), { shopId: amount }));

export const shopFields: FieldReaders<ShopSaveData> = {
  todayShopArray: shopSlots,
  diameondShopArray: shopSlots,
  goldShopArray: shopSlots,
  boxShopArray: shopSlots,
};

/**
 * Nested defaults come from functions because `overlay` writes into the object it gets; a shared
 * one would mix the entries of a map. In `levelNanDu` a `lastPick` of 3 exceeds `HELL` and turns
 * into 0, whereas `finish` has no upper limit.
 */
export const hallFields: FieldReaders<HallSaveData> = {
  _wuYongMap: recordOf<WuYongMap>(() => ({}), { lastPickLevel: whole, isClickMoreGame: amount }),
  hallIconCDTime: counters,
  unlockIds: numbers,
  chatperRewardIds: mapOf(mapOf(numbers)),
  boxSaveData: recordOf(() => new HallSaveData().boxSaveData, { boxLevel: whole }),
  boxLevel: whole,
  levelNanDu: mapOf(
    recordOf(() => ({ lastPick: 0, finish: 0 }), { lastPick: wholeUpTo(HELL), finish: whole }),
  ),
  getLevelRewardIds: numbers,
  duihuanjilu: mapOf(string),
  cblRewardGetIds: numbers,
  tableRewardGetIds: numbers,
  dingYueIds: numbers,
  gameVideoCount: mapOf(counters),
  levelFirst: mapOf(counters),
  zhibolevel: counters,
  gongShow: mapOf(string),
  fubennandu: counters,
  freeVideoDays: counters,
  runFee: recordOf(() => new RunFee(), { items: counters }),
};

export const taskFields: FieldReaders<TaskSaveData> = {
  dayMap: counters,
  weekMap: counters,
  usedDays: counters,
  dayBoxIds: numbers,
  weekBoxIds: numbers,
  dayGetFinishIds: numbers,
  weekGetFinishIds: numbers,
  todayOpenView: listOf(string),
};

export const dayFields: FieldReaders<HallDayResetData> = {
  usedDays: counters,
  isSendDingYueIds: numbers,
  fubencount: counters,
  fuBenSaoDangCount: counters,
  adFuBenSaoDangCount: counters,
  getYueKaRewardIds: numbers,
  boxGetTimeIndex: whole,
};
