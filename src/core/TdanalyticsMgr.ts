/*
 * Forwards player, battle, ad, reward and order events to an optional analytics client held in
 * `service`. Most events pass through `track`, which writes a debug line and then calls the
 * client; the user and order calls go to the client directly and leave no debug line here. The
 * stage methods also notify `GameStatistics`, whether or not a client is set. Without a client the
 * other calls do nothing more, and nothing is queued, so `service` has to be assigned before
 * `init` and before the first event that must arrive.
 */
import { LogMgr } from '@/core/LogMgr';
import type { AnalyticsParams, AnalyticsService } from '@/platform/analytics/AnalyticsService';
import type { AdEvent, GameProgress, Stage, TdanalyticsEvent } from '@/platform/analytics/events';
import { GameStatistics } from './GameStatistics';

/**
 * Required where a stage ends: success, failure and quitting. Start and restart take a plain
 * `Stage`, so the compiler doesn't ask them for `stage_ipu`.
 */
type StageEnd = Stage & { stage_ipu: number };

/** Events for the external analytics service. The battle events also go to the app SDK, service or not. */
class Tdanalytics {
  /** Null unless `GameConfig.isTdanalytics` is on and the host supplies a client. */
  service: AnalyticsService | null = null;

  init(params: AnalyticsParams): void {
    if (this.service) this.service.init(params);
    else LogMgr.debug('[TdanalyticsManager] init engine disabled');
  }

  /**
   * Logs before the null check, so events can be followed in the debug output even when no client
   * is set.
   */
  track(name: TdanalyticsEvent, properties: object = {}): void {
    LogMgr.debug('[TdanalyticsManager] track', name, properties);
    this.service?.track(name, properties);
  }

  // --- the user

  readonly login = (accountId: string) => this.service?.login(accountId);
  readonly userSet = (username: string) => this.service?.userSet({ username });
  /**
   * The key becomes the property's name: ('level', 3) sends { level: 3 }.
   */
  readonly userSet_Other = (key: string, value: unknown) => this.service?.userSet({ [key]: value });
  readonly userSet_UserGroup = (user_group: number) => this.service?.userSet({ user_group });
  readonly userSetOnce_RegisterTime = (groupId: number) => this.service?.register(groupId);
  readonly trackRegistEvent = () => this.track('user_register');
  readonly track_guideStep = (guide_step: string) => this.track('newer_guide', { guide_step });

  // --- battles

  readonly track_GameProgress = (progress: GameProgress) => this.track('GameProgress', progress);

  track_stage_start(stage: Stage & { is_first: boolean }): void {
    this.track('stage_start', stage);
    GameStatistics.game_start();
  }

  /**
   * The only stage result that also calls `goEvaluate`, after the completion has been reported.
   */
  track_stage_suc(stage: StageEnd & { is_first: boolean }): void {
    this.track('stage_suc', stage);
    GameStatistics.game_complete();
    GameStatistics.goEvaluate();
  }

  track_stage_fail(stage: StageEnd & { is_first: boolean; gameprogress: number }): void {
    this.track('stage_fail', stage);
    GameStatistics.game_fail();
  }

  track_stage_quit(stage: StageEnd & { gameprogress: number }): void {
    this.track('stage_quit', stage);
    GameStatistics.game_quit();
  }

  /** The battle continues after a revive. */
  track_stage_restart(stage: Stage & { gameprogress: number }): void {
    this.track('stage_restart', stage);
    GameStatistics.game_revive();
  }

  // --- rewarded videos

  readonly track_ad_scene_click = (ad: AdEvent) => this.track('ad_scene_click', ad);
  /**
   * An arrow field like its neighbours, so it keeps its `this` when passed as a bare callback; the
   * `track_stage_*` methods need to be called on the object.
   */
  readonly track_ad_show = (ad: AdEvent) => this.track('ad_show', ad);
  readonly track_ad_finish = (ad: AdEvent) => this.track('ad_finish', ad);
  readonly track_ad_skip = (ad: AdEvent) => this.track('ad_skip', ad);
  readonly track_ad_load_fail = (error_code: number, error_msg: string) =>
    this.track('ad_load_fail', { error_code, error_msg });

  // --- daily rewards

  readonly track_sign_panel = () => this.track('sign_panel');
  readonly track_get_sign_reward = (sign_times: number, is_reward: boolean) =>
    this.track('get_sign_reward', { sign_times, is_reward });
  readonly track_adddesk_panel = () => this.track('adddesk_panel');
  readonly track_get_adddesk_reward = () => this.track('get_adddesk_reward');
  readonly track_subscribe = () => this.track('subscribe');

  // --- orders through the game server

  readonly track_recharge = (amount: number, merchandiseId: string) =>
    this.service?.trackRecharge('recharge', '', amount, merchandiseId);
  /**
   * Shares `trackRecharge` with the other two order events; the first argument tells them apart.
   */
  readonly track_rechargeSuccess = (orderId: string, amount: number, merchandiseId: string) =>
    this.service?.trackRecharge('recharge_success', orderId, amount, merchandiseId);
  readonly track_rechargeFail = (orderId: string, amount: number, merchandiseId: string) =>
    this.service?.trackRecharge('recharge_fail', orderId, amount, merchandiseId);
}

export const TdanalyticsMgr = new Tdanalytics();
