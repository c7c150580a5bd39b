import { clock, hostEvents } from '@/engine';
import { FeedSceneId } from '@/core/Const_Common';
import { GameConfig } from '@/core/GameConfig';
import { getI18NText } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { NO_FEED, PlatformMgr, type FeedFeatures, type FeedLaunch } from '../PlatformMgr';
import { SDKMgr } from '../SDKMgr';
import type { MiniGameApi } from './MiniGameApi';

const { 离线收益场景: OFFLINE_EARNINGS, 体力恢复场景: STAMINA, 重要事件掉落: LEVEL_CHEST } = FeedSceneId;
/** Every launch scene of the feed contains these digits. */
const FEED_LAUNCH = '3041';
const READY_REPORT_DELAY_MS = 1000;
/** The load time that the host expects in a scene report. */
const REPORTED_COST_MS = 350;

interface Feed {
  readonly scene: FeedSceneId;
  /** One whole cell of the table "subscribe" per row; the host gets them unsplit. */
  readonly contentIDs: string[];
  /** Minutes until the content is ready. */
  readonly interTime: number;
  readonly extra: string;
}

/** A build without an app id has no feeds. */
function findFeed(scene: FeedSceneId, extra: string | null): Feed | null {
  const appId = GameConfig.appConfig?.AppID;
  const rows = [...Excel.subscribe_all.values()].filter(
    (row) =>
      appId && row.appId === appId && row.sceneIDs === scene && (extra === null || row.extra === extra),
  );
  if (rows.length === 0) return null;
  return {
    scene,
    contentIDs: rows.map((row) => row.contentIDs),
    interTime: rows[0].interTime,
    extra: extra ?? '',
  };
}

/**
 * Tells the platform that the current content is used up, and then when the next will be ready. If the player leaves
 * at once, the platform must know before it can call them back.
 */
function reportFeedSubscribeServer({ scene, contentIDs: content_ids, interTime, extra }: Feed): void {
  SDKMgr.feedGameComplete({ scene, content_ids });
  const reportReady = () => {
    delay.cancel();
    hostEvents.off('hide', reportReady);
    const ready_time = Math.floor(clock.now() / 1000) + 60 * interTime;
    SDKMgr.feedGameSubscriptions({ scene, content_ids, ready_time, extra });
  };
  const delay = clock.after(READY_REPORT_DELAY_MS, reportReady);
  hostEvents.on('hide', reportReady);
}

function requestFeedSubscribe(
  mg: MiniGameApi,
  feed: Feed | null,
  silent: boolean,
  onOk?: () => void,
  onFail?: () => void,
): void {
  if (!feed || !PlatformMgr.isDyGame()) return;
  const { scene, contentIDs } = feed;
  const subscribed = () => {
    reportFeedSubscribeServer(feed);
    if (silent) return;
    ports.toast('订阅成功！');
    onOk?.();
  };
  const refused = (reason: string) => {
    LogMgr.info('SDKManager requestFeedSubscribe fail', scene, reason);
    if (!silent) ports.toast(() => getI18NText('订阅失败！') + reason);
  };
  const ask = () =>
    mg.requestFeedSubscribe?.({
      scene,
      contentIDs,
      type: 'play',
      success: ({ success }) => (success ? subscribed() : refused('')),
      fail: ({ errMsg }) => refused(errMsg),
    });
  mg.checkFeedSubscribeStatus?.({
    scene,
    type: 'play',
    allScene: false,
    success: ({ status }) => (status ? subscribed() : ask()),
    fail({ errMsg }) {
      refused(errMsg);
      if (!silent) onFail?.();
    },
  });
}

/** Resolves to whether the player subscribes to the level-chest feed, or undefined if the host can't say. */
export const isFeedSubscribed = (mg: MiniGameApi): Promise<boolean | undefined> =>
  new Promise((resolve) => {
    if (!mg.checkFeedSubscribeStatus) return resolve(undefined);
    mg.checkFeedSubscribeStatus({
      scene: LEVEL_CHEST,
      type: 'play',
      success: ({ status }) => resolve(status === true),
      fail({ errMsg }) {
        LogMgr.info('feed直玩订阅结果', errMsg);
        resolve(undefined);
      },
    });
  });

export function feedFeatures(mg: MiniGameApi): FeedFeatures {
  const launchOptions = () => (PlatformMgr.isDyGame() && mg.getLaunchOptionsSync()) || {};
  return {
    HaveFeedGame: () => findFeed(LEVEL_CHEST, null) !== null,
    gameBoxFeedGame: (silent = false, onOk, onFail) =>
      requestFeedSubscribe(mg, findFeed(LEVEL_CHEST, null), silent, onOk, onFail),
    SendFeedGame: (scene, extra, onOk, onFail) =>
      requestFeedSubscribe(mg, findFeed(scene, extra), false, onOk, onFail),

    reportFeedSubscribe(sceneId) {
      if (launchOptions().query?.feed_game_scene) mg.reportScene?.({ sceneId, costTime: REPORTED_COST_MS });
    },

    GetFeedSceneId(): FeedLaunch {
      const { scene, query } = launchOptions();
      if (!String(scene).includes(FEED_LAUNCH)) return { sceneId: NO_FEED, typeName: '' };
      if (query?.feed_game_scene === OFFLINE_EARNINGS)
        return { sceneId: OFFLINE_EARNINGS, typeName: String(query.feed_game_extra ?? '') };
      return { sceneId: query?.feed_game_scene === STAMINA ? STAMINA : LEVEL_CHEST, typeName: '' };
    },
  };
}
