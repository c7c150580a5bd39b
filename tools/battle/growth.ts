/* The save of a player who has just the power that a level asks for. */
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerMode } from '@/battle/Const_Game';
import type { LevelRow, WeaponRow } from '@/battle/contracts';

/** The power that is shown is so many times the number in a level's row. */
const POWER = 10;
/** Attack, crit chance and cooldown. */
const TRACKS = 3;
const PILL = 1;
/** The scalpel and the daggers reach only what comes near: where he stands at the bottom, he leaves them at home. */
const MELEE = [5, 23];
/** From this quality on, shards are scarce: such a weapon is half as far as the others. */
const RARE = 3;

/** About what the shards of all wins and boxes up to a chapter pay for. */
const weaponLevelAt = (chapter: number) => 0.37 * chapter ** 0.85;

export const isUsefulIn = (level: LevelRow, weaponId: number): boolean =>
  level.dragonmode !== PlayerMode.moves || !MELEE.includes(weaponId);

export function growFor(level: LevelRow, difficulty: number): void {
  const needed = level.needpower[difficulty];
  for (let step = 0; HallMgr.GetZhanLi() < POWER * needed; step++)
    PlayerDataMgr.SetPlayerAttributeLevel(step % TRACKS, 1 + Math.floor(step / TRACKS));

  // He comes back for the higher difficulties from the chapter that asks for as much.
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

/** What his player level and the chapters have brought him, the latest first; nothing that is bought or drawn. */
function owned(chapter: number): WeaponRow[] {
  const rewards = [...Excel.levelUpReward_all.values()].filter(
    ({ level }) => level <= PlayerDataMgr.playerLevel,
  );
  return [
    ...rewards.flatMap(({ skillIds }) => skillIds.map((id) => Excel.dragonskill(id)!)),
    ...[...Excel.dragonskill_all.values()].filter(({ unlockchatper: after }) => after > 0 && after < chapter),
  ].reverse();
}
