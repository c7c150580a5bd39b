import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { fault, faults, http } from '@/engine';

/** Milliseconds. */
const PATIENCE = 8000;

/** What `index.html` shows until the game can show something itself. */
interface Splash {
  hide(): void;
  /** Says that the game can't be loaded, or can't be drawn, and offers to try again. */
  fail(why?: 'network' | 'graphics'): void;
}

declare global {
  const splash: Splash;
}

/** What the game asks of the page that it runs in. */
export function servePage(): void {
  faults.sink = (message, error) => LogMgr.error(message, error);
  addEventListener('unhandledrejection', (event) => {
    event.preventDefault();
    fault(event.reason, 'A promise');
  });
  ports.restart = () => location.reload();
  // Without a network, a reload would leave the player with the browser's own error page.
  ports.refetch = async () => {
    const headers = { 'Cache-Control': 'no-cache' };
    const { ok } = await http.send({ url: location.href, headers, timeout: PATIENCE });
    if (ok) location.reload();
  };
  ports.launched = () => splash.hide();
  // The window that the player turns to goes on with what the other one has saved.
  ports.savesTaken = () => {
    for (const turn of ['focus', 'pointerdown'])
      addEventListener(turn, ports.restart!, { capture: true, once: true });
  };
}
