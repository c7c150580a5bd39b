import { clock, platform, point, view, type Point } from '@/engine';
import { getI18NText } from './LocalizationManager';
import { LogMgr } from './LogMgr';
import { ports } from './ports';

type Answer = (done: boolean) => void;

/** A player who returns from the host's chat within this many milliseconds hasn't shared anything. */
const MIN_SHARE_MS = 2000;
/** After this many failed attempts, the next one counts as a success. */
const MAX_FAILED_SHARES = 2;

let failcount = 0;

function unsupported(answer: Answer): void {
  answer(false);
  ports.toast('平台暂不支持');
}

/** Features of a mini-game host. Called through `CommonUtils`. */
export const hostApp = {
  /** On iOS hosts, prices are shown in the host's own currency. */
  getIsIos: (): boolean => platform.isMiniGame && platform.os === 'iOS',

  /**
   * Direction 1 converts world units to the host's screen units, and any other value converts back. Y isn't
   * flipped.
   */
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

  /** Reports whether the desktop shortcut exists. */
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

  /** Succeeds immediately on platforms without sharing. */
  onshare(answer: Answer): void {
    const host = ports.miniGameHost;
    if (host?.name === 'tt') host.shareAppMessage({ success: () => answer(true) });
    else if (host?.name === 'wx') hostApp.wxshare(answer);
    else answer(true);
  },

  /** This host doesn't report whether the player shared, so it is inferred from how long they were away. */
  wxshare(answer?: Answer): void {
    const host = ports.miniGameHost;
    if (host?.name !== 'wx') return;
    const left = clock.now();
    const back = () => {
      host.offShow(back);
      if (!answer) return;
      const believed = failcount >= MAX_FAILED_SHARES;
      const done = believed || clock.now() - left > MIN_SHARE_MS;
      if (believed) failcount = 0;
      else if (!done) failcount++;
      ports.toast(done ? '分享成功' : '分享失败,请重新分享');
      answer(done);
    };
    host.onShow(back);
    host.shareAppMessage({ title: 'Vessiron', imageUrl: '', imageUrlId: host.shareImageId });
  },
};
