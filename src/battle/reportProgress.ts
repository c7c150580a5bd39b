import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import type { Logic_Game } from './Logic_Game';

/** How analytics calls the difficulties. */
export const STAGE_TYPES = ['普通', '困难', '地狱'] as const;

/** Tells analytics how far the battle is, in steps. Several at once count as the last one. */
export function reportProgress(battle: typeof Logic_Game): void {
  const { levelId, levelNanDu, limitProgress, gameVideoCount } = battle;
  const { allHp, hp } = battle.GetGameHpProgress();
  const percent = Math.floor((100 * hp) / allHp);
  if (percent - battle.lastSendProgress < limitProgress) return;
  battle.lastSendProgress = Math.floor(percent / limitProgress) * limitProgress;
  ports.statistics.track_GameProgress({
    gameprogress: battle.lastSendProgress,
    stage_id: levelId,
    stage_type: STAGE_TYPES[levelNanDu % 3],
    stage_ipu_now: gameVideoCount,
    stage_ipu: HallMgr.getGameVideoCount(levelId, levelNanDu),
  });
}
