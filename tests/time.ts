/* Tests wait in the game's time: a slow machine changes nothing but how long they take. */
import { vi } from 'vitest';
import { step, UPDATE } from '@/engine';

const updatesIn = (seconds: number) => Math.round(seconds / UPDATE);

export async function steps(count: number): Promise<void> {
  for (let i = 0; i < count; i++) await step();
}

export const wait = (seconds: number): Promise<void> => steps(updatesIn(seconds));

/** Plays until it holds, for so many seconds at most. Answers the seconds that it took. */
export async function until(holds: () => unknown, seconds = 120): Promise<number> {
  for (let i = 0; i < updatesIn(seconds); i++) {
    if (holds()) return i * UPDATE;
    await step();
    // A bundle's code arrives in the machine's time, which the game's must not outrun.
    if (i % updatesIn(1) === 0) await vi.dynamicImportSettled();
  }
  throw new Error(`Still not after ${seconds} s: ${holds}`);
}
