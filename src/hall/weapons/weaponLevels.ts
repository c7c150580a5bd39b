/* Weapon levels: what they cost and what they give. */
import { GuideName, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { isEnough, type Shards } from '../shardBar';

export type Weapon = Row<'dragonskill'>;

export const isOwned = (weaponId: number): boolean => PlayerDataMgr.GetEquipDataById(weaponId).isUnLock;

/** The row that prices the weapon's next level, or null at its maximum level. */
function nextLevel(weaponId: number): Row<'weaponlevel'> | null {
  const { level } = PlayerDataMgr.GetEquipDataById(weaponId);
  return Logic_GameDataSearch.weaponLevelMap.get(weaponId)?.[level] ?? null;
}

/** Null at the maximum level. */
export function shardProgress(weaponId: number): Shards | null {
  const next = nextLevel(weaponId);
  return next && { held: PlayerDataMgr.GetPropById(next.needPropId), needed: next.shengjixiaohao };
}

export const canLevelUp = (weaponId: number): boolean =>
  isOwned(weaponId) && isEnough(shardProgress(weaponId));

/** A level costs only the weapon's shards. */
export function levelUp(weaponId: number): 'upgraded' | 'capped' | 'unaffordable' {
  const next = nextLevel(weaponId);
  if (!next) return 'capped';
  if (!isOwned(weaponId) || !PlayerDataMgr.UsePropById(next.needPropId, next.shengjixiaohao))
    return 'unaffordable';
  addLevel(weaponId);
  return 'upgraded';
}

/** True from the moment the hall has pointed at the weapons tab until the guide's free level is taken. */
export const isWeaponGuideRunning = (): boolean =>
  PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级) === UpSkillLevelGuideIndex.引导点击武器;

export const canTakeFreeLevel = (weaponId: number): boolean =>
  isWeaponGuideRunning() && isOwned(weaponId) && nextLevel(weaponId) !== null;

/** The level and the end of the guide are saved together, so a reload can't repeat the gift. */
export function takeFreeLevel(weaponId: number): boolean {
  if (!canTakeFreeLevel(weaponId)) return false;
  addLevel(weaponId);
  PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.引导完结);
  return true;
}

/** Resets every weapon to its first level and refunds the shards in the same step. Returns the refund. */
export function refundLevels(): Reward {
  const spent = [...Logic_GameDataSearch.weaponLevelMap].flatMap(([weaponId, rows]) => {
    if (!isOwned(weaponId)) return [];
    const record = PlayerDataMgr.GetEquipDataById(weaponId);
    const bought = rows.slice(0, record.level);
    record.level = 0;
    return bought.map(({ needPropId, shengjixiaohao }) => ({ id: needPropId, count: shengjixiaohao }));
  });
  PlayerDataMgr.SaveGlobalData();
  return GetPropRewardByID(spent);
}

/** The weapon's values at the start of a battle, before any perk. `range` is null for a melee weapon. */
export function combatValues(weapon: Weapon): { damage: number; cooldown: number; range: number | null } {
  HallMgr.CheckPlayerBaseAttribute();
  const { attack, endCD } = HallMgr.playerBaseAttribute!;
  const bonus = Logic_GameDataSearch.GetWaiBuJiaCheng(weapon.id);
  return {
    damage: Math.round((attack * weapon.skillAttack * (100 + bonus)) / 10_000),
    cooldown: endCD * weapon.skillcd,
    range: Excel.dragonbullet(weapon.attackstate[0])?.attackscope ?? null,
  };
}

/** The perks that the weapon's levels unlock, lowest level first. */
export const levelAffixes = (weaponId: number): Row<'dragonword'>[] =>
  (Logic_GameDataSearch.GetCiTiao(weaponId) ?? [])
    .filter(({ jiesuo, weigth }) => jiesuo > 0 && weigth > 0)
    .sort((a, b) => a.jiesuo - b.jiesuo);

function addLevel(weaponId: number): void {
  PlayerDataMgr.AddEquipLevel(weaponId);
  HallMgr.AddTaskTypeCount(TaskType.升级武器, 1);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.upEquip);
}
