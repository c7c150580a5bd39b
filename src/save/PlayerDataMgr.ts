import { CommonUtils } from '@/core/CommonUtils';
import {
  EquipSaveData,
  GuideName,
  PropId,
  PropType,
  UpPlayerLevelGuideIndex,
  UpSkillLevelGuideIndex,
} from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics, type ItemReason } from '@/core/GameStatistics';
import { ports } from '@/core/ports';
import { RedPointType } from '@/core/RedPointType';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel } from '@/excel';
import { isValidAmount, isValidPrice } from './amounts';
import { IapGlobalData, PlayerGlobalData } from './Const_Player';
import { IapRecord } from './IapRecord';
import { fieldsOf, type Fields } from './progress';
import { globalFields, iapFields } from './recordFields';
import type { SaveRecord } from './SaveRecord';

/** The player level that unlocks each weapon slot, unless "levelUpReward" overrides it. */
const SLOT_LEVELS = [0, 0, 0, 0, 0, 0, 2, 4];

/** The analytics names of guide steps. */
const STEP_NAMES: { [guide in GuideName]?: Record<number, string> } = {
  [GuideName.武器升级]: UpSkillLevelGuideIndex,
  [GuideName.人物升级]: UpPlayerLevelGuideIndex,
};

/**
 * Everything the player owns: items, stamina, role, weapons, slots, collectibles, guide steps and purchases.
 * Change this state only through these methods, which save it unless their comment says otherwise.
 */
class PlayerData extends IapRecord {
  override _secret_key = 'playerData';
  globalData = new PlayerGlobalData();
  /** Stamina regenerates up to this cap. */
  readonly maxPower = 30;
  /** The player level that unlocks each weapon slot. */
  cardUnLockChapter: readonly number[] = SLOT_LEVELS;
  /** Set by `HallMgr`, which counts spent stamina for the tasks. */
  onStaminaSpent?: (amount: number) => void;

  /** Loads the records and grants a new player the starting gift. */
  async init(): Promise<void> {
    const stored = await this._load('global');
    this.globalData = this._overlay('global', new PlayerGlobalData(), stored, globalFields);
    const purchases = await this._load('iapGlobalData');
    this.iapGlobalData = this._overlay('iapGlobalData', new IapGlobalData(), purchases, iapFields);
    // Older saves list an order only with its purchase.
    if (stored && !('deliveredOrders' in stored))
      this.globalData.deliveredOrders = this.iapGlobalData.deliveredOrders;
    this.readSlotLevels();
    this.CheckCardUnlock();
    if (!stored) this.FirstGift();
    if (this.globalData.playerStartTime === -1) {
      this.globalData.playerStartTime = CommonUtils.GetCurrTimeCount();
      this.SaveGlobalData();
    }
  }

  SaveGlobalData(): void {
    this._save('global', this.globalData);
  }

  /** Removes the stored records. The records in memory are unchanged. */
  resetData(): void {
    this._clear();
  }

  // --- items

  GetPropById(id: number): number {
    return this.globalData.propMap[id] ?? 0;
  }

  AddPropById(id: number, n: number, reason: ItemReason = ''): void {
    if (!isValidAmount(n, `item ${id}`)) return;
    this.globalData.propMap[id] = this.GetPropById(id) + n;
    this.SaveGlobalData();
    EventMgr.dispatchEvent(EVENT_TYPE.ResetRich);
    if (id === PropId.金币) {
      for (const point of [
        RedPointType.canUpPlayerAtt1,
        RedPointType.canUpPlayerAtt2,
        RedPointType.canUpPlayerAtt3,
      ])
        EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, point);
    } else if (id === PropId.免广卡) EventMgr.dispatchEvent(EVENT_TYPE.ResetAdvoucher);
    else if (id >= PropId.绿色宝箱 && id <= PropId.红色宝箱) EventMgr.dispatchEvent(EVENT_TYPE.ResetBoxCount);
    else if (Excel.gameProp(id)?.type === PropType.武器碎片)
      EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.upEquip);
    GameStatistics.item_get(id, n, reason);
  }

  /** Returns false and changes nothing if the player can't pay. */
  UsePropById(id: number, n: number, reason: ItemReason = ''): boolean {
    const held = this.GetPropById(id);
    if (!isValidPrice(n, `item ${id}`) || !held || held < n) return false;
    // Regeneration starts when stamina drops below the cap.
    if (id === PropId.体力 && held >= this.maxPower && held - n < this.maxPower)
      this.lastAddPowerTime = CommonUtils.GetCurrTimeCount();
    this.globalData.propMap[id] = held - n;
    this.SaveGlobalData();
    EventMgr.dispatchEvent(EVENT_TYPE.ResetRich);
    if (id === PropId.体力) this.onStaminaSpent?.(n);
    else if (id === PropId.免广卡) EventMgr.dispatchEvent(EVENT_TYPE.ResetAdvoucher);
    GameStatistics.item_cost(id, n, reason);
    return true;
  }

  /** Removes all items and refills stamina. */
  ResetRich(): void {
    this.globalData.propMap = {};
    this.AddPower(this.maxPower);
  }

  // --- stamina

  get power(): number {
    return this.GetPropById(PropId.体力);
  }

  /** Can exceed the cap. */
  AddPower(n: number): void {
    this.AddPropById(PropId.体力, n);
  }

  /** Shows a toast and returns false if the player has too little stamina. */
  SubPower(n: number, reason: ItemReason = ''): boolean {
    if (!isValidPrice(n, 'stamina')) return false;
    if (this.power < n) {
      ports.toast('体力不足');
      return false;
    }
    this.UsePropById(PropId.体力, n, reason);
    return true;
  }

  /** The time from which stamina regeneration is counted. Setting it doesn't save. */
  get lastAddPowerTime(): number {
    return this.globalData.lastAddPowerTime;
  }

  set lastAddPowerTime(time: number) {
    this.globalData.lastAddPowerTime = time;
  }

  // --- role

  /** The sum of the three attributes' levels. */
  get playerLevel(): number {
    return this.globalData.upLevels.reduce((sum, level) => sum + level, 0);
  }

  GetPlayerAttributeLevel(index: number): number {
    return this.globalData.upLevels[index] ?? 0;
  }

  /** Never lowers the level. */
  SetPlayerAttributeLevel(index: number, level: number): void {
    if (!(level > this.GetPlayerAttributeLevel(index))) return;
    this.globalData.upLevels[index] = level;
    this.SaveGlobalData();
    this.CheckCardUnlock();
  }

  /** The role's rank. It never decreases. */
  get playerJieJi(): number {
    return this.globalData.playerJieJi;
  }

  set playerJieJi(rank: number) {
    if (!(rank > this.playerJieJi)) return;
    this.globalData.playerJieJi = rank;
    this.SaveGlobalData();
  }

  get fenZuId(): number {
    return this.globalData.fenZuId;
  }

  /** Accepts 0 to 4. Doesn't save. */
  SetFenZuId(id: number): void {
    if (id >= 0 && id <= 4) this.globalData.fenZuId = id;
  }

  // --- weapons and slots

  /** The live slot array: a weapon id, 0 for an empty slot or -1 for a locked one. */
  get dressUpArray(): number[] {
    return this.globalData.dressUpArray;
  }

  /**
   * Unlocks the slots that the player level has reached and locks the others. A weapon that only a newer release has
   * leaves its slot. Doesn't save.
   */
  CheckCardUnlock(): void {
    const { dressUpArray, playerLevel } = this;
    this.cardUnLockChapter.forEach((level, slot) => {
      if (playerLevel < level) dressUpArray[slot] = -1;
      else if (!Excel.dragonskill(dressUpArray[slot])) dressUpArray[slot] = 0;
    });
  }

  /** Uses the first empty slot by default. */
  AddDressUpEquip(weaponId: number, slot = -1): void {
    this.dressUp(slot === -1 ? this.dressUpArray.indexOf(0) : slot, weaponId);
  }

  RemoveDressUpEquip(weaponId: number, slot = -1): void {
    this.dressUp(slot === -1 ? this.dressUpArray.indexOf(weaponId) : slot, 0);
  }

  /** Returns the weapon's live record, creating a locked one if there is none. */
  GetEquipDataById(weaponId: number): EquipSaveData {
    return (this.globalData.equipSaveData[weaponId] ??= new EquipSaveData());
  }

  AddWeapon(weaponId: number): void {
    this.GetEquipDataById(weaponId).isUnLock = true;
    this.SaveGlobalData();
  }

  /** Raises an owned weapon by one level. */
  AddEquipLevel(weaponId: number): void {
    const weapon = this.globalData.equipSaveData[weaponId];
    if (!weapon?.isUnLock) return;
    weapon.level++;
    this.SaveGlobalData();
  }

  /** Whether a weapon is equipped; false for an id that is not a weapon. */
  HallGetEquipIsDressUp(weaponId: number): boolean {
    return Excel.dragonskill(weaponId) !== null && this.dressUpArray.includes(weaponId);
  }

  /** Whether a weapon is equipped; true for an id that is not a weapon. */
  GetEquipIsDressUp(weaponId: number): boolean {
    return Excel.dragonskill(weaponId) === null || this.dressUpArray.includes(weaponId);
  }

  /** Grants a new player's starting items and weapons. */
  FirstGift(): void {
    const gift = Excel.levelUpReward(1);
    if (!gift) return;
    for (const { key, value } of gift.propRewards) this.AddPropById(key, value);
    for (const weapon of gift.skillIds) {
      this.AddWeapon(weapon);
      this.AddDressUpEquip(weapon);
    }
  }

  // --- collectibles

  GetCollectiblesLevel(id: number): number {
    return this.globalData.collectiblesLevel[id] ?? 0;
  }

  AddCollectiblesLevel(id: number, n: number): void {
    if (!isValidAmount(n, `collectible ${id}`)) return;
    this.globalData.collectiblesLevel[id] = this.GetCollectiblesLevel(id) + n;
    this.SaveGlobalData();
  }

  // --- guides and flags

  GetGuideIndexByTaskName(guide: GuideName): number {
    return this.globalData.guideMap[guide] ?? 0;
  }

  /** Never lowers the step. Reports the step to analytics unless `quiet` is set. */
  SetGuideIndex(guide: GuideName, step: number, quiet = false): void {
    if (!(step > this.GetGuideIndexByTaskName(guide))) return;
    this.GMSetGuideIndex(guide, step);
    if (quiet) return;
    const name = guide === GuideName.初始引导 ? '引导完结' : (STEP_NAMES[guide]?.[step] ?? step);
    TdanalyticsMgr.track_guideStep(`${guide}_${name}`);
  }

  /** Can also lower the step. */
  GMSetGuideIndex(guide: GuideName, step: number): void {
    this.globalData.guideMap[guide] = step;
    this.SaveGlobalData();
  }

  /** 1 while the desktop shortcut reward is unclaimed. */
  get zmLinQu(): number {
    return this.globalData.zmLinQu;
  }

  /** Marks the desktop shortcut reward as claimed. Doesn't save: granting the reward does. */
  saveZuoMianJiLu(): void {
    this.globalData.zmLinQu = 2;
  }

  /** 2 once the player was asked to rate the game. */
  get IsFirst_goEvaluate(): number {
    return this.globalData.IsFirst_goEvaluate;
  }

  saveIsFirst_goEvaluate(): void {
    this.globalData.IsFirst_goEvaluate = 2;
    this.SaveGlobalData();
  }

  /** Stamina regenerates by itself, but the time at which it will be full doesn't change with that. */
  protected override _fieldsOf(name: string, record: SaveRecord | null): Fields {
    if (name !== 'global' || !record) return super._fieldsOf(name, record);
    const { propMap, lastAddPowerTime } = { ...new PlayerGlobalData(), ...record };
    const missing = this.maxPower - (propMap[PropId.体力] ?? 0);
    const staminaFullAt = lastAddPowerTime + missing * 60_000 * GameGlobalVariable.config.addPowerTime;
    return fieldsOf({ ...record, staminaFullAt } as SaveRecord);
  }

  private dressUp(slot: number, weaponId: number): void {
    if (slot === -1) return;
    this.dressUpArray[slot] = weaponId;
    this.SaveGlobalData();
  }

  private readSlotLevels(): void {
    const slots = [...SLOT_LEVELS];
    for (const { level, shangZhenIndex } of Excel.levelUpReward_all.values())
      for (const slot of shangZhenIndex) slots[slot] = level;
    this.cardUnLockChapter = slots;
  }
}

export const PlayerDataMgr = PlayerData.getInstance();
