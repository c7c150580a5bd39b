/*
 * Checks the balance targets of tools/battle/README.md on a few battles. Any weapon change alters all later
 * random draws, so the limits are generous. If one is missed, measure with more seeds before tuning.
 */
import { expect, test } from 'vitest';
import type { BattleOptions } from '../../tools/battle/Fight';
import { playBattle, type Outcome } from '../../tools/battle/play';
import { median, tally } from '../../tools/battle/summary';

type Battle = Omit<BattleOptions, 'seed'>;

async function playAll(battles: readonly Battle[]): Promise<Outcome[]> {
  const outcomes: Outcome[] = [];
  for (const [i, battle] of battles.entries()) outcomes.push(await playBattle({ ...battle, seed: i + 1 }));
  return outcomes;
}

const times = (count: number, battle: Battle) => Array<Battle>(count).fill(battle);

test('the first battle is won in about three minutes, with early and steady choices', async () => {
  const outcomes = await playAll(times(5, { level: 1 }));
  const usual = (of: (one: Outcome) => number | null) => median(outcomes.map(of));
  expect(tally(outcomes).won).toBeGreaterThanOrEqual(4);
  expect(usual((one) => one.firstPerk)).toBeLessThanOrEqual(10);
  expect(usual((one) => one.firstWeapon)).toBeLessThanOrEqual(30);
  expect(usual((one) => one.seconds / one.choices)).toBeLessThanOrEqual(15);
  expect(usual((one) => one.seconds)).toBeLessThanOrEqual(210);
  // At half time the chain is neither dying at its entrance nor about to reach the player.
  expect(usual((one) => one.heads[8])).toBeGreaterThan(20);
  expect(usual((one) => one.heads[8])).toBeLessThan(75);
});

test('a slow newcomer who starts late and picks random cards usually wins too', async () => {
  const outcomes = await playAll(times(21, { level: 1, picks: 'random', hand: 0.5, late: 10 }));
  expect(tally(outcomes).won).toBeGreaterThanOrEqual(12);
});

test('level 10 is lost without upgrades', async () => {
  expect(tally(await playAll(times(3, { level: 10 }))).won).toBe(0);
});

test("with a level's recommended power, battles are close", async () => {
  // Covers both control modes, one to five chains, all difficulties, and early to late levels.
  const levels = [4, 5, 8, 10, 13, 19, 21, 30, 35, 47, 60, 72, 88, 99];
  const outcomes = await playAll(levels.map((level, i) => ({ level, difficulty: i % 3, grown: true })));
  const { won, lost, close, nearlyWon } = tally(outcomes);
  expect(won).toBeGreaterThanOrEqual(3);
  expect(lost).toBeGreaterThanOrEqual(2);
  expect(close).toBeGreaterThan(levels.length / 2);
  expect(nearlyWon).toBeGreaterThanOrEqual(Math.floor(lost / 2));
});
