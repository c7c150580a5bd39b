/*
 * Times weapon 1 against a chain without perks and with four, comparing the two results; the
 * engine's fault counter must stay at zero throughout.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { faults } from '@/engine';
import { Range } from './range';

beforeEach(() => {
  faults.count = 0;
});
afterEach(() => expect(faults.count).toBe(0));

test('pills alone kill a chain, and much sooner with perks', async () => {
  const plain = await (await Range.open({ weapon: 1 })).fight();
  const strong = await (await Range.open({ weapon: 1, perks: [1, 4, 8, 10] })).fight();
  expect(plain).toBeLessThan(200);
  expect(strong).toBeLessThan(plain / 2);
});
