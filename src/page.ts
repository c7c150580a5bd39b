import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { fault, faults } from '@/engine';

/** Connects the game to the page that it runs in. */
export function connectPage(): void {
  faults.sink = (message, error) => LogMgr.error(message, error);
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault();
    fault(event.reason, 'A promise');
  });
  ports.restart = () => location.reload();
  ports.refetch = async () => void (await release.reload());
  // Whatever needs another reload so soon after the last one can't be mended by it.
  ports.refetchScripts = async () => (await release.refetchScripts()) && !release.hasJustReloaded;
  ports.isReplaced = async () => !release.hasJustReloaded && (await release.isReplaced());
  ports.launched = () => splash.hide();
  // Another window has taken over the save. Restart when the player returns to this one, to load the latest
  // save.
  ports.savesTaken = () => {
    for (const type of ['focus', 'pointerdown'])
      addEventListener(type, ports.restart!, { capture: true, once: true });
  };
}
