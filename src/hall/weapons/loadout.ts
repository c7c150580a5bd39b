/* Which weapon may go into which of the eight equipment slots. */
import { SkillId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { isOwned } from './weaponLevels';

export const EMPTY_SLOT = 0;
export const LOCKED_SLOT = -1;

/** The first slot holds the starter weapon, which only a month card allows to be replaced. */
export const isSlotFixed = (slot: number): boolean => slot === 0 && !HallMgr.vipAttribute.canDownYaoWan;

export const canUnequip = (weaponId: number): boolean =>
  weaponId !== SkillId.小爱心 || HallMgr.vipAttribute.canDownYaoWan;

export const isSpare = (weaponId: number): boolean =>
  isOwned(weaponId) && !PlayerDataMgr.HallGetEquipIsDressUp(weaponId);

/** Puts a spare weapon into the first empty slot. Returns false if there is none. */
export function equip(weaponId: number): boolean {
  const slot = PlayerDataMgr.dressUpArray.indexOf(EMPTY_SLOT);
  return slot >= 0 && place(weaponId, slot);
}

/** Puts a spare weapon into a slot, replacing the weapon there. Returns false if the slot refuses it. */
export function swapIn(weaponId: number, slot: number): boolean {
  return !isSlotFixed(slot) && PlayerDataMgr.dressUpArray[slot] !== LOCKED_SLOT && place(weaponId, slot);
}

export function unequip(weaponId: number): void {
  if (weaponId <= 0 || !canUnequip(weaponId)) return;
  PlayerDataMgr.RemoveDressUpEquip(weaponId);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.upEquip);
}

function place(weaponId: number, slot: number): boolean {
  if (!isSpare(weaponId)) return false;
  PlayerDataMgr.AddDressUpEquip(weaponId, slot);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.upEquip);
  return true;
}
