import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { HallMgr } from '@/save/HallMgr';
import type { Logic_Game } from './Logic_Game';

/** The difficulty's name in analytics events. */
export const stageType = (difficulty: number): string => ['普通', '困难', '地狱'][difficulty % 3];

/** The battle's progress by hit points, in whole percent. */
export function hpPercent(battle: typeof Logic_Game): number {
  const { allHp, hp } = battle.GetGameHpProgress();
  return Math.floor((100 * hp) / allHp);
}

/** Reports progress to analytics in steps. If several are passed at once, only the last is reported. */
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
