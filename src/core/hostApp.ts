import { clock, platform, point, view, type Point } from '@/engine';
import { getI18NText } from './LocalizationManager';
import { LogMgr } from './LogMgr';
import { ports } from './ports';

type Answer = (done: boolean) => void;

/** Back from the host's chats sooner than that, in milliseconds, the player has shared nothing. */
const SHARING = 2000;
/** After so many tries he is believed. */
const DOUBTS = 2;

let failcount = 0;

function unsupported(answer: Answer): void {
  answer(false);
  ports.toast('平台暂不支持');
}

/** What the game asks of an app that hosts it. Reached through `CommonUtils`. */
export const hostApp = {
  /** Prices are shown in the host's own currency there. */
  getIsIos: (): boolean => platform.isMiniGame && platform.os === 'iOS',

  /** Direction 1: from the world's units to those of the host's screen; any other: back. No axis is turned. */
  coordinate(at: Point, direction: number): Point {
    const screen = ports.miniGameHost?.getSystemInfoSync();
    const across = view.width / (screen?.screenWidth ?? view.pageWidth);
    const down = view.height / (screen?.screenHeight ?? view.pageHeight);
    return direction === 1 ? point(at.x / across, at.y / down) : point(at.x * across, at.y * down);
  },

  /** Asks for a shortcut on the phone's desktop. `suffix` names the reward. */
  addToZM(answer: Answer, suffix = ''): void {
    const host = ports.miniGameHost;
    if (!host?.addShortcut || host.name === 'wx') return unsupported(answer);
    host.addShortcut({
      success() {
        LogMgr.debug('添加成功');
        answer(true);
        ports.toast(() => getI18NText('添加桌面成功') + getI18NText(suffix, false));
      },
      fail() {
        answer(false);
        ports.toast('添加桌面失败');
        LogMgr.debug('添加失败');
      },
    });
  },

  /** Answers whether that shortcut exists. */
  checkShortcut(answer: Answer): void {
    const host = ports.miniGameHost;
    if (!host?.checkShortcut || host.name !== 'tt') return unsupported(answer);
    host.checkShortcut({
      success(result) {
        LogMgr.debug('检查快捷方式', result);
        answer(result.status.exist);
      },
      fail({ errMsg }) {
        answer(false);
        LogMgr.debug('检查快捷方式失败', errMsg);
      },
    });
  },

  /** Where there is nothing to share with, it counts as done. */
  onshare(answer: Answer): void {
    const host = ports.miniGameHost;
    if (host?.name === 'tt') host.shareAppMessage({ success: () => answer(true) });
    else if (host?.name === 'wx') hostApp.wxshare(answer);
    else answer(true);
  },

  /** This host tells nothing of a share: it is judged by how long the player was away. */
  wxshare(answer?: Answer): void {
    const host = ports.miniGameHost;
    if (host?.name !== 'wx') return;
    const left = clock.now();
    const back = () => {
      host.offShow(back);
      if (!answer) return;
      const believed = failcount >= DOUBTS;
      const done = believed || clock.now() - left > SHARING;
      if (believed) failcount = 0;
      else if (!done) failcount++;
      ports.toast(done ? '分享成功' : '分享失败,请重新分享');
      answer(done);
    };
    host.onShow(back);
    host.shareAppMessage({ title: 'Vessiron', imageUrl: '', imageUrlId: host.shareImageId });
  },
};
