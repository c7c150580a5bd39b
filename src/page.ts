import { ports } from '@/core/ports';

/** What the game asks of the page that it runs in. */
export function servePage(): void {
  ports.restart = () => location.reload();
  // The window that the player turns to goes on with what the other one has saved.
  ports.savesTaken = () => {
    for (const turn of ['focus', 'pointerdown'])
      addEventListener(turn, ports.restart!, { capture: true, once: true });
  };
}
