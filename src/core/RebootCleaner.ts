import { fault } from '@/engine';

const callbacks = new Map<string, () => void>();

/** What must be cleared away when the game begins anew within one run. */
export const RebootCleaner = {
  /** A name that is known keeps its place in the order. */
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
