/*
 * Builds a single port object out of two sources: `mg`, which every host shares, and the host's
 * own global object. The required calls forward to `mg` when they are invoked. The optional ones
 * are bound once, so they keep their receiver, and a method that is absent stays undefined for
 * callers to test.
 */
import { view } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import type { MiniGameHost } from '@/core/ports/host';
import type { HostGlobals } from './MiniGameApi';

const HOST_NAMES = ['tt', 'bl', 'ks', 'wx'] as const;

/** Joins `mg` and the host's own object into the one port that the lower layers use. Null for an unknown host. */
export function hostPort(globals: HostGlobals): MiniGameHost | null {
  // The order decides: if both `tt` and `wx` exist, the name is `tt`.
  const name = HOST_NAMES.find((candidate) => globals[candidate]);
  if (!name) return null;
  const { mg } = globals;
  const host = globals[name]!;
  return {
    name,
    // Read on each access, so a config value set after the port was built is still seen.
    get shareImageId() {
      return GameGlobalVariable.config.shareImgUrl;
    },
    getSystemInfoSync: () =>
      mg.getSystemInfoSync() ?? { screenWidth: view.pageWidth, screenHeight: view.pageHeight },
    shareAppMessage: (options) => mg.shareAppMessage(options),
    onShow: (listener) => mg.onShow(listener),
    offShow: (listener) => mg.offShow(listener),
    getUpdateManager: mg.getUpdateManager?.bind(mg),
    showModal: mg.showModal?.bind(mg),
    triggerGC: mg.triggerGC?.bind(mg),
    createGameClubButton: mg.createGameClubButton?.bind(mg),
    openCustomerServiceConversation: mg.openCustomerServiceConversation?.bind(mg),
    addShortcut: host.addShortcut?.bind(host),
    checkShortcut: host.checkShortcut?.bind(host),
    reportEvent: host.reportEvent?.bind(host),
    onTouchEnd: host.onTouchEnd?.bind(host),
    offTouchEnd: host.offTouchEnd?.bind(host),
  };
}
