/*
 * Launches ultimates at a stand and checks when they strike, whom they reach, how they end and
 * what an interruption leaves behind. `blowsOf` turns a flight from the report into strikes timed
 * from its launch, which the tests compare with the expected times. The replay tests first record
 * an undisturbed flight, then cut later ones at several points and measure the next full flight
 * against it.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { step, view } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import type { Segment } from '@/battle/contracts';
import { Logic_Game } from '@/battle/Logic_Game';
import { watchPools } from './pools';
import type { Report } from './report';
import { Stand } from './stand';

/**
 * As a radius it excludes no segment, however far away.
 */
const ALL = Infinity;
/**
 * `every(0.5, 4, 1.4)` gives 1.4, 1.9, 2.4 and 2.9. Without `from`, the first time equals the gap.
 */
const every = (gap: number, count: number, from = gap) =>
  Array.from({ length: count }, (_, i) => from + i * gap);

/** The segments hit by each strike of a flight, with the seconds since its launch. */
function blowsOf({ flights }: Report, flight = 0): [number, Segment[]][] {
  const { from, blows } = flights[flight];
  // Blows with exactly the same time form one strike. A set keeps insertion order, so the strikes
  // stay in the order recorded.
  const times = [...new Set(blows.map(({ at }) => at))];
  // A segment hit twice at the same time stays in the list twice; the tornado test relies on that.
  return times.map((time) => [time - from, blows.filter(({ at }) => at === time).map((one) => one.segment)]);
}

/**
 * Matchers inside an array let `toEqual` check the number of strikes too, with a tolerance of 0.05
 * s for each.
 */
const near = (times: readonly number[]) => times.map((time) => expect.closeTo(time, 1));

afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * Times count from the launch, `y` shifts the centre up from the middle of the view, and `reach`
 * is the radius of the first strike. `last` is given where the final strike has another radius, as
 * with the storm's 800 after 500.
 */
const ULTIMATES = [
  { name: 'plaster', id: 37, times: [1.5, 2.5, 2.9, 3.13], reach: ALL },
  { name: 'spurs', id: 42, y: 200, times: [0.2, 0.9, 1.6], reach: 375 },
  { name: 'thunder', id: 43, times: [0.65, 1.25, 1.85], reach: ALL },
  { name: 'storm', id: 44, times: [...every(0.5, 4, 1.4), 3.26], reach: 500, last: 800 },
  { name: 'tablets', id: 45, y: 200, times: every(0.2, 10), reach: 400 },
  { name: 'seal', id: 46, times: [...every(0.4, 10, 1.4), 5.5], reach: ALL },
  { name: 'hairs', id: 47, times: [0.5, 0.95, 1.4], reach: ALL },
  { name: 'flood', id: 48, times: every(0.2, 16), reach: ALL },
  { name: 'swatter', id: 52, times: [0.4, 0.86, 1.56, 2.26], reach: 300 },
];

describe('an ultimate', () => {
  test.each(ULTIMATES)(
    'strikes on time, within its range, and ends: $name',
    async ({ id, y = 0, times, reach, last = reach }) => {
      const stand = await Stand.open({ weapon: 1 });
      const { report } = stand;
      const bullet = await stand.fire(id);
      // Longer than the latest strike in the table, at 5.5 s, so an extra one soon after it would
      // be noticed.
      await stand.run(7);
      const blows = blowsOf(report);
      expect(blows.map(([time]) => time)).toEqual(near(times));
      const keys = (segments: Segment[]) => segments.map(({ key }) => key);
      const within = (radius: number) =>
        keys(Logic_Game.getScopeFenDuan({ x: view.width / 2, y: view.height / 2 + y }, radius));
      expect(keys(blows[0][1])).toEqual(within(reach));
      expect(keys(blows.at(-1)![1])).toEqual(within(last));
      expect(bullet.isclean).toBe(true);
    },
  );

  test.each([...ULTIMATES, { name: 'tornados', id: 50 }])(
    'stops hitting when interrupted, and replays in full: $name',
    async ({ id }) => {
      const stand = await Stand.open({ weapon: 1 });
      const { report } = stand;
      const out = watchPools();
      await stand.fire(id);
      await stand.run(7);
      const whole = report.flights[0];
      // Cuts early, halfway and late: a flight of 3 s is interrupted at 0.3, 1.5 and 2.7 s.
      for (const share of [0.1, 0.5, 0.9]) {
        const cut = await stand.fire(id);
        await stand.run(whole.seconds * share);
        cut.isCleanBullet();
        const blows = report.blows.length;
        await stand.run(1);
        expect(report.blows).toHaveLength(blows);
        expect([...out]).toEqual([]);

        // The same object must be handed out again, so anything the interruption left in it would
        // affect this replay.
        expect(await stand.fire(id)).toBe(cut);
        await stand.run(7);
        const again = report.flights.at(-1)!;
        expect(again.seconds).toBeCloseTo(whole.seconds, 1);
        // The storm keeps the previous one's timing, which can add one strike.
        const more = blowsOf(report, report.flights.length - 1).length - blowsOf(report).length;
        expect(more).toBeOneOf(id === 44 ? [0, 1] : [0]);
      }
    },
  );
});

test('tornados rush in, spin and leave in 111 updates, and each hits what it touches', async () => {
  const stand = await Stand.open({ weapon: 1 });
  const { range, report } = stand;
  const bullet = await stand.fire(50);
  const radii: number[] = [];
  const [first] = bullet.node.children;
  await range.arena.run(999, () => {
    report.look();
    radii.push(Math.round(Math.hypot(first.x, first.y)));
    return bullet.isclean;
  });
  // The extra sample is the starting position, so an index in `radii` equals the number of updates
  // done.
  expect(radii).toHaveLength(1 + 111);
  expect([0, 22, 23, 24, 59, 60, 84].map((update) => radii[update])).toEqual([
    600, 160, 150, 100, 100, 120, 600,
  ]);
  const [[time, struck]] = blowsOf(report);
  expect(time).toBeCloseTo(0.5, 1);
  // More hits than distinct segments means that several tornados struck the same segment at the
  // same time.
  expect(struck.length).toBeGreaterThan(new Set(struck).size);
});

test("the seal lasts longer and hits faster with the tower's perks", async () => {
  const stand = await Stand.open({ weapon: 4, perks: [40, 41] });
  const { report } = stand;
  await stand.fire(46);
  await stand.run(12);
  const times = blowsOf(report).map(([time]) => time);
  // The 29 regular strikes run from 1.3 to 1.3 + 28 × 0.3 = 9.7 s, before the final one at 10.5 s.
  // Without perks there are ten, ending at 5 s.
  expect(times).toEqual(near([...every(0.3, 29, 1.3), 10.5]));
});

test('an interrupted seal stops its sound', async () => {
  // Reports a made-up sound id at once, and 7 for this one effect alone, so that stopping it can
  // be told from stopping others.
  vi.spyOn(AudioMgr, 'playEffect').mockImplementation((name, _loop, _bundle, onStarted) =>
    onStarted?.(name === 'atk_fz' ? 7 : 1),
  );
  const stopped = vi.spyOn(AudioMgr, 'stopEffect');
  const stand = await Stand.open({ weapon: 1 });
  const seal = await stand.fire(46);
  await stand.run(3);
  // Makes sure that the later stop results from the interruption, as the seal is still striking at
  // 3 s.
  expect(stopped).not.toHaveBeenCalledWith(7);
  seal.isCleanBullet();
  await step();
  expect(stopped).toHaveBeenCalledWith(7);
});
