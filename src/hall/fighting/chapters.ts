/* Queries about the player's way through the chapters. A chapter is the id of its row in "dragonlevel". */
import { Excel, type Row } from '@/excel';
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { clearedChapters } from '../unlocks';

/** How many locked chapters the player may look ahead. */
const PREVIEWED_CHAPTERS = 2;
/** Combat power per unit of the column `needpower`. */
const POWER_UNIT = 10;

export const chapterRow = (chapter: number): Row<'dragonlevel'> => Excel.dragonlevel(chapter)!;

export const hasCleared = (chapter: number): boolean => clearedChapters() >= chapter;

export const isChapterUnlocked = (chapter: number): boolean => HallMgr.isLevelLock(chapter) !== undefined;

export const newestChapter = (): number => Math.min(clearedChapters() + 1, Excel.dragonlevel_all.size);

export const lastViewableChapter = (): number =>
  Math.min(newestChapter() + PREVIEWED_CHAPTERS, Excel.dragonlevel_all.size);

/** The older chapter that was played last, or else the newest one. */
export function chapterToResume(): number {
  const { lastPickLevel = 0 } = HallMgr.wuYongMap;
  return lastPickLevel >= 1 && lastPickLevel <= newestChapter() ? lastPickLevel : newestChapter();
}

export const pickedDifficulty = (chapter: number): Difficulty => HallMgr.GetLevelNanDuData(chapter).lastPick;

/** Also stores a difficulty that can't be played yet, so that the player can look at it. */
export function pickDifficulty(chapter: number, difficulty: Difficulty): void {
  HallMgr.SaveLevelNanDuData(chapter, difficulty, HallMgr.GetLevelNanDuData(chapter).finish);
}

/** A chapter's difficulties must be cleared in order. */
export const isDifficultyReached = (chapter: number, difficulty: Difficulty): boolean =>
  difficulty <= HallMgr.GetLevelNanDuData(chapter).finish;

/** Lowers a picked difficulty that can't be played yet to the highest one that can. */
export function lowerPickToPlayable(chapter: number): void {
  const { lastPick, finish } = HallMgr.GetLevelNanDuData(chapter);
  if (lastPick > finish) pickDifficulty(chapter, finish);
}

/** The newest chapter in which a difficulty can be played; null if there is none. */
export function newestChapterAt(difficulty: Difficulty): number | null {
  for (let chapter = newestChapter(); chapter >= 1; chapter--) {
    if (isDifficultyReached(chapter, difficulty)) return chapter;
  }
  return null;
}

export const recommendedPower = (chapter: number, difficulty: Difficulty): number =>
  Math.round(POWER_UNIT * chapterRow(chapter).needpower[difficulty]);
