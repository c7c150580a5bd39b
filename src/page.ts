import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { fault, faults, fileHost, platform, storage } from '@/engine';
import { catchBack } from './back';

/** Connects the game to the page that it runs in. */
export function connectPage(): void {
  faults.sink = (message, error) => LogMgr.error(message, error);
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault();
    fault(event.reason, 'A promise');
  });
  fileHost.isScriptStuck = (waited) => release.isScriptStuck(waited);
  ports.restart = () => location.reload();
  ports.refetch = async (isSafe) => void (await release.reload(isSafe));
  ports.needsRefetch = async ({ isScriptLost = false, isAsked = false } = {}) => {
    // Where storage is blocked, a reload loses all progress.
    if (!isAsked && (storage.isBlocked || release.hasJustReloaded)) return false;
    return (await release.isReplaced()) || (isScriptLost && release.refetchScripts());
  };
  ports.launched = () => splash.hide();
  // Another window has taken over the save. Restart when the player returns to this one, to load the latest
  // save.
  ports.savesTaken = () => {
    for (const type of ['focus', 'pointerdown'])
      addEventListener(type, ports.restart!, { capture: true, once: true });
  };
  if (platform.isBrowser) connectBrowser();
}

/** Apps and mini-game hosts have a storage and a "back" of their own. */
function connectBrowser(): void {
  catchBack();
  ports.protectSaves = () => {
    // Ask once: Firefox shows the question each time.
    ports.protectSaves = () => {};
    // Missing on an insecure site.
    navigator.storage?.persist().catch((error: unknown) => LogMgr.info('Saves are not protected:', error));
  };
}
