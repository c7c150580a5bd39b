/* The profile of the mini-game hosts, which provide the global `mg`. */
import { hostEvents } from '@/engine';
import { ports } from '@/core/ports';
import { ADMgr } from '@/platform/ADMgr';
import { feedFeatures, isFeedSubscribed } from '@/platform/mini-game/feedFeatures';
import { hostPort } from '@/platform/mini-game/hostPort';
import { launchFeatures } from '@/platform/mini-game/launchFeatures';
import { MiniGameAds } from '@/platform/mini-game/MiniGameAds';
import type { HostGlobals } from '@/platform/mini-game/MiniGameApi';
import { socialFeatures } from '@/platform/mini-game/socialFeatures';
import { StorageNet } from '@/platform/mini-game/storage-sdk/StorageNet';
import { VsNetMgr } from '@/platform/mini-game/VsNetMgr';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { SDKMgr } from '@/platform/SDKMgr';
import { installPlatformClient } from '@/platform/server/install';
import { describeAd, installAnalyticsService } from './analytics';

/**
 * Requires the global `mg`, whose methods are called unconditionally below. The other host globals
 * may be absent.
 */
export function install(): void {
  const globals = globalThis as unknown as HostGlobals;
  const { mg, wx, tt, ks, tb } = globals;
  // Later sources win: a launch feature replaces a social or feed feature of the same name.
  Object.assign(PlatformMgr, { mg }, feedFeatures(mg), socialFeatures(globals), launchFeatures(globals));
  installAnalyticsService();
  installPlatformClient();
  ports.miniGameHost = hostPort(globals);
  // Only where `tt` exists is this slot filled; elsewhere it keeps its previous value.
  if (tt) ports.feedSubscribed = () => isFeedSubscribed(mg);
  ADMgr.provider = new MiniGameAds(mg, describeAd);
  VsNetMgr.kit = SDKMgr;
  ports.hostAccount = {
    // Divides the settings between two modules: the client id goes to `VsNetMgr`, the storage
    // address to `StorageNet`.
    configure({ ClientID, StorageUrl }) {
      VsNetMgr.clientId = ClientID;
      StorageNet.BaseUrl = StorageUrl;
    },
    login: (analyticsConfig) => VsNetMgr.init(analyticsConfig),
    loadValues: () => VsNetMgr.getStorage(),
  };

  // The first host in this order that offers `request` is used: if both `wx` and `tt` do, it is
  // `wx`. If none does, `StorageNet.host` stays untouched.
  const requester = [wx, tt, ks, tb].find((host) => host?.request);
  if (requester) StorageNet.host = { request: (request) => requester.request!(request) };

  // Passes the host's own callbacks on as engine events, so that listeners needn't know `mg`.
  mg.onHide(() => hostEvents.emit('hide'));
  mg.onShow(() => hostEvents.emit('show'));
}
