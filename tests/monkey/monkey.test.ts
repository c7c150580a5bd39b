/* A short round of the monkey. `npm run monkey` plays the long one. */
import { expect, test } from 'vitest';
import { NO_COVERAGE, type VisitPlan } from '../../tools/monkey/plan';
import { playRound } from '../../tools/monkey/round';
import saves from '../save/saves.json';
import { visit } from './visit';

/**
 * The base plan; tests spread it and override what they need, so a change here reaches each of
 * them.
 */
const PLAN: VisitPlan = {
  seed: 1,
  touches: 200,
  devTools: true,
  endsInHall: true,
  from: 'veteran',
  coverage: NO_COVERAGE,
};

/** The battles go on until all of these have occurred. */
const BATTLE_EVENTS = [
  ...['win', 'defeat', 'quit', 'restart', 'mode 1', 'mode 2', 'coins'].map((what) => `battle ${what}`),
  ...['战斗复活', '词条换一批', '词条全都要', '结算双倍领取'].map((place) => `video ${place}`),
];
/**
 * Bounds the search, so an event that can't occur ends in a failed expectation instead of an
 * endless loop.
 */
const MAX_BATTLE_VISITS = 40;

test('the game survives random touches, reloads, date changes, failed requests and a full disk', async () => {
  const { problems, coverage } = await playRound({ seed: 1, touches: 3000, touchesPerVisit: 400, visit });
  expect(problems).toEqual([]);
  expect(Object.keys(coverage.events)).toEqual(
    expect.arrayContaining(['date change', 'failed request', 'full disk', 'hidden page']),
  );
  // A lower bound, not an exact count, because the screens reached depend on the random touches.
  expect(Object.keys(coverage.screens).length).toBeGreaterThan(20);
  expect(Object.values(coverage.modes).filter(Boolean).length).toBeGreaterThan(2);
});

test('battles of every kind survive the monkey, and every outcome pays what it should', async () => {
  const missed = new Set(BATTLE_EVENTS);
  // Stops at the first seed after which nothing is missing, so the number of visits varies.
  for (let seed = 1; missed.size > 0 && seed <= MAX_BATTLE_VISITS; seed++) {
    // Late chapters are too long to be won within a visit.
    const from = seed % 2 === 0 ? 'beginner' : 'veteran';
    const only = ['battle', 'dungeon 1'];
    const { problem, coverage } = await visit({ ...PLAN, seed, touches: 1000, devTools: false, from, only });
    // The message names the seed, with which the failing visit can be repeated.
    expect(problem, `seed ${seed}`).toBeNull();
    for (const event of Object.keys(coverage.events)) missed.delete(event);
  }
  // Comparing the list itself, not its size, makes a failure print the events that are missing.
  expect([...missed], 'situations that never occurred').toEqual([]);
});

test('the same plan gives the same visit', async () => {
  // Compares the whole reports. Any dependence on real time, unseeded randomness or state left by
  // the first visit would show as a difference.
  expect(await visit(PLAN)).toEqual(await visit(PLAN));
});

test('a save from before the hall existed leads into the hall', async () => {
  const { storage } = saves.find(({ save }) => save === 'before the hall existed')!;
  const from = { storage: storage as Record<string, string>, date: Date.UTC(2027, 0, 9), records: null };
  const { problem, coverage } = await visit({ ...PLAN, devTools: false, from });
  expect(problem).toBeNull();
  // Object keys keep the order of insertion, so these are the first two screens met, with none
  // between them.
  expect(Object.keys(coverage.screens).slice(0, 2)).toEqual(['UI_Entry', 'UI_Hall']);
});
