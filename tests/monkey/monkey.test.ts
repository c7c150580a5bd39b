/* A short round of the monkey. `npm run monkey` plays the long one. */
import { expect, test } from 'vitest';
import { NO_COVERAGE, type VisitPlan } from '../../tools/monkey/plan';
import { playRound } from '../../tools/monkey/round';
import saves from '../save/saves.json';
import { visit } from './visit';

const PLAN: VisitPlan = {
  seed: 1,
  touches: 200,
  devTools: true,
  endsInHall: true,
  from: 'veteran',
  coverage: NO_COVERAGE,
};

test('the game survives random touches, reloads, date changes, failed requests and a full disk', async () => {
  const { problems, coverage } = await playRound({ seed: 1, touches: 4000, touchesPerVisit: 400, visit });
  expect(problems).toEqual([]);
  expect(Object.keys(coverage.events)).toEqual(
    expect.arrayContaining(['date change', 'failed request', 'full disk', 'hidden page']),
  );
  expect(Object.keys(coverage.screens).length).toBeGreaterThan(20);
  expect(Object.values(coverage.modes).filter(Boolean).length).toBeGreaterThan(2);
});

test('the same plan gives the same visit', async () => {
  expect(await visit(PLAN)).toEqual(await visit(PLAN));
});

test('a save from before the hall existed leads into the hall', async () => {
  const { storage } = saves.find(({ save }) => save === 'before the hall existed')!;
  const from = { storage: storage as Record<string, string>, date: Date.UTC(2027, 0, 9), records: null };
  const { problem, coverage } = await visit({ ...PLAN, devTools: false, from });
  expect(problem).toBeNull();
  expect(Object.keys(coverage.screens).slice(0, 2)).toEqual(['UI_Entry', 'UI_Hall']);
});
