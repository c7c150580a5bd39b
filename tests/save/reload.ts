import { expect } from 'vitest';
import { settle } from '@/engine';
import { recordsInMemory, recordsInStorage } from '../../tools/savedRecords';

/**
 * Asserts that a restart would load what `PlayerDataMgr` and `HallMgr` hold in memory, which catches a change
 * that nobody saved.
 */
export async function expectSaveEqualsMemory(): Promise<void> {
  await settle();
  const inMemory = recordsInMemory();
  for (const [key, reloaded] of Object.entries(recordsInStorage()))
    expect(reloaded, `the reloaded "${key}"`).toEqual(inMemory[key]);
}
