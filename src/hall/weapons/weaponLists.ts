/* The contents and the order of the warehouse's two lists. */
import { GameStatistics } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { isSpare } from './loadout';
import { isOwned, type Weapon } from './weaponLevels';

/** The player level that grants the weapon, or -1. */
export const unlockLevel = ({ id }: Weapon): number => Logic_GameDataSearch.getSkillUnLockLevelMap(id);

/** Highest quality first, then by id. */
export const listedWeapons = (): Weapon[] =>
  [...Excel.dragonskill_all.values()]
    .filter(({ isshow }) => isshow !== -1)
    .sort((a, b) => b.quality - a.quality);

/** Owned, but in no slot. */
export const spareWeapons = (): Weapon[] => listedWeapons().filter(({ id }) => isSpare(id));

const needsUnavailablePurchase = (weaponId: number): boolean =>
  GameStatistics.purchase_Config === 0 && Excel.shouchonggift(1)!.weapon.includes(weaponId);

/** Chapter rewards first, shard unlocks last, the rest by the player level that grants them. */
export const missingWeapons = (): Weapon[] =>
  listedWeapons()
    .filter(({ id }) => !isOwned(id) && !needsUnavailablePurchase(id))
    .sort(byUnlockOrder);

function byUnlockOrder(a: Weapon, b: Weapon): number {
  const hasShards = ({ unlockcount }: Weapon) => Number(unlockcount !== null);
  const hasChapter = ({ unlockchatper }: Weapon) => Number(unlockchatper > 0);
  const byGroup = hasShards(a) - hasShards(b) || hasChapter(b) - hasChapter(a);
  if (byGroup !== 0) return byGroup;
  if (hasChapter(a)) return a.unlockchatper - b.unlockchatper;
  if (hasShards(a)) return a.quality - b.quality;
  return unlockLevel(a) - unlockLevel(b) || a.quality - b.quality;
}
