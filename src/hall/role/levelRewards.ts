/* The rewards of player levels: granting them, and listing what is to be announced. */
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';
import { weaponEntry, type UnlockEntry } from '../UI_UnLockView';

export type LevelReward = Row<'levelUpReward'>;

/** A rank is complete at every multiple of this player level. */
export const LEVELS_PER_RANK = 30;

/** The rewards that can be earned. The table also has the starting kit, and goes on past the highest player level. */
export const listedRewards = (): LevelReward[] =>
  [...Excel.levelUpReward_all.values()].filter(
    ({ type, level }) => type > 0 && level <= Excel.player_Uplevel_all.size,
  );

export const isClaimed = ({ id }: LevelReward): boolean => HallMgr.hallData.getLevelRewardIds.includes(id);

const isReached = ({ level }: LevelReward) => level <= PlayerDataMgr.playerLevel;

/** Marks every reached reward and grants its items and weapons in the same step. Returns the items granted. */
export function claimLevelRewards(): Reward {
  const due = [...Excel.levelUpReward_all.values()].filter((row) => isReached(row) && !isClaimed(row));
  if (due.length === 0) return [];
  HallMgr.hallData.getLevelRewardIds.push(...due.map(({ id }) => id));
  HallMgr.SaveHallData();
  for (const weaponId of due.flatMap(({ skillIds }) => skillIds)) PlayerDataMgr.AddWeapon(weaponId);
  PlayerDataMgr.CheckCardUnlock();
  return GetPropRewardByID(due.flatMap(({ propRewards }) => rewardOf(propRewards)));
}

/** Returns the slots, weapons and perks that have not been announced yet, and marks them as announced. */
export function takeAnnouncements(): UnlockEntry[] {
  const { unlockIds } = HallMgr.hallData;
  const due = listedRewards().filter((row) => isReached(row) && !unlockIds.includes(row.id));
  if (due.length === 0) return [];
  unlockIds.push(...due.map(({ id }) => id));
  HallMgr.SaveHallData();
  return due.flatMap(entriesOf);
}

function entriesOf(row: LevelReward): UnlockEntry[] {
  const { shangZhenIndex, skillIds, otherRewardName: otherName, otherRewardIcon: iconName, infoStr } = row;
  const entries: UnlockEntry[] = shangZhenIndex.length > 0 ? [{ id: -1, isSkill: false }] : [];
  entries.push(...skillIds.map(weaponEntry));
  if (otherName) entries.push({ id: -1, isSkill: false, otherName, iconName, infoStr });
  return entries;
}
