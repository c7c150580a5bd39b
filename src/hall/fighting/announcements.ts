/* The fighting tab points once at each mode that has opened: hell, hard and the daily tasks. */
import { ModuleUnlockType } from '@/core/Const_Common';
import type { Row } from '@/excel';
import { HallMgr, type Difficulty } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { isModuleUnlocked } from '../unlocks';
import { newestChapterAt } from './chapters';

/** In the order in which they are announced. Only the difficulties have a text of their own. */
const MODES = [
  {
    feature: ModuleUnlockType.DiYuGame,
    difficulty: 2,
    text: '远方传来一阵异响，地狱模式已开放，该你出手了！',
  },
  {
    feature: ModuleUnlockType.KunNanGame,
    difficulty: 1,
    text: '远方传来一阵异响，困难模式已开放，快去挑战吧！',
  },
  { feature: ModuleUnlockType.UI_TaskView, difficulty: null, text: null },
] as const;

export interface Announcement {
  readonly feature: ModuleUnlockType;
  /** The difficulty that has opened; null for the daily tasks. */
  readonly difficulty: Difficulty | null;
  readonly text: string;
}

function unannouncedRow(feature: ModuleUnlockType): Row<'module_unlock'> | null {
  const row = Logic_GameDataSearch.getModuleUnLockLevelMap(feature);
  return row && isModuleUnlocked(feature) && !HallMgr.hallData.unlockIds.includes(row.id) ? row : null;
}

export function markAnnounced(feature: ModuleUnlockType): void {
  const row = unannouncedRow(feature);
  if (!row) return;
  HallMgr.hallData.unlockIds.push(row.id);
  HallMgr.SaveHallData();
}

/**
 * The next announcement. Once hell is open, hard counts as announced. A difficulty that can't be played in any chapter
 * yet is left to the hall's unlock popup.
 */
export function pendingAnnouncement(): Announcement | null {
  if (isModuleUnlocked(ModuleUnlockType.DiYuGame)) markAnnounced(ModuleUnlockType.KunNanGame);
  for (const { feature, difficulty, text } of MODES) {
    const row = unannouncedRow(feature);
    if (!row) continue;
    if (difficulty === null || newestChapterAt(difficulty) !== null)
      return { feature, difficulty, text: text ?? row.infoStr };
    markAnnounced(feature);
  }
  return null;
}
