import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** A save from a newer release can hold chapters that this one doesn't have. */
export const clearedChapters = (): number =>
  Math.min((HallMgr.getMaxLevel()?.levelId ?? 1) - 1, Excel.dragonlevel_all.size);

/** Whether the chapter that "module_unlock" asks for is cleared. A feature without a row is always unlocked. */
export const isModuleUnlocked = (viewName: string): boolean =>
  clearedChapters() >= Logic_GameDataSearch.getModuleUnLockLevel(viewName);

type Weapon = Row<'dragonskill'>;

const lockedWeapons = (): Weapon[] =>
  [...Excel.dragonskill_all.values()].filter(
    ({ id, isshow }) => isshow !== -1 && !PlayerDataMgr.GetEquipDataById(id).isUnLock,
  );

/** A weapon with a shard price is unlocked by paying it, any other by chapter or by role level. */
function claimWeapon({ id, unlockcount, unlockchatper }: Weapon): boolean {
  if (unlockcount) {
    if (PlayerDataMgr.GetPropById(unlockcount.key) < unlockcount.value) return false;
    return PlayerDataMgr.UsePropById(unlockcount.key, unlockcount.value, '碎片解锁');
  }
  if (unlockchatper !== 0) return unlockchatper > 0 && clearedChapters() >= unlockchatper;
  return PlayerDataMgr.playerLevel >= Logic_GameDataSearch.getSkillUnLockLevelMap(id);
}

/** Unlocks and saves every weapon that the player has earned. Returns their ids. */
export function grantDueWeapons(): number[] {
  const granted: number[] = [];
  for (const weapon of lockedWeapons()) {
    if (!claimWeapon(weapon)) continue;
    PlayerDataMgr.AddWeapon(weapon.id);
    granted.push(weapon.id);
  }
  if (granted.length > 0) EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.upEquip);
  return granted;
}

const PAID_OFFERS = ['UI_ZhanLingView', 'UI_ShouChongGift', 'UI_JiJinView', 'UI_YueKaView'];

/** Paid offers are neither announced nor given a button while purchases are off. */
export const isOnOffer = (viewName: string): boolean =>
  GameStatistics.purchase_Config !== 0 || !PAID_OFFERS.includes(viewName);

/**
 * Returns the unlocked features that have not been announced, and records those with `nowSave`. The fighting tab
 * records the others when it points at them.
 */
export function takeNewFeatures(): Row<'module_unlock'>[] {
  const { unlockIds } = HallMgr.hallData;
  const features = [...Excel.module_unlock_all.values()].filter(
    ({ id, isShow, unlock, viewName }) =>
      isShow > 0 && clearedChapters() >= unlock && !unlockIds.includes(id) && isOnOffer(viewName),
  );
  unlockIds.push(...features.filter(({ nowSave }) => nowSave === 1).map(({ id }) => id));
  if (features.length > 0) HallMgr.SaveHallData();
  return features;
}
