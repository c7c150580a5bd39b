/*
 * Fires single weapons at a motionless chain and checks how their long-lived bullets move, hit,
 * linger and end. `open` prepares the range and the report; a test then either lets the weapon
 * shoot by itself through `run`, or launches one bullet with `sendBullet` and advances it through
 * `wait`. Both helpers call `report.look()` as the simulation advances, and the assertions read
 * the flights, blows and launches gathered there. Durations are given in seconds and converted at
 * 60 updates per second.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { view } from '@/engine';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { abnormalType } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { Range, type RangeOptions } from './range';
import { Report } from './report';

afterEach(() => {
  vi.restoreAllMocks();
});

/** Opens a weapon with these "dragonbuff" rows against a stationary, unkillable chain. */
async function open(weapon: number, buffs: number[] = [], options: Partial<RangeOptions> = {}) {
  // The options are spread last, so a test can replace the default hit points and speed.
  const range = await Range.open({ weapon, hp: 1e6, speed: 0, ...options });
  range.chain.kuaiSpeed = 0;
  // An id listed twice is added twice, which is how tests stack a perk.
  for (const id of buffs) range.weapon.addSkillBuff(Excel.dragonbuff(id));
  const report = new Report(range);
  // Reads the layer anew on each call, so a test sees the bullets present at that moment and not
  // those present at opening.
  const bullets = () => range.arena.layers.bullets.children.map((node) => node.getComponent(BaseBullet)!);
  /** `run` lets the weapon fire; `wait` only advances the bullets already fired. */
  const run = (seconds: number, until = () => false) =>
    range.run(seconds * 60, () => (report.look(), until()));
  // The report looks before `until` is asked, so a condition may rely on blows from the current
  // update. The result counts updates: divide it by 60 for seconds.
  const wait = (seconds: number, until = () => false) =>
    range.arena.run(seconds * 60, () => (report.look(), until()));
  /** Clears the bullets as a revive does. */
  const clearField = () => bullets().forEach((one) => one.isCleanBullet());
  return { range, skill: range.weapon, report, bullets, run, wait, clearField };
}

/**
 * A function, so the view's size is read when a test needs it.
 */
const middle = () => ({ x: view.width / 2, y: view.height / 2 });

describe('a swab', () => {
  test('flies on for half a second after first contact, stays five seconds, and hits twice a second', async () => {
    const { skill, report, wait } = await open(9, [], { segments: 20 });
    void skill.sendBullet(17, { angle: 90 });
    await wait(10);
    const [{ way, seconds, blows }] = report.flights;
    // At 500 units per second, a way of 600 means 1.2 s of flight, and contact half a second
    // before its end, at 0.7 s.
    const touchedAt = way / 500 - 0.5;
    expect(blows[0].at).toBeGreaterThan(touchedAt);
    // Half a second of flying on plus five seconds of staying: contact at 0.7 s gives a total of
    // 6.2 s.
    expect(seconds).toBeCloseTo(touchedAt + 5.5, 1);
    // Keeps the blows on one segment, because hits on different segments would blur the interval.
    const last = blows.filter(({ segment }) => segment === blows.at(-1)!.segment);
    // The last and the fifth-last blow are four intervals apart, and 4 × 0.5 s is 2 s.
    expect(last.at(-1)!.at - last.at(-5)!.at).toBeCloseTo(2);
  });

  test('that is cleared makes no final slash', async () => {
    const { skill, report, bullets, wait, clearField } = await open(9, [183], { segments: 20 });
    void skill.sendBullet(17, { angle: 90 });
    await wait(3);
    clearField();
    // The count is taken after clearing, so a slash dealt during the next two seconds would raise
    // it.
    const { length } = report.blows;
    expect(bullets()).toEqual([]);
    await wait(2);
    expect(report.blows).toHaveLength(length);
  });

  test('the whirl around the muzzle hits at its interval, for a duration set by perks', async () => {
    const path = [-1300, 1300].map((x) => ({ x, y: -420 }));
    const { skill, report, wait } = await open(9, [79], { path });
    void skill.sendBullet(16, {});
    await wait(10);
    const [{ seconds, blows }] = report.flights;
    expect(seconds).toBeCloseTo(8, 1);
    // Sixteen hits in eight seconds make one per half second. Counting a single segment works
    // because the chain stands still and the segment stays in reach.
    expect(blows.filter(({ segment }) => segment === blows[0].segment)).toHaveLength(16);
  });

  test('the sweep climbs both edges, from the second time on from the lowest row', async () => {
    const { report, run } = await open(9, [196]);
    await run(18);
    const hammers = report.launched
      .filter(({ bulletId }) => bulletId === 18)
      .map(({ args }) => args.sendPos!);
    // `rows(3)` yields 300 to 1300, eleven rows; `rows(2)` yields 200 to 1300, twelve.
    const rows = (from: number) => Array.from({ length: 14 - from }, (_, i) => (from + i) * 100);
    // Compares order as well as positions: bottom to top, left edge before right. The two sweeps
    // make 2 × (11 + 12) = 46 hammers, so a third sweep within the 18 s would fail the test.
    expect(hammers).toEqual(
      [...rows(3), ...rows(2)].flatMap((y) => [
        { x: 0, y },
        { x: view.width, y },
      ]),
    );
  });
});

describe('the Sneeze Dragon', () => {
  test('returns at any speed and wherever the player has moved; only then does the cooldown start', async () => {
    const { skill, bullets, run } = await open(15, [60, 60]);
    const [slot] = skill.skillbullets;
    await run(10);
    const player = Logic_Game.gamePlayer!.node;
    // Moves the player while the dragon is away, so a return to the place of launch would miss the
    // position checked below.
    player.x -= 250;
    // The cooldown still shows about three seconds after ten seconds of battle, because it is held
    // while `stopCd` is set.
    expect([slot.stopCd, slot.cdtime]).toEqual([true, expect.closeTo(3, 1)]);
    // Ends as soon as the hold is lifted, so the position is checked at the moment of return. The
    // flag is asserted again below, since the run could also end by reaching its two seconds.
    await run(2, () => !slot.stopCd);
    const [{ node }] = bullets();
    expect([slot.stopCd, node.scale]).toEqual([false, 0.25]);
    expect(node.worldPosition).toEqual({ x: player.world.x + 100, y: player.world.y });
  });

  test('is reused, not replaced; after a revive new ones hatch', async () => {
    const { skill, report, bullets, run, clearField } = await open(15);
    await run(1);
    for (const id of [1, 2]) skill.addSkillBuff(Excel.dragonbuff(id));
    await run(35);
    // There are as many flights as bullets still in the layer, so none was launched to take
    // another's place.
    expect([report.shots.length, report.flights.length, bullets().length]).toEqual([3, 4, 4]);
    clearField();
    skill.resetCd();
    await run(1);
    expect(bullets()).toHaveLength(4);
  });

  test('gives up when all segments are too near for a dash', async () => {
    const path = [-300, 300].map((x) => ({ x, y: -400 }));
    const { report, run } = await open(15, [], { segments: 1, path });
    await run(7);
    // The cooldown waits for a dragon's return, so three shots in seven seconds mean that it was
    // not left hanging for want of a target.
    expect(report.shots).toHaveLength(3);
  });
});

describe('a bubble', () => {
  // The third row has perk 177 and still ten bounces, so the five extra in the second come from
  // stacking 190. Perk 177 lengthens the lingering to 5 s, and 178 adds another 0.3 s.
  test.each([
    { buffs: [], bounces: 10, lingers: 0.9 },
    { buffs: [190, 190, 177], bounces: 15, lingers: 5 },
    { buffs: [177, 178], bounces: 10, lingers: 5.3 },
  ])(
    'with $buffs stays on the screen, bursts after $bounces bounces, and is gone $lingers s later',
    async (row) => {
      // The chain is far away, and the bubble starts below the line at which it bounces.
      const path = [-3000, 3000].map((x) => ({ x, y: 1500 }));
      const { skill, bullets, wait } = await open(14, row.buffs, { path });
      void skill.sendBullet(24, { sendPos: { x: middle().x, y: 20 } });
      // The launch is asynchronous, so this waits for the bubble to appear in the layer.
      await wait(1, () => bullets().length > 0);
      const [bubble] = bullets();
      let { angle, movedis } = bubble;
      let bounces = 0;
      // Advances one update so that `movedis` can differ from the value just stored. Otherwise the
      // first comparison could take the bubble for stopped.
      await wait(1 / 60);
      await wait(60, () => {
        // A bounce shows as a change of angle between two updates.
        if (bubble.angle !== angle) bounces++;
        expect(Math.abs(bubble.node.world.x - middle().x)).toBeLessThan(middle().x + 10);
        // An unchanged distance since the previous update means that the bubble has stopped, which
        // ends the wait.
        const hasStopped = bubble.movedis === movedis;
        ({ angle, movedis } = bubble);
        return hasStopped;
      });
      expect(bounces).toBe(row.bounces);
      // Counting starts at the stop, so the flight itself is not part of the lingering time.
      expect((await wait(10, () => bubble.isclean)) / 60).toBeCloseTo(row.lingers, 1);
    },
  );

  test.each([
    ['the puddle', [177], false],
    ['the vortex', [177, 178], true],
  ])('bursts with one hit on every nearby segment; the range of %s', async (_, buffs, reaches) => {
    const path = [-1300, 1300].map((x) => ({ x, y: 0 }));
    const { skill, report, wait } = await open(14, buffs, { path });
    // Leaves the bullet no bounces.
    skill.addSkillBuff({ ...Excel.dragonbuff(190)!, value: [-10] });
    void skill.sendBullet(24, { sendPos: { x: middle().x, y: middle().y - 100 } });
    await wait(6);
    expect(report.blows[0].at).toBeCloseTo(0.55, 1);
    // The burst comes at about 0.55 s, so a blow after 4 s must come from what lingers, and shows
    // whether that reaches the chain.
    expect(report.blows.some(({ at }) => at > 4)).toBe(reaches);
  });

  test('hits a segment once and bounces off', async () => {
    const path = [-1300, 1300].map((x) => ({ x, y: 0 }));
    const { skill, report, bullets, wait } = await open(14, [], { path });
    void skill.sendBullet(24, { sendPos: { x: middle().x, y: middle().y - 100 } });
    await wait(2, () => report.blows.length > 0);
    await wait(0.3);
    // The bubble starts 100 below the middle and flies up to the chain. Being lower than 80 below
    // the middle again proves that it turned back.
    expect([report.blows.length, bullets()[0].node.world.y < middle().y - 80]).toEqual([1, true]);
  });
});

test.each([
  [[], 0.75],
  [[112], 2.25],
])('an electric ball with %j leaves the screen after %f s', async (buffs, seconds) => {
  const { skill, report, wait } = await open(14, buffs);
  void skill.sendBullet(31, { sendPos: middle(), angle: 0 });
  await wait(4);
  // Zero digits allow half a second either way. The accepted spans, 0.25 to 1.25 and 1.75 to 2.75,
  // do not overlap, so the perk's effect is still detected.
  expect(report.flights[0].seconds).toBeCloseTo(seconds, 0);
});

describe('a tablet', () => {
  test('hits in both directions, ignites, and returns to a player who has moved; its slot waits for it', async () => {
    const { range, skill, report, run } = await open(3, [], { segments: 20 });
    await run(1);
    Logic_Game.gamePlayer!.node.x += 20;
    await run(3, () => report.flights[0].isOver);
    const [{ blows, isOver }] = report.flights;
    // Both the first and the last blow fall on segments with an index below 3, so the tablet hit
    // the same end of the chain going out and coming back.
    expect([isOver, blows.at(-1)!.segment.nowIndex < 3, blows[0].segment.nowIndex < 3]).toEqual([
      true,
      true,
      true,
    ]);
    expect(range.chain.fenduanObject.some((one) => one.isHaveAbnormal(abnormalType.burn))).toBe(true);
    // Read just as the flight ends. A cooldown running since the launch would already be shorter.
    expect(skill.skillbullets[0].cdtime).toBeCloseTo(3.5, 1);
  });

  test('the ring follows the muzzle, and clearing one while it fades does not affect the next', async () => {
    const { skill, bullets, wait, clearField } = await open(3);
    void skill.sendBullet(6, {});
    await wait(1);
    skill.sendNode.x += 200;
    await wait(4.1);
    expect(bullets()[0].node.worldPosition).toEqual(skill.sendNode.worldPosition);
    // Clears the ring late in its life and fires another at once. A leftover of the first ring's
    // fading would remove the second within the following second.
    clearField();
    void skill.sendBullet(6, {});
    await wait(1);
    expect(bullets()).toHaveLength(1);
  });
});

test.each([
  [[], 3],
  [[19], 7],
])('claws with %j come %i at a time, upwards, and reach 200', async (buffs, count) => {
  const { report, run } = await open(16, buffs, { segments: 32 });
  await run(4);
  // Angles from 30 to 150 lie within 60 degrees of straight up, which is 90.
  expect(report.launched.filter(({ args }) => args.angle! >= 30 && args.angle! <= 150)).toHaveLength(count);
  // The margin of 10 allows for the last update carrying a claw slightly past 200.
  for (const { way, isOver } of report.flights)
    expect([isOver, way >= 200 && way < 210]).toEqual([true, true]);
});

test('a roller hits harder the larger it has grown', async () => {
  const strength = async (buffs: number[]) => {
    const { skill, report, wait } = await open(19, buffs);
    void skill.sendBullet(29, { angle: 90 });
    await wait(6);
    const [{ scale, blows }] = report.flights;
    return blows.at(-1)!.harm / scale;
  };
  // Harm divided by scale must be the same with and without the perk, so harm grows in proportion
  // to size.
  expect(await strength([157])).toBeCloseTo(await strength([]));
});

test('a roller winds up in place, and with its perk returns to its start rather than to the player', async () => {
  const { skill, bullets, wait } = await open(19, [158]);
  // Copied as numbers before the muzzle moves, so the later comparison keeps the original place.
  const start = { x: skill.sendNode.world.x, y: skill.sendNode.world.y + 130 };
  void skill.sendBullet(29, { angle: 80 });
  await wait(0.5);
  const [roller] = bullets();
  expect(roller.node.worldPosition).toEqual(start);
  skill.sendNode.x += 300;
  let last = start;
  // The assignment yields an object, so its negation is false and the wait goes on. Once the
  // roller is clean, `||` skips the assignment, and `last` keeps the position from before.
  await wait(12, () => roller.isclean || !(last = roller.node.worldPosition));
  expect([roller.isclean, Math.hypot(last.x - start.x, last.y - start.y) < 10]).toEqual([true, true]);
});

test('a frenzy of pills shows only some of its sparks', async () => {
  const { report, run } = await open(1, [10, 15, 39, 39, 39, 39]);
  await run(5);
  expect(report.blows.length).toBeGreaterThan(300);
  expect(report.effects.length).toBeGreaterThan(20);
  // At most 64 effects for more than 300 blows is about one in five; the lower bound ensures that
  // sparks still appear.
  expect(report.effects.length).toBeLessThan(65);
});
