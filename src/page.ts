import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { fault, faults, http } from '@/engine';

const REACHABILITY_TIMEOUT_MS = 8000;

/** The splash screen of `index.html`, shown until the game can render. */
interface Splash {
  hide(): void;
  /** Shows a loading or graphics error with a retry button. */
  fail(reason?: 'network' | 'graphics'): void;
}

declare global {
  const splash: Splash;
}

/** Connects the game to the page that it runs in. */
export function connectPage(): void {
  faults.sink = (message, error) => LogMgr.error(message, error);
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault();
    fault(event.reason, 'A promise');
  });
  ports.restart = () => location.reload();
  // Reload only if the server is reachable, or the player would end up on the browser's error page.
  ports.refetch = async () => {
    const headers = { 'Cache-Control': 'no-cache' };
    const { ok } = await http.send({ url: location.href, headers, timeout: REACHABILITY_TIMEOUT_MS });
    if (ok) location.reload();
  };
  ports.launched = () => splash.hide();
  // Another window has taken over the save. Restart when the player returns to this one, to load the latest
  // save.
  ports.savesTaken = () => {
    for (const type of ['focus', 'pointerdown'])
      addEventListener(type, ports.restart!, { capture: true, once: true });
  };
}
