import type { Point } from '@/engine';
import type { UsedDays } from './calendarDay';

/**
 * The hall's save records. Their field names are the JSON keys of existing saves: add fields, but never
 * rename one. A field that is missing from a save gets its default.
 */

/** The column `type` of "todayShop". */
export enum ShopType {
  /** daily deals */
  特惠 = 1,
  /** diamond goods, for real money */
  钻石 = 2,
  /** gold goods */
  金币 = 3,
}

/** The actions that tasks count: the column `taskType` of "taskReward". */
export enum TaskType {
  /** rewarded videos */
  观看视频次数 = 1,
  /** role attribute upgrades */
  升级角色 = 2,
  /** weapon upgrades */
  升级武器 = 3,
  /** main levels won at difficulty 0 */
  通过简单关卡 = 4,
  /** main levels won at difficulty 1 */
  通过困难关卡 = 5,
  /** main levels won at difficulty 2 */
  通过地狱关卡 = 6,
  /** fine chests bought */
  开启高级宝箱 = 7,
  /** normal chests bought */
  开启普通宝箱 = 8,
  /** daily deals bought, except diamond and voucher packs */
  购买武器碎片 = 9,
  /** gold goods taken, except the free one */
  购买金币 = 10,
  /** diamond goods taken, except the free one */
  购买钻石 = 11,
  /** stamina spent */
  消耗体力 = 12,
}

/** A map keyed by id. In JSON the keys are strings. */
export type ById<T> = Record<number, T>;

/** One slot of the shop. */
export class ShopItemSaveData {
  /** Row of "todayShop"; undefined in the two chest slots. */
  shopId?: number;
  /** Price multiplier. */
  discount = 1;
  /** Purchases today. Chest slots count only those paid with diamonds. */
  buyCount = 0;
  /** Chest slots only: chests taken for a video today. */
  adBuyCount = 0;
}

/** The shop's state, reset daily. */
export class ShopSaveData {
  /** Refreshes of the daily deals by video. */
  todayResetCount = 0;
  todayShopArray?: ShopItemSaveData[];
  diameondShopArray?: ShopItemSaveData[];
  goldShopArray?: ShopItemSaveData[];
  /** The normal chest and the fine chest. */
  boxShopArray?: ShopItemSaveData[];
  /** Times the free gold was taken today. */
  videoBuyGoldCount = 0;
  /** Times the diamond pack was taken today. */
  todayBuyDiamondCount = 0;
}

export class LevelInfo {
  levelId = 0;
  /** The most HP segments destroyed in one battle, by difficulty. */
  levelpro: ById<number> = {};
}

/** The unlocked main levels: a level is open exactly when it has an entry. */
export class levelData {
  levelInfo: ById<LevelInfo> | null = null;
}

class BoxSaveData {
  /** The time up to which idle chests have been granted; 0 before the idle timer has started. */
  lastGetBoxTime = 0;
  /** Row of "guajibox" of the next chest that points can buy. */
  boxLevel = 2;
  boxExp = 0;
}

export type { BoxSaveData };

/** The cost of a main battle or dungeon run that hasn't started yet; see `runFee.ts`. */
export class RunFee {
  /** 0 for a main battle, or if there is no fee. */
  dungeonId = 0;
  /** Counts by item id. */
  items: ById<number> = {};
  /** The run took one of the day's free rewards. */
  isFreeVideo = false;
}

/** The difficulty state of a main level. */
export interface LevelNanDu {
  lastPick: number;
  /** The number of difficulties cleared: a win at difficulty d raises it to at least d + 1. */
  finish: number;
}

/** Miscellaneous flags. */
export interface WuYongMap {
  /** The last chapter started, or 0 if that was the furthest one. */
  lastPickLevel?: number;
  /** 1 once the more-games hub was opened. */
  isClickMoreGame?: number;
}

/** The hall's permanent state. */
export class HallSaveData {
  _wuYongMap: WuYongMap = {};
  /** Sign-in days claimed in the running seven-day cycle. */
  signinCount = 0;
  hallIconCDTime: ById<number> = {};
  /** Announcements and hints already shown: rows of "module_unlock" and "levelUpReward", and a few markers. */
  unlockIds: number[] = [];
  /** The three chapter chests by level and difficulty: 0 unclaimed, 1 claimed. */
  chatperRewardIds: ById<ById<number[]>> = {};
  boxSaveData = new BoxSaveData();
  levelNanDu: ById<LevelNanDu> = {};
  /** Rows of "levelUpReward" already granted. Row 1 is the starting gift. */
  getLevelRewardIds: number[] = [1];
  /** Redeem codes used, each marked "ok". */
  duihuanjilu: Record<string, string> = {};
  boxExp = 0;
  /** The current row of "shopBoxLevel", minus 1. */
  boxLevel = 0;
  cblRewardDay = 0;
  cblRewardGetIds: number[] = [];
  tableRewardDay = 0;
  tableRewardGetIds: number[] = [];
  /** 1 while the player is subscribed to the host's feed messages. */
  isDingYue = 0;
  /** Kinds of message (`DingYueTypeId`) the player accepted. */
  dingYueIds: number[] = [];
  isGetDingYueReward = 0;
  /** Rewarded videos by level and difficulty. */
  gameVideoCount: ById<ById<number>> = {};
  /** By level: whether its first start (0), win (1) and loss (2) have been reported to analytics. */
  levelFirst: ById<ById<number>> = {};
  /** The time of the last launch of each side game. */
  zhibolevel: ById<number> = {};
  /** Notices read, each marked "ok". */
  gongShow: ById<string> = {};
  /** Highest open difficulty of each side dungeon, counted from 1. */
  fubennandu: ById<number> = {};
  totalLoginDay = 0;
  /** 1 once the compensation for lost progress was taken. */
  IsGetCloudArchiveConfig = 0;
  /** Rewards given today without their video. */
  freeVideoCount = 0;
  freeVideoDays: UsedDays = {};
  /** When the last of these days began. Read by older releases. */
  freeVideoTime = 0;
  runFee = new RunFee();
}

/** Counters by `TaskType`, for the day and for the week. */
export class TaskSaveData {
  dayMap: ById<number> = {};
  weekMap: ById<number> = {};
  usedDays: UsedDays = {};
  /** When the last of these days began. Read by older releases. */
  dayTime = 0;
  dayExp = 0;
  weekExp = 0;
  /** Rows of "taskPointBox" claimed. */
  dayBoxIds: number[] = [];
  weekBoxIds: number[] = [];
  /** Rows of "taskReward" claimed. */
  dayGetFinishIds: number[] = [];
  weekGetFinishIds: number[] = [];
  todayIsAddLoginTime = false;
  todayOpenView: string[] = [];
}

/** Counters and flags that are reset daily. */
export class HallDayResetData {
  videoUpLevelCount = 0;
  videoUpStarCount = 0;
  usedDays: UsedDays = {};
  nextResetTime = 0;
  isSigninEnd = false;
  endlessCount = 0;
  /** Sweeps of main levels, paid with stamina and with a video. */
  saoDangCount = 0;
  adSaoDangCount = 0;
  isGetFeedGift = 0;
  isSendDYDingYue = 0;
  isSendDingYueIds: number[] = [];
  /** Wins remaining until the subscription is offered again. */
  dingYueCdTime = 0;
  /** Stamina purchases, paid with diamonds and with a video. */
  addPowerTime = 0;
  videoAddPowerTime = 0;
  cblDayIsGet = 0;
  tableDayIsGet = 0;
  /** Index into the tuning list `addBoxTimes`. */
  boxGetTimeIndex = 0;
  /** Runs and sweeps of side dungeons. */
  fubencount: ById<number> = {};
  fuBenSaoDangCount: ById<number> = {};
  adFuBenSaoDangCount: ById<number> = {};
  getYueKaRewardIds: number[] = [];
  isUseDayCount = 0;
  feedLastSendTime = 0;
}

/** The player's battle attributes. They are computed from tables and levels and never saved. */
export class PlayerBaseAttribute {
  attack = 0;
  _cd = 0;
  /** Critical hit chance, as a fraction. */
  crit = 0;
  /** The factor by which a critical hit multiplies its damage. */
  critDamage = 0;
  /** Bonus on the draw weight of perks of quality 3 and 4, in percent. */
  hightQuality = 0;
  /** Slow-down of chains, as a fraction. */
  moveSpeed = 0;
  /** Bonus on battle rewards, as a fraction. */
  rewardScale = 0;
  /** If at least 1, a battle opens with a choice of weapons. */
  startGiveSkill = 0;
  /** Free refreshes of a perk choice. */
  huanYiPiCount = 0;

  /** Attack speed multiplier; 1 without upgrades. */
  get cd(): number {
    return this._cd;
  }

  /** Cooldown multiplier. */
  get endCD(): number {
    return 1 / this._cd;
  }

  /** `type` is an id of "attributeType". */
  AddValueByType(type: number, value: number): void {
    if (type === 1) this.attack += value;
    else if (type === 2) this._cd += value;
    else if (type === 3) this.crit += value;
    else if (type === 4) this.critDamage += value / 100;
    else if (type === 5) this.hightQuality += value;
    else if (type === 6) this.moveSpeed += value / 100;
    else if (type === 7) this.rewardScale += value / 100;
    else if (type === 8) this.startGiveSkill += value;
    else if (type === 9) this.huanYiPiCount += value;
  }
}

/** The bonuses of the active month and lifetime cards. */
export class VipAttribute {
  /** Extra steps of the battle's speed button. */
  dragonMoveSpeed = 0;
  ciTiaoResetCount = 0;
  saoDangCount = 0;
  /** Bonus on battle rewards in percent. */
  gameRewardScale = 0;
  /** Whether the starting weapon can be unequipped. */
  canDownYaoWan = false;
}

/** Arguments of a weapon card or its info popup. */
export class BagEquipShowData {
  /** The player level that unlocks the slot, 0 for an open one. */
  unLockChar = 0;
  weaponId = 0;
  /** Hides the popup's buttons. */
  justLook = false;
}

/** Arguments of a tooltip that shows a text or an item. */
export class LittleRuleOpenData {
  wpos?: Point;
  /** 0 a text, 1 an item. */
  viewType?: number;
  titleStr?: string;
  infoStr?: string;
  /** 0 an item, 1 a weapon. */
  type?: number;
  id?: number;
  count?: number;
}
