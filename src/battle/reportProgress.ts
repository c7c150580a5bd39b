import { TdanalyticsMgr } from '@/platform/TdanalyticsMgr';
import { HallMgr } from '@/save/HallMgr';
import type { Logic_Game } from './Logic_Game';

/** How analytics calls the difficulties. */
export const stageType = (difficulty: number): string => ['普通', '困难', '地狱'][difficulty % 3];

/** How far a battle is by its hit points, in whole percent. */
export function hpPercent(battle: typeof Logic_Game): number {
  const { allHp, hp } = battle.GetGameHpProgress();
  return Math.floor((100 * hp) / allHp);
}

/** Tells analytics how far the battle is, in steps. Several at once count as the last one. */
export function reportProgress(battle: typeof Logic_Game): void {
  const { levelId, levelNanDu, limitProgress, gameVideoCount } = battle;
  const percent = hpPercent(battle);
  if (percent - battle.lastSendProgress < limitProgress) return;
  battle.lastSendProgress = Math.floor(percent / limitProgress) * limitProgress;
  TdanalyticsMgr.track_GameProgress({
    gameprogress: battle.lastSendProgress,
    stage_id: levelId,
    stage_type: stageType(levelNanDu),
    stage_ipu_now: gameVideoCount,
    stage_ipu: HallMgr.getGameVideoCount(levelId, levelNanDu),
  });
}
