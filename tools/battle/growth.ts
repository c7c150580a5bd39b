/* Builds the save of a player with exactly a level's recommended power. */
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerMode } from '@/battle/Const_Game';
import type { LevelRow, WeaponRow } from '@/battle/contracts';

/** The displayed power is this multiple of the value in a level's row. */
const POWER = 10;
/** Attack, crit chance and cooldown. */
const TRACKS = 3;
const PILL = 1;
/**
 * The scalpel and the daggers are melee weapons, left out on levels where the player stands at the bottom.
 */
const MELEE = [5, 23];
/** From this quality up, shards are scarce, so the weapon has half the level of the others. */
const RARE = 3;

/** The approximate weapon level that the shards earned up to a chapter can buy. */
const weaponLevelAt = (chapter: number) => 0.37 * chapter ** 0.85;

export const isUsefulIn = (level: LevelRow, weaponId: number): boolean =>
  level.dragonmode !== PlayerMode.moves || !MELEE.includes(weaponId);

export function growFor(level: LevelRow, difficulty: number): void {
  const needed = level.needpower[difficulty];
  for (let step = 0; HallMgr.GetZhanLi() < POWER * needed; step++)
    PlayerDataMgr.SetPlayerAttributeLevel(step % TRACKS, 1 + Math.floor(step / TRACKS));

  // Higher difficulties are played with the save of the chapter that recommends the same power.
  const chapters = [...Excel.dragonlevel_all.values()];
  const chapter = (chapters.find(({ needpower }) => needpower[0] >= needed) ?? chapters.at(-1)!).id;
  const useful = owned(chapter).filter(({ id }) => id !== PILL && isUsefulIn(level, id));
  const best = [Excel.dragonskill(PILL)!, ...useful.sort((a, b) => b.quality - a.quality)];
  PlayerDataMgr.dressUpArray.forEach((_, slot, slots) => {
    const { id, quality } = best[slot];
    slots[slot] = id;
    PlayerDataMgr.GetEquipDataById(id).level = Math.floor(weaponLevelAt(chapter) / (quality < RARE ? 1 : 2));
  });
}

/** The weapons unlocked by player level and chapters, newest first. Bought and drawn weapons are excluded. */
function owned(chapter: number): WeaponRow[] {
  const rewards = [...Excel.levelUpReward_all.values()].filter(
    ({ level }) => level <= PlayerDataMgr.playerLevel,
  );
  return [
    ...rewards.flatMap(({ skillIds }) => skillIds.map((id) => Excel.dragonskill(id)!)),
    ...[...Excel.dragonskill_all.values()].filter(({ unlockchatper: after }) => after > 0 && after < chapter),
  ].reverse();
}
