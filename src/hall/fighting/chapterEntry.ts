/* The rules for starting a battle in a chapter, at the difficulty picked for it. */
import { platform, type Words } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { User } from '@/core/User';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { rememberBattleFee } from '@/save/runFee';
import { Logic_Game } from '@/battle/Logic_Game';
import { reportStart } from '@/battle/results';
import {
  chapterRow,
  isChapterUnlocked,
  isDifficultyReached,
  newestChapter,
  pickedDifficulty,
  recommendedPower,
} from './chapters';
import { DIFFICULTIES } from './difficulties';

/** Tells the player which difficulty to clear first; null if the picked one can be played. */
export function difficultyRefusal(chapter: number): Words | null {
  const difficulty = pickedDifficulty(chapter);
  if (isDifficultyReached(chapter, difficulty)) return null;
  return composed('请通关{1}关卡后解锁', [DIFFICULTIES[difficulty - 1].name]);
}

/** Why the chapter can't be entered, stamina aside; null if it can. */
export function entryRefusal(chapter: number): Words | null {
  if (!isChapterUnlocked(chapter)) return '章节未解锁';
  const mayLeaveSlotsEmpty = platform.devTools || User.whiteList;
  if (!mayLeaveSlotsEmpty && PlayerDataMgr.dressUpArray.includes(0)) return '还有空位没有上阵武器';
  return difficultyRefusal(chapter);
}

/** Whether the player is to be warned before the battle. The warning doesn't forbid it. */
export const isUnderpowered = (chapter: number): boolean =>
  HallMgr.GetZhanLi() + GameGlobalVariable.config.zhanlivalue <
  recommendedPower(chapter, pickedDifficulty(chapter));

/**
 * Spends the stamina and sets up the battle that `UI_Game` plays next. Returns false, and changes nothing, if entry
 * is refused or the stamina is short.
 */
export function enterChapter(chapter: number): boolean {
  const stamina = chapterRow(chapter).needtili;
  if (entryRefusal(chapter) || !PlayerDataMgr.SubPower(stamina)) return false;
  rememberBattleFee(stamina);
  Logic_Game.choose({ levelId: chapter, levelNanDu: pickedDifficulty(chapter) });
  reportStart();
  HallMgr.wuYongMap.lastPickLevel = chapter < newestChapter() ? chapter : 0;
  HallMgr.SaveHallData();
  return true;
}
