import { clock, JsonAsset, platform } from '@/engine';
import { GameConfig, type AdConfig } from '@/core/GameConfig';
import { LogMgr } from '@/core/LogMgr';
import { ResLoader } from '@/core/ResLoader';

/** The game can do without the ad config, so don't wait long for it. */
const TIMEOUT_MS = 5000;

/** Loads the remote ad configuration, unless it is loaded already. The web release has none. */
export async function _getRemoteConfig(): Promise<void> {
  const base = GameConfig.appConfig?.RemoteUrl;
  if (GameConfig.adConfig || !base || platform.isBrowser) return;
  // The timestamp keeps caches from repeating a failure.
  const address = `${base.replace(/\/$/, '')}/ADConfig.json?${clock.now()}`;
  const asset = await ResLoader.loadRemote(address, { ext: '.json', timeout: TIMEOUT_MS });
  if (asset instanceof JsonAsset) GameConfig.adConfig = asset.json as AdConfig;
  LogMgr.debug('Load remote ADConfig:', GameConfig.adConfig);
}
