import { clock } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { RechargeEvent, TdanalyticsEvent } from './events';

/** The file "config/Tdanalytics.json". Show and hide events are tracked unless they are switched off. */
export interface AnalyticsParams {
  readonly appId?: string;
  readonly serverUrl?: string;
  readonly appShow?: boolean;
  readonly appHide?: boolean;
}

/** The vendor's client, which a host provides as the global `analyticsClient`. */
export interface AnalyticsClient {
  init(config: {
    appId?: string;
    serverUrl?: string;
    autoTrack: { appShow: boolean; appHide: boolean };
  }): void;
  login(accountId: string): void;
  userSet(properties: object): void;
  userSetOnce(properties: object): void;
  setSuperProperties(properties: object): void;
  track(name: string, properties: object): void;
}

/** Rewarded videos watched in all battles so far. */
function totalVideos(): number {
  const counts = Object.values(HallMgr.hallData.gameVideoCount).flatMap((level) =>
    Object.values(level ?? {}),
  );
  return counts.reduce<number>((sum, count) => sum + (count ?? 0), 0);
}

/** Passes the calls of `TdanalyticsMgr` to the vendor's client, adding what the save knows about the player. */
export class AnalyticsService {
  constructor(private readonly client: AnalyticsClient) {}

  init({ appId, serverUrl, appShow = true, appHide = true }: AnalyticsParams): void {
    this.client.init({ appId, serverUrl, autoTrack: { appShow, appHide } });
    LogMgr.debug('[TdanalyticsManager] init engine', { serverUrl, appShow, appHide });
  }

  login(accountId: string): void {
    this.client.login(accountId);
  }

  userSet(properties: object): void {
    this.client.userSet(properties);
  }

  register(fenZuId: number): void {
    this.client.userSetOnce({ user_register_time: new Date(clock.now()), fenZuId });
  }

  track(name: TdanalyticsEvent, properties: object): void {
    this.client.setSuperProperties({ total_ipu: totalVideos() });
    this.client.track(name, properties);
  }

  trackRecharge(name: RechargeEvent, order_id: string, pay_amount: number, merchandiseId: string): void {
    this.track(name, {
      order_id,
      pay_amount,
      merchandiseId,
      current_stage_id: HallMgr.getMaxLevel()?.levelId ?? 0,
      total_revenue: PlayerDataMgr.getTotalRevenue(),
      total_login_day: HallMgr.hallData.totalLoginDay,
    });
  }
}
