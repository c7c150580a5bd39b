/*
 * Works out how the player entered the game and records it in flags on `PlatformMgr`. The host's
 * launch options are compared with fixed scene lists, at the start and, on some hosts, again on
 * later shows. The show listeners stay registered, so the start check is meant to run once.
 */
import { PlatformMgr, type LaunchFeatures } from '../PlatformMgr';
import type { HostGlobals, HostObject, LaunchOptions } from './MiniGameApi';

type Scenes = readonly LaunchOptions['scene'][];

/** The launch scenes that stand for each host's sidebar, and for Douyin's desktop shortcut. */
const DOUYIN_SIDEBAR: Scenes = ['021001', '021036', '021012', '101036', '101001'];
const DOUYIN_DESKTOP: Scenes = ['021020', '101020', '181020', '141020', '991020'];
const WECHAT_SIDEBAR: Scenes = [1104, 1001, 1089];
const BILIBILI_SIDEBAR: Scenes = ['021036'];

function noteSidebar(scenes: Scenes, options?: LaunchOptions): void {
  // Once true, the flag survives later launches from elsewhere. The comparison is strict, so the
  // number 1104 matches the WeChat list but the string "1104" would not. Missing options match
  // nothing.
  PlatformMgr.isSiderCall ||= scenes.includes(options?.scene);
}

/** Checks the host's launch options now and whenever the game is shown again. */
function watchLaunchScene(host: HostObject, scenes: Scenes): void {
  const check = () => noteSidebar(scenes, host.getLaunchOptionsSync?.());
  check();
  host.onShow(check);
}

export function launchFeatures({ mg, tt, wx, bl }: HostGlobals): LaunchFeatures {
  function douyinRevisit(): void {
    if (tt) {
      const options = mg.getLaunchOptionsSync();
      noteSidebar(DOUYIN_SIDEBAR, options);
      PlatformMgr.isTableCall ||= DOUYIN_DESKTOP.includes(options?.scene);
      // Later shows are judged by the launch source and location passed to the listener, not by a
      // scene.
      tt.onShow((shown) => {
        PlatformMgr.isSiderCall ||= shown?.launch_from === 'homepage' && shown.location === 'sidebar_card';
      });
    } else if (wx && PlatformMgr.isWxGame()) watchLaunchScene(wx, WECHAT_SIDEBAR);
    else if (bl?.getLaunchOptionsSync) {
      watchLaunchScene(bl, BILIBILI_SIDEBAR);
      bl.onShow((shown) => noteSidebar(BILIBILI_SIDEBAR, shown));
    }
  }

  return {
    StartCheckIsSiderCall() {
      if (PlatformMgr.isDyGame() || PlatformMgr.isWxGame() || bl) douyinRevisit();
      else if (PlatformMgr.isKsGame())
        mg.checkCommonUse({ success: ({ isCommonUse }) => (PlatformMgr.isSiderCall = isCommonUse === true) });
    },

    isVideoGame() {
      // A `guanka` of "12" stores 12 and returns true. Without one, `videoGameId` keeps its
      // earlier value.
      const level = PlatformMgr.isDyGame() && mg.getLaunchOptionsSync()?.query?.guanka;
      if (level) PlatformMgr.videoGameId = parseInt(String(level), 10);
      return Boolean(level);
    },
  };
}
