/* The analytics set-up that the app and mini-game profiles share. */
import { GameConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { AnalyticsService, type AnalyticsClient } from '@/platform/analytics/AnalyticsService';
import type { DescribeAd } from '@/platform/analytics/playHostVideo';
import { Logic_Game } from '@/battle/Logic_Game';
import { hpPercent, stageType } from '@/battle/reportProgress';

export function installAnalyticsService(): void {
  const { analyticsClient } = globalThis as { analyticsClient?: AnalyticsClient };
  // The global client may be absent. Without it, or with analytics switched off in the
  // configuration, the service slot stays as it was.
  if (GameConfig.isTdanalytics && analyticsClient)
    TdanalyticsMgr.service = new AnalyticsService(analyticsClient);
}

export const describeAd: DescribeAd = (ad_scene) => {
  // Outside game time the level fields are left out, so that an ad isn't attributed to a level.
  // Otherwise they are read at the moment of the call.
  if (!GameGlobalVariable.isGameTime) return { ad_scene };
  const { levelId, levelNanDu } = Logic_Game;
  return {
    ad_scene,
    stage_type: stageType(levelNanDu),
    stage_id: levelId,
    GameProgress: hpPercent(Logic_Game),
  };
};
