import { Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { REPLAY_VIDEO } from '@/liveops/hub/UI_MiNiGameWin';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import { BITTEN } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';
import { LiveBattle } from '@/side/rerizerurid/LiveBattle';

/** The marble battle as a hub game: no revives and no reward, but it can be started over. */
export class ZhiBoGame extends withParts(LiveBattle, { resetGameBtn: Node }) {
  readonly mgr = new MiNiGameMgr(BundleNames.Sub3);
  readonly tables = {
    chain: Excel.zhibodragoninfo(1)!,
    bullets: Excel.zhibodragonbullet_all,
    tiles: Excel.zhibodragonjichuvalue_all,
  };
  readonly reloadSeconds = 0.7;

  override start(): void {
    super.start();
    ADMgr.addVideoNode(this.resetGameBtn, REPLAY_VIDEO);
  }

  claimDeath(): boolean {
    return true;
  }

  /** The restart button's handler. The battle waits for the video, and goes on if the player backs out. */
  async resetGame(): Promise<void> {
    if (this.mgr.isHalted) return;
    let isWaiting = true;
    this.setPaused(true);
    await ADMgr.showRewardedVideo(REPLAY_VIDEO, () => {
      if (!isWaiting || !this.isValid) return false;
      EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
      return true;
    });
    isWaiting = false;
    this.setPaused(false);
  }

  protected onArrival(): void {
    this.finish(false, BITTEN);
  }
}
