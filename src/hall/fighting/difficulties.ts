import { ModuleUnlockType } from '@/core/Const_Common';
import type { Difficulty } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { DIFFICULTY_TAGS } from '@/ui/tones';
import { hasCleared } from './chapters';

const [NORMAL, HARD, HELL] = DIFFICULTY_TAGS;

/**
 * By difficulty. Buttons and cards borrow the colours of an item `quality`. `feature` is the row of "module_unlock"
 * that opens the difficulty for all chapters at once.
 */
export const DIFFICULTIES = [
  { ...NORMAL, quality: 1, feature: null },
  { ...HARD, quality: 3, feature: ModuleUnlockType.KunNanGame },
  { ...HELL, quality: 5, feature: ModuleUnlockType.DiYuGame },
] as const;

export const ALL_DIFFICULTIES: readonly Difficulty[] = [0, 1, 2];

/** The chapter that must be cleared before a difficulty can be picked; -1 if it is always open. */
export function unlockChapterOf(difficulty: Difficulty): number {
  const { feature } = DIFFICULTIES[difficulty];
  return feature ? Logic_GameDataSearch.getModuleUnLockLevel(feature) : -1;
}

export const isDifficultyOpen = (difficulty: Difficulty): boolean => hasCleared(unlockChapterOf(difficulty));
