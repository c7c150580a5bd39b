import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';

export const clearedChapters = (): number => (HallMgr.getMaxLevel()?.levelId ?? 1) - 1;

/** Whether the chapter that "module_unlock" asks for is cleared. A feature without a row is always unlocked. */
export const isModuleUnlocked = (viewName: string): boolean =>
  clearedChapters() >= Logic_GameDataSearch.getModuleUnLockLevel(viewName);
