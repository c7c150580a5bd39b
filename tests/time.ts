/* Tests wait in game time, so a slow machine only makes them take longer. */
import { vi } from 'vitest';
import { step, UPDATE } from '@/engine';

const updatesIn = (seconds: number) => Math.round(seconds / UPDATE);

export async function steps(count: number): Promise<void> {
  for (let i = 0; i < count; i++) await step();
}

export const wait = (seconds: number): Promise<void> => steps(updatesIn(seconds));

/** Runs the game until the condition holds, for at most `seconds`. Resolves to the seconds elapsed. */
export async function until(holds: () => unknown, seconds = 120): Promise<number> {
  for (let i = 0; i < updatesIn(seconds); i++) {
    if (holds()) return i * UPDATE;
    await step();
    // Bundle code loads in real time, so game time must wait for it.
    if (i % updatesIn(1) === 0) await vi.dynamicImportSettled();
  }
  throw new Error(`Still not after ${seconds} s: ${holds}`);
}
