import { ModuleUnlockType } from '@/core/Const_Common';
import type { Difficulty } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { hasCleared } from './chapters';

/**
 * By difficulty. A name tag is filled with `color` and lettered in `ink`; buttons and cards borrow the colours of an
 * item `quality`. `feature` is the row of "module_unlock" that opens the difficulty for all chapters at once.
 */
export const DIFFICULTIES = [
  { name: '普通', color: '#71F158', ink: '#0E4A2C', quality: 1, feature: null },
  { name: '困难', color: '#D954FF', ink: '#3A0A4E', quality: 3, feature: ModuleUnlockType.KunNanGame },
  { name: '地狱', color: '#FF5468', ink: '#4E0A18', quality: 5, feature: ModuleUnlockType.DiYuGame },
] as const;

export const ALL_DIFFICULTIES: readonly Difficulty[] = [0, 1, 2];

/** The chapter that must be cleared before a difficulty can be picked; -1 if it is always open. */
export function unlockChapterOf(difficulty: Difficulty): number {
  const { feature } = DIFFICULTIES[difficulty];
  return feature ? Logic_GameDataSearch.getModuleUnLockLevel(feature) : -1;
}

export const isDifficultyOpen = (difficulty: Difficulty): boolean => hasCleared(unlockChapterOf(difficulty));
