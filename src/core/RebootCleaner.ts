import { fault } from '@/engine';

const callbacks = new Map<string, () => void>();

/**
 * Clean-up callbacks for a host that restarts the game without reloading the page. The web release reloads it
 * (`ports.restart`), so the game registers none.
 */
export const RebootCleaner = {
  /** Replacing a named callback keeps its position in the order. */
  setCallback(name: string, callback: () => void): void {
    callbacks.set(name, callback);
  },

  clean(): void {
    for (const [name, callback] of callbacks) {
      try {
        callback();
      } catch (error) {
        fault(error, `The clean-up "${name}"`);
      }
    }
  },
};
