import type { Picture, Point } from '@/engine';

/**
 * The hall's records. Their field names are the keys of stored saves, letter for letter: a field may be added,
 * never renamed, and a record that lacks it gets its default.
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

/** What the tasks count: the column `taskType` of "taskReward". */
export enum TaskType {
  /** rewarded videos */
  观看视频次数 = 1,
  /** steps of a role attribute */
  升级角色 = 2,
  /** steps of a weapon */
  升级武器 = 3,
  /** main levels won at difficulty 0 */
  通过简单关卡 = 4,
  /** main levels won at difficulty 1 */
  通过困难关卡 = 5,
  /** main levels won at difficulty 2 */
  通过地狱关卡 = 6,
  /** fine boxes bought */
  开启高级宝箱 = 7,
  /** normal boxes bought */
  开启普通宝箱 = 8,
  /** daily deals bought, packs of diamonds and vouchers aside */
  购买武器碎片 = 9,
  /** gold goods taken, the free one aside */
  购买金币 = 10,
  /** diamond goods taken, the free one aside */
  购买钻石 = 11,
  /** stamina spent */
  消耗体力 = 12,
}

/** Stored by id: the keys are the ids as texts. */
export type ById<T> = Record<number, T>;

/** One goods slot of the shop. */
export class ShopItemSaveData {
  /** Row of "todayShop"; none in the two box slots. */
  shopId?: number;
  /** What the price is multiplied by. */
  discount = 1;
  /** Taken today; in a box slot those paid with diamonds. */
  buyCount = 0;
  /** Box slots: taken today for a video. */
  adBuyCount = 0;
}

/** Anew every day. */
export class ShopSaveData {
  /** Refreshes of the daily deals by video. */
  todayResetCount = 0;
  todayShopArray?: ShopItemSaveData[];
  diameondShopArray?: ShopItemSaveData[];
  goldShopArray?: ShopItemSaveData[];
  /** The normal and the fine box. */
  boxShopArray?: ShopItemSaveData[];
  /** Takes of the free gold. */
  videoBuyGoldCount = 0;
  /** Takes of the diamond pack. */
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
  /** Up to when idle boxes have been granted; 0 before the idle clock has started. */
  lastGetBoxTime = 0;
  /** Row of "guajibox" that the points buy next. */
  boxLevel = 2;
  boxExp = 0;
}

export type { BoxSaveData };

/** How far a main level's difficulties are played. */
export interface LevelNanDu {
  lastPick: number;
  /** Difficulties cleared: a win at difficulty d makes it d + 1 at least. */
  finish: number;
}

/** Small marks without a field of their own. */
export interface WuYongMap {
  /** The chapter started last when it was not the furthest one, else 0. */
  lastPickLevel?: number;
  /** 1 once the more-games hub was opened. */
  isClickMoreGame?: number;
}

/** What lasts. */
export class HallSaveData {
  _wuYongMap: WuYongMap = {};
  /** Sign-in days claimed in the running seven-day cycle. */
  signinCount = 0;
  hallIconCDTime: ById<number> = {};
  /** Announcements and hints already shown: rows of "module_unlock" and "levelUpReward", and a few markers. */
  unlockIds: number[] = [];
  /** The three boxes of a chapter by level and difficulty: 0 open, 1 claimed. */
  chatperRewardIds: ById<ById<number[]>> = {};
  boxSaveData = new BoxSaveData();
  levelNanDu: ById<LevelNanDu> = {};
  /** Rows of "levelUpReward" granted; the first counts from the start. */
  getLevelRewardIds: number[] = [1];
  /** Redeem codes used, each marked "ok". */
  duihuanjilu: Record<string, string> = {};
  boxExp = 0;
  /** The row of "shopBoxLevel" in force, less 1. */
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
  /** What has been reported of a level: its first start (0), win (1) and loss (2). */
  levelFirst: ById<ById<number>> = {};
  /** The last launch of each side game. */
  zhibolevel: ById<number> = {};
  /** Notices read, each marked "ok". */
  gongShow: ById<string> = {};
  /** Highest open difficulty of each side dungeon, counted from 1. */
  fubennandu: ById<number> = {};
  totalLoginDay = 0;
  /** 1 once the compensation for lost progress was taken. */
  IsGetCloudArchiveConfig = 0;
  /** Rewards given without their video on the day of `freeVideoTime`. */
  freeVideoCount = 0;
  freeVideoTime = 0;
  /** See `AllowanceDay.rewoundFrom`. */
  freeVideoRewoundFrom = 0;
}

/** Counters by `TaskType`, for the day and for the week. */
export class TaskSaveData {
  dayMap: ById<number> = {};
  weekMap: ById<number> = {};
  /** A time within the day that the day part belongs to; 0 before the first. */
  dayTime = 0;
  /** See `AllowanceDay.rewoundFrom`. */
  dayRewoundFrom = 0;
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

/** Counters and marks of one day. */
export class HallDayResetData {
  videoUpLevelCount = 0;
  videoUpStarCount = 0;
  /** When the next day begins; 0 makes the next check begin it. */
  nextResetTime = 0;
  isSigninEnd = false;
  endlessCount = 0;
  /** Sweeps of main levels, for stamina and for a video. */
  saoDangCount = 0;
  adSaoDangCount = 0;
  isGetFeedGift = 0;
  isSendDYDingYue = 0;
  isSendDingYueIds: number[] = [];
  /** Won battles until the subscription is offered again. */
  dingYueCdTime = 0;
  /** Stamina bought with diamonds and by video. */
  addPowerTime = 0;
  videoAddPowerTime = 0;
  cblDayIsGet = 0;
  tableDayIsGet = 0;
  /** Place in the tuning list `addBoxTimes`. */
  boxGetTimeIndex = 0;
  /** Runs and sweeps of side dungeons. */
  fubencount: ById<number> = {};
  fuBenSaoDangCount: ById<number> = {};
  adFuBenSaoDangCount: ById<number> = {};
  getYueKaRewardIds: number[] = [];
  isUseDayCount = 0;
  feedLastSendTime = 0;
}

/** What a player brings into a battle; worked out from tables and levels, never saved. */
export class PlayerBaseAttribute {
  attack = 0;
  _cd = 0;
  /** A fraction. */
  crit = 0;
  critDamage = 0;
  /** Percent on the weight of perks of quality 3 and 4. */
  hightQuality = 0;
  /** Slow-down of chains, a fraction. */
  moveSpeed = 0;
  /** Bonus on battle rewards, a fraction. */
  rewardScale = 0;
  /** From 1 on a battle opens with a choice of weapons. */
  startGiveSkill = 0;
  /** Free refreshes of a perk choice. */
  huanYiPiCount = 0;

  /** Attack speed, 1 at first. */
  get cd(): number {
    return this._cd;
  }

  /** What cooldowns are multiplied by. */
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

/** What the month and lifetime cards give while they last. */
export class VipAttribute {
  /** Further speed steps of a battle. */
  dragonMoveSpeed = 0;
  ciTiaoResetCount = 0;
  saoDangCount = 0;
  /** Bonus on battle rewards in percent. */
  gameRewardScale = 0;
  /** The first weapon may be taken off. */
  canDownYaoWan = false;
}

/** Opens a weapon card or its info popup. */
export class BagEquipShowData {
  /** The player level that unlocks the slot, 0 for an open one. */
  unLockChar = 0;
  weaponId = 0;
  /** Without buttons. */
  justLook = false;
}

/** Opens the info popup of goods. */
export class ShopInfoOpenData {
  nameStr?: string;
  iconSprite?: Picture;
  qualitySprite?: Picture;
  isHaveSuiPian?: boolean;
  /** -2 free, -1 for a video, else the currency. */
  richId?: number;
  count?: number;
  decStr?: string;
  clickCallBack?: () => void;
}

/** Opens a small bubble of a text or an item. */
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
