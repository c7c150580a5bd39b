/* Builds the save of a player with exactly a level's recommended power. */
import type { LevelRow } from '@/battle/contracts';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { measuredGrowthAt } from '../career/measuredGrowth';
import { equipFor } from './equipFor';

/** The displayed power is this multiple of the value in a level's row. */
const POWER = 10;
/** Attack, crit chance and cooldown. */
const TRACKS = 3;

/** The weapons and their levels are those that the career's bot had at that power's chapter. */
export function growFor(level: LevelRow, difficulty: number): void {
  const needed = level.needpower[difficulty];
  for (let step = 0; HallMgr.GetZhanLi() < POWER * needed; step++)
    PlayerDataMgr.SetPlayerAttributeLevel(step % TRACKS, 1 + Math.floor(step / TRACKS));

  // Higher difficulties are played with the save of the chapter that recommends the same power.
  const chapters = [...Excel.dragonlevel_all.values()];
  const chapter = (chapters.find(({ needpower }) => needpower[0] >= needed) ?? chapters.at(-1)!).id;
  for (const [id, weaponLevel] of Object.entries(measuredGrowthAt(chapter).weapons)) {
    PlayerDataMgr.AddWeapon(Number(id));
    PlayerDataMgr.GetEquipDataById(Number(id)).level = weaponLevel;
  }
  equipFor(level);
}
