/*
 * Provides sharing, message subscriptions, event tracking and experiment groups on top of the host
 * API. Each call to the factory keeps its own count of refused shares, which lasts from one share
 * to the next. Subscriptions run in two stages: the host asks the player, then the accepted
 * templates are registered through `SDKMgr`.
 */
import { clock } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { getI18NText } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { User } from '@/core/User';
import { PlatformMgr, type SocialFeatures } from '../PlatformMgr';
import { SDKMgr } from '../SDKMgr';
import type { HostGlobals, ShareOptions } from './MiniGameApi';

const SHARE_TITLE = '在吗？这游戏不错，一起呀';
/** WeChat reports no outcome, so a share counts if the player was away for longer than this. */
const MIN_SHARE_MS = 2000;
/** After this many refused shares in a row, the next one counts regardless. */
const MAX_REFUSED_SHARES = 2;
/** The player has switched all subscribe messages off. */
const MESSAGES_OFF = 20004;

function registerTemplates(accepted: readonly string[]): void {
  for (const tpl_id of accepted) {
    SDKMgr.subscribe({
      tpl_id,
      success: () => LogMgr.info('SDKManager subscribe success', tpl_id),
      fail: (reply: unknown) => LogMgr.error('SDKManager subscribe fail', tpl_id, reply),
    });
  }
  ports.toast(accepted.length > 0 ? '订阅成功！' : '订阅失败！');
  // Sent once the player has accepted at least one template, without waiting for the registration
  // replies, which are only logged.
  if (accepted.length > 0) EventMgr.dispatchEvent(EVENT_TYPE.DingYueOk);
}

export function socialFeatures({ mg, tt }: HostGlobals): SocialFeatures {
  let refusedShares = 0;

  function judgeByTimeAway(options: ShareOptions): void {
    // If the game is shown again without having been hidden, the time away comes out as infinite
    // and the share counts.
    let hiddenAt = -Infinity;
    const onHide = () => {
      mg.offHide(onHide);
      hiddenAt = clock.now();
    };
    const onShow = () => {
      mg.offShow(onShow);
      // Two returns after 1500 ms each fail and raise the count to 2. The third then succeeds
      // however short it was, and the count returns to 0.
      const isShared = refusedShares >= MAX_REFUSED_SHARES || clock.now() - hiddenAt > MIN_SHARE_MS;
      refusedShares = isShared ? 0 : refusedShares + 1;
      if (isShared) options.success?.();
      else options.fail?.(undefined);
      ports.toast(isShared ? '分享成功' : '分享失败');
    };
    mg.onHide(onHide);
    mg.onShow(onShow);
  }

  return {
    setShareTemplate() {
      // Captured when the template is set, so the config must be filled in by then. The title is
      // translated anew at each share.
      const image = GameGlobalVariable.config.shareImgUrl;
      if (PlatformMgr.isWxGame()) {
        mg.showShareMenu({ menus: ['shareAppMessage', 'shareTimeline'] });
        mg.onShareAppMessage(() => ({ title: getI18NText(SHARE_TITLE), imageUrlId: image }));
      } else if (PlatformMgr.isDyGame()) {
        tt?.onShareAppMessage?.(() => ({
          templateId: image,
          title: getI18NText(SHARE_TITLE),
          success: () => LogMgr.info('分享面板调起成功，不代表分享成功'),
          fail: (error) => LogMgr.info('分享面板调起失败', error),
        }));
      }
    },

    share(options) {
      // The listeners must be in place before the share panel can hide the game, or the time of
      // leaving would be missed.
      if (PlatformMgr.isWxGame()) judgeByTimeAway(options);
      mg.shareAppMessage(options);
    },

    subscribeMessage(tmplIds) {
      if (!PlatformMgr.isWxGame() && !PlatformMgr.isDyGame()) return ports.toast('当前平台不支持订阅消息！');
      if (tmplIds.length === 0) return ports.toast('暂无订阅消息！');
      mg.requestSubscribeMessage({
        tmplIds,
        // The reply holds one answer per template id. If one of two ids says "accept", only that
        // one is registered; if none does, the failure toast appears.
        success: (result) => registerTemplates(tmplIds.filter((id) => result?.[id] === 'accept')),
        fail: ({ errcode }) =>
          ports.toast(
            errcode === MESSAGES_OFF
              ? '您已关闭订阅主开关。右上角-设置--订阅消息-接收通知打开'
              : '订阅出现了新问题',
          ),
      });
    },

    trackEvent(eventName, itemName) {
      if (!User.adFree) mg.uma?.trackEvent(eventName, { itemName });
    },

    // Gives 0 on other hosts, when the host lacks the API, and when the key has no value.
    getExpGroupId: (key) => (PlatformMgr.isWxGame() ? Number(mg.getExptInfoSync?.([key])[key] || 0) : 0),
  };
}
