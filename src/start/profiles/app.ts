/* The profile of the Android and iOS apps. */
import { GameStatistics } from '@/core/GameStatistics';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { installMgShim } from '@/framework/libs/mgShim';
import { GameHelper } from '@/lib-sdk/core/GameHelper';
import { ADMgr } from '@/platform/ADMgr';
import { accountCalls } from '@/platform/app/accountCalls';
import { appAds } from '@/platform/app/appAds';
import { appEvents } from '@/platform/app/appEvents';
import { CloudArchive } from '@/platform/app/CloudArchive';
import { offerCompensation } from '@/platform/app/compensation';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { installPlatformClient } from '@/platform/server/install';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { Logic_Game } from '@/battle/Logic_Game';
import { stageType } from '@/battle/reportProgress';
import { installStore } from '@/shop/installStore';
import { describeAd, installAnalyticsService } from './analytics';

const TITLE = 'Vessiron';

/**
 * Returns whether the store was installed. `connectHost` calls it once and also publishes it, so a
 * later call checks all conditions afresh.
 */
function connectStore(): boolean {
  const { App, Pay } = GameHelper;
  if (GameStatistics.purchase_Config !== 0) return false;
  const hasStore = Pay.isSupportPayStatic();
  LogMgr.info('支付模块 isSupportPayStatic:', hasStore);
  // Only the string '0' switches the store off remotely; any other value leaves it on.
  if (!hasStore || App.getOnlineConfigParams('purchase_Config') === '0') return false;
  installStore(Pay);
  return true;
}

function connectHost(): void {
  const { App, AppUtil } = GameHelper;
  // The battle's state is passed as a function, so that it is read when an event needs it and not
  // at set-up, before a level is chosen.
  const events = appEvents(GameHelper, () => ({
    levelId: Logic_Game.levelId,
    difficulty: stageType(Logic_Game.levelNanDu),
    videosWatched: Logic_Game.gameVideoCount,
  }));
  // Comes before the assignments below, which therefore win over entries of the same name in
  // `events`.
  Object.assign(GameStatistics, events);
  GameStatistics.account = accountCalls(GameHelper.Login);
  // The parameter is read when this is called, not during installation.
  GameStatistics.CloudArchiveConfig = () => offerCompensation(App.getOnlineConfigParams('IAAVersionUser'));
  ports.app = GameHelper;
  // Evaluated on each call: either an ad or the payment module's pause check is enough to count as
  // busy.
  ports.isHostBusy = () => ADMgr.isBusy || GameHelper.Pay.is_pause_check;
  ADMgr.provider = appAds(GameHelper.AdsVideoManager, events, describeAd);
  NewNetstorageMgr.host = new CloudArchive(AppUtil);
  GameStatistics.connectStore = connectStore;
  connectStore();
}

/**
 * The shim, analytics and platform client are installed whether or not the host responds; only
 * `connectHost` depends on that.
 */
export function install(): void {
  PlatformMgr.mg = installMgShim();
  installAnalyticsService();
  installPlatformClient();
  GameHelper.init();
  GameHelper.GameStatistics.EnterGame(TITLE);
  // If the host doesn't respond, the game runs as it does on the web.
  if (GameHelper.isSupport()) connectHost();
}
