import { clock } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { GameStatistics } from '@/core/GameStatistics';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { isValidAmount } from './amounts';
import { baseAttribute, vipAttribute } from './attributes';
import { addOlderDay, nextRenewal, useDay } from './calendarDay';
import {
  HallDayResetData,
  HallSaveData,
  levelData,
  LevelInfo,
  ShopItemSaveData,
  ShopSaveData,
  ShopType,
  TaskSaveData,
  TaskType,
  VipAttribute,
  type LevelNanDu,
  type PlayerBaseAttribute,
  type WuYongMap,
} from './Const_Hall';
import { drawDeals, goodsOfType } from './dailyShop';
import { levelFields, mergeLevels } from './levels';
import { PlayerDataMgr } from './PlayerDataMgr';
import type { FieldReaders } from './readers';
import { dayFields, hallFields, shopFields, taskFields } from './recordFields';
import type { SaveRecord } from './SaveRecord';
import { TaskRecord } from './TaskRecord';

/** 0 normal, 1 hard, 2 hell. */
export type Difficulty = number;

/**
 * The hall's progress: chapters, difficulties, chests, shop, tasks and daily counters. Other modules change
 * the fields of its records and then call the matching save method. The daily reset replaces records, so
 * don't keep references to them.
 */
class Hall extends TaskRecord {
  override _secret_key = 'hallSaveData';

  hallDayResetData = new HallDayResetData();
  levelData = new levelData();
  /** Undefined until `CheckPlayerBaseAttribute` has run. */
  playerBaseAttribute?: PlayerBaseAttribute;
  vipAttribute = new VipAttribute();

  private _shopData = new ShopSaveData();
  private _hallData = new HallSaveData();
  private _loginTime = 0;

  /** Loads the records. The daily reset doesn't run until the hall opens. */
  async init(): Promise<void> {
    const load = async <T extends object>(name: string, defaults: T, fields: FieldReaders<T>) =>
      this._overlay(name, defaults, await this._load(name), fields);
    this._shopData = await load('shop', new ShopSaveData(), shopFields);
    this._hallData = await load('hallSaveData', new HallSaveData(), hallFields);
    this._taskSaveData = await load('taskSaveData', new TaskSaveData(), taskFields);
    this.hallDayResetData = await load('hallDayResetData', new HallDayResetData(), dayFields);
    this.levelData = await load('levelData', new levelData(), levelFields);
    addOlderDay(this._hallData.freeVideoDays, this._hallData.freeVideoTime);
    addOlderDay(this._taskSaveData.usedDays, this._taskSaveData.dayTime);
    addOlderDay(this.hallDayResetData.usedDays, this.hallDayResetData.nextResetTime - 1);
    PlayerDataMgr.onStaminaSpent = (n) => this.AddTaskTypeCount(TaskType.消耗体力, n);
    this.CheckTaskTime();
    this.ResetOnLineTime();
    this.addLevel(1);
  }

  get shopData(): ShopSaveData {
    return this._shopData;
  }

  set shopData(record: ShopSaveData) {
    this._shopData = record;
  }

  get hallData(): HallSaveData {
    return this._hallData;
  }

  get wuYongMap(): WuYongMap {
    return this._hallData._wuYongMap;
  }

  get loginTime(): number {
    return this._loginTime;
  }

  /** Restarts the measurement of online time. */
  ResetOnLineTime(): void {
    this._loginTime = CommonUtils.GetCurrTimeCount();
  }

  SaveHallData(): void {
    this._save('hallSaveData', this._hallData);
  }

  SaveShopData(): void {
    this._save('shop', this._shopData);
  }

  SaveDayResetData(): void {
    this._save('hallDayResetData', this.hallDayResetData);
  }

  SaveLevelData(): void {
    this._save('levelData', this.levelData);
  }

  /** Resets every record except the levels, in memory only. After a wipe they can be saved again. */
  ClearHallData(): void {
    this._shopData = new ShopSaveData();
    this._hallData = new HallSaveData();
    this._taskSaveData = new TaskSaveData();
    this.hallDayResetData = new HallDayResetData();
    this._isClear = false;
  }

  /** Makes the next `CheckNextResetTime` start a new day. */
  ClearDayResetData(): void {
    this.hallDayResetData = new HallDayResetData();
    this._hallData.dingYueIds = [];
    this.SaveDayResetData();
  }

  // --- main levels

  /** Unlocks a level. */
  addLevel(levelId: number): void {
    const levels = (this.levelData.levelInfo ??= {});
    if (levels[levelId]) return;
    levels[levelId] = Object.assign(new LevelInfo(), { levelId, levelpro: { 0: 0 } });
    this.SaveLevelData();
  }

  /** Despite its name, returns the record of an unlocked level, and undefined for a locked one. */
  isLevelLock(levelId: number): LevelInfo | undefined {
    return this.levelData.levelInfo?.[levelId];
  }

  /** The furthest level that is unlocked. */
  getMaxLevel(): LevelInfo | null {
    const levels = Object.values(this.levelData.levelInfo ?? {});
    return levels.reduce<LevelInfo | null>(
      (max, one) => (one.levelId > (max?.levelId ?? 0) ? one : max),
      null,
    );
  }

  /** Keeps the best progress: the number of segments destroyed. */
  updateLevelPro(levelId: number, difficulty: Difficulty, progress: number): void {
    const level = this.isLevelLock(levelId);
    if (!level || !(progress > this.getLevelPro(levelId, difficulty))) return;
    level.levelpro[difficulty] = progress;
    this.SaveLevelData();
  }

  getLevelPro(levelId: number, difficulty: Difficulty): number {
    return this.isLevelLock(levelId)?.levelpro[difficulty] ?? 0;
  }

  /** The best progress in percent. */
  GetLevelProForHall(levelId: number, difficulty: Difficulty): number {
    const progress = this.getLevelPro(levelId, difficulty);
    const chains = Excel.dragonlevel(levelId)?.dragonId.map((id) => Excel.dragoninfo(id)) ?? [];
    const total = chains.reduce((sum, chain) => sum + (chain ? chain.allbody / chain.cutbody : 0), 0);
    if (total === 0) return 0;
    if (progress === total) return 100;
    GameStatistics.updateData_mode_level_maxscore();
    return (100 * progress) / total;
  }

  GetLevelNanDuData(levelId: number): LevelNanDu {
    return (this._hallData.levelNanDu[levelId] ??= { lastPick: 0, finish: 0 });
  }

  /** `finish` never decreases. */
  SaveLevelNanDuData(levelId: number, lastPick: Difficulty, finish: number): void {
    const level = this.GetLevelNanDuData(levelId);
    level.lastPick = lastPick;
    level.finish = Math.max(level.finish, finish);
    this.SaveHallData();
  }

  /** Returns the live claim flags of a chapter's three chests: 0 unclaimed, 1 claimed. */
  GetChatperRewardIds(levelId: number, difficulty: Difficulty): number[] {
    const chapter = (this._hallData.chatperRewardIds[levelId] ??= {});
    if (!chapter[difficulty]) {
      chapter[difficulty] = [0, 0, 0];
      this.SaveHallData();
    }
    return chapter[difficulty];
  }

  /** Whether a level's first start (0), win (1) or loss (2) has been reported: 0 or 1. */
  getGameLevelFirst(levelId: number, kind: number): number {
    return this._hallData.levelFirst[levelId]?.[kind] ?? 0;
  }

  setGameLevelFirst(levelId: number, kind: number): void {
    if (this.getGameLevelFirst(levelId, kind) === 1) return;
    (this._hallData.levelFirst[levelId] ??= {})[kind] = 1;
    this.SaveHallData();
  }

  /** Rewarded videos watched in battles of this level and difficulty. */
  getGameVideoCount(levelId: number, difficulty: Difficulty): number {
    return this._hallData.gameVideoCount[levelId]?.[difficulty] ?? 0;
  }

  addGameVideoCount(levelId: number, difficulty: Difficulty, n: number): void {
    if (!isValidAmount(n, 'the video count')) return;
    const count = this.getGameVideoCount(levelId, difficulty) + n;
    (this._hallData.gameVideoCount[levelId] ??= {})[difficulty] = count;
    this.SaveHallData();
  }

  // --- side modes, notices, codes

  /** The highest open difficulty of a side dungeon, counted from 1. */
  getFubenNandu(dungeonId: number): number {
    return this._hallData.fubennandu[dungeonId] ?? 1;
  }

  /** Never lowers the difficulty. */
  setFubenNandU(dungeonId: number, difficulty: number): void {
    if (this.getFubenNandu(dungeonId) > difficulty) return;
    this._hallData.fubennandu[dungeonId] = difficulty;
    this.SaveHallData();
  }

  /** Today's runs. */
  getFubenCount(dungeonId: number): number {
    return this.hallDayResetData.fubencount[dungeonId] ?? 0;
  }

  /** Counts one run. */
  setFubenData(dungeonId: number): void {
    this.hallDayResetData.fubencount[dungeonId] = this.getFubenCount(dungeonId) + 1;
    this.SaveDayResetData();
  }

  /** Takes back a run that was counted today. */
  undoFubenData(dungeonId: number): void {
    this.hallDayResetData.fubencount[dungeonId] = Math.max(0, this.getFubenCount(dungeonId) - 1);
    this.SaveDayResetData();
  }

  /** Today's sweeps, with or without a video. */
  GetFuBenSaoDangCount(dungeonId: number, isAd: boolean): number {
    return this.sweeps(isAd)[dungeonId] ?? 0;
  }

  addFuBenSaoDangCount(dungeonId: number, n: number, isAd: boolean): void {
    if (!isValidAmount(n, 'the sweep count')) return;
    this.sweeps(isAd)[dungeonId] = this.GetFuBenSaoDangCount(dungeonId, isAd) + n;
    this.SaveDayResetData();
  }

  /** When a side game was last started, on the device's clock. */
  getZhiBoData(gameId: number): number | undefined {
    return this._hallData.zhibolevel[gameId];
  }

  setZhiBoData(gameId: number): void {
    this._hallData.zhibolevel[gameId] = clock.now();
    this.SaveHallData();
  }

  /** Returns "ok" if the notice has been read. */
  getGongGao(noticeId: number): string | undefined {
    return this._hallData.gongShow[noticeId];
  }

  setGongGao(noticeId: number): void {
    this._hallData.gongShow[noticeId] = 'ok';
    this.SaveHallData();
  }

  /** Returns "ok" if the redeem code has been used. `code` is player input and can be any text. */
  isDuiHuan(code: string): string | undefined {
    const used = this._hallData.duihuanjilu;
    return Object.hasOwn(used, code) ? used[code] : undefined;
  }

  saveDuiHuanJiLu(code: string): void {
    this._hallData.duihuanjilu[code] = 'ok';
    this.SaveHallData();
  }

  // --- attributes and power

  CheckPlayerBaseAttribute(): void {
    this.playerBaseAttribute = baseAttribute();
  }

  /** Recomputes the attributes and returns the combat power. */
  GetZhanLi(): number {
    this.CheckPlayerBaseAttribute();
    const { attack, endCD, crit, critDamage } = this.playerBaseAttribute!;
    return Math.floor(10 * ((attack / endCD) * (1 + crit * (critDamage - 1))));
  }

  /** Recomputes the card bonuses. Call when the hall opens and after a card is bought. */
  StartSetVipAttribute(): void {
    this.vipAttribute = vipAttribute(CommonUtils.GetCurrTimeCount());
  }

  /** Asks the host whether the player is subscribed to its feed messages. */
  async CheckFeedSubscribe(): Promise<void> {
    const subscribed = await ports.feedSubscribed?.();
    if (subscribed === undefined) return;
    LogMgr.info('feed直玩订阅结果', subscribed);
    this._hallData.isDingYue = subscribed ? 1 : 0;
    this.SaveHallData();
  }

  // --- daily reset and shop

  /** Rewards given today without their video. They have their own day, because the day reset waits for the hall. */
  getFreeVideoCount(): number {
    const hall = this._hallData;
    const now = CommonUtils.GetCurrTimeCount();
    if (useDay(hall.freeVideoDays, now)) {
      hall.freeVideoTime = now;
      hall.freeVideoCount = 0;
      this.SaveHallData();
    }
    return hall.freeVideoCount;
  }

  addFreeVideo(): void {
    this._hallData.freeVideoCount = this.getFreeVideoCount() + 1;
    this.SaveHallData();
  }

  undoFreeVideo(): void {
    this._hallData.freeVideoCount = Math.max(0, this.getFreeVideoCount() - 1);
    this.SaveHallData();
  }

  /** Runs the daily reset if it is due. Returns the seconds until the next one. */
  CheckNextResetTime(): number {
    const now = CommonUtils.GetCurrTimeCount();
    if (useDay(this.hallDayResetData.usedDays, now)) this.ResetDayData();
    this._shopData.boxShopArray ??= newBoxes();
    this.ClampNextResetTime();
    return Math.floor((this.hallDayResetData.nextResetTime - now) / 1000);
  }

  /** Plans the next daily reset again, because the date or the time zone may have changed. */
  ClampNextResetTime(): void {
    const day = this.hallDayResetData;
    const next = nextRenewal(day.usedDays, CommonUtils.GetCurrTimeCount());
    if (next === day.nextResetTime) return;
    day.nextResetTime = next;
    this.SaveDayResetData();
  }

  ResetDayData(): void {
    this._shopData = new ShopSaveData();
    const { usedDays } = this.hallDayResetData;
    this.hallDayResetData = Object.assign(new HallDayResetData(), { usedDays });
    this.ClampNextResetTime();
    this.ResetGoldShop();
    this.ResetDiameondShop();
    this._shopData.boxShopArray = newBoxes();
    this.ResetTodayShop(true);
  }

  ResetGoldShop(): void {
    this._shopData.goldShopArray = goodsOfType(ShopType.金币);
  }

  ResetDiameondShop(): void {
    this._shopData.diameondShopArray = goodsOfType(ShopType.钻石);
  }

  /** Draws new deals. A refresh within the day keeps the first deal and its purchase count. */
  ResetTodayShop(isNewDay: boolean): void {
    const [kept] = this._shopData.todayShopArray ?? [];
    const deals = this.GetNewTodayShopData();
    if (kept && !isNewDay) deals[0] = kept;
    this._shopData.todayShopArray = deals;
    this.SaveShopData();
  }

  GetNewTodayShopData(): ShopItemSaveData[] {
    return drawDeals();
  }

  /** Keeps the levels and progress of both devices. */
  protected override _merge(name: string, local: SaveRecord | null, cloud: SaveRecord): SaveRecord | null {
    if (name !== 'levelData') return super._merge(name, local, cloud);
    return mergeLevels(this._overlay(name, new levelData(), local, levelFields), cloud);
  }

  private sweeps(isAd: boolean): Record<number, number> {
    return isAd ? this.hallDayResetData.adFuBenSaoDangCount : this.hallDayResetData.fuBenSaoDangCount;
  }
}

/** The slots of the normal chest and the fine chest. */
const newBoxes = () => [new ShopItemSaveData(), new ShopItemSaveData()];

export const HallMgr = Hall.getInstance();
