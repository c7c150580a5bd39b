/*
 * Fires bullets and whole attacks of several weapons at a chain that stands still, then compares
 * the recorded blows, flights and launches with exact expectations. Each stand has its own arena,
 * weapon and report. Firing through the stand sends one chosen bullet, while onAttack goes through
 * the weapon's own attack. Time for the report passes only when look is called: the stand's run
 * does that on each update and leaves the weapon idle, whereas the range's run updates the weapon
 * too and needs look passed in.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { random, Skeleton, view } from '@/engine';
import { useScreen } from '@/engine/screen';
import { Excel } from '@/excel';
import { Buffs } from '@/battle/Buffs';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import type { ScalpelArgs } from '@/battle/bullets/swinging/Bullet_DaShouShuDao';
import type { Bullet_LunPan } from '@/battle/bullets/roulette/Bullet_LunPan';
import { drawSector, PRIZES, sectorsOf } from '@/battle/bullets/roulette/wheel';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { prepareWeapons } from '@/battle/skills';
import type { SkillLunPan } from '@/battle/skills/SkillLunPan';
import { blowsOf } from './perks/promises';
import { Stand } from './stand';

afterEach(() => {
  vi.restoreAllMocks();
});

/** A chain that crosses the field at that height, from the left edge to the right one. */
const across = (y: number) => ({ segments: 3, path: [-380, 2000].map((x) => ({ x, y })) });
/**
 * Keeps order and repeats, so a segment that was hit twice appears twice.
 */
const keysOf = (blows: readonly { segment: { key: string } }[]) => blows.map(({ segment }) => segment.key);

describe('the big scalpel', () => {
  test('sweeps from left to right and back, and hits each segment once in each pass', async () => {
    const stand = await Stand.open({ weapon: 5, ...across(-340) });
    await stand.fire<ScalpelArgs>(9, { hitTime: 3 });
    await stand.run(2);
    const forth = ['1_2', '1_1', '1_0'];
    // Segment 1_2 is the leftmost and 1_0 the rightmost, so this reads as right, left, right: one
    // pass for each of the three in hitTime.
    expect(keysOf(stand.report.blows)).toEqual([...forth, ...[...forth].reverse(), ...forth]);
    // About 1.58 s for all three passes, which the 2 s run outlasts.
    expect(stand.report.flights[0].seconds).toBeCloseTo(3 / 1.9, 1);
  });

  test('hits the segment at its turning point again', async () => {
    const stand = await Stand.open({ weapon: 5, ...across(-340) });
    // Launches the blade right at the middle segment, which must still take one blow in each of
    // the three passes.
    const sendPos = stand.range.chain.fenduanObject[1].nowBodys[0].worldPosition;
    await stand.fire(9, { hitTime: 3, sendPos });
    await stand.run(2);
    expect(keysOf(stand.report.blows).filter((key) => key === '1_1')).toHaveLength(3);
  });

  test('fans its waves out to both sides in turn', async () => {
    const stand = await Stand.open({ weapon: 5, perks: [55, 58] });
    // Not awaited, so that the run below can move time on while the attack is still sending its
    // waves.
    void stand.range.weapon.onAttack(9);
    await stand.run(0.3);
    const waves = stand.report.launched.filter(({ bulletId }) => bulletId === 27);
    // The stand never aims, so the hero keeps pointing at 90 degrees. The waves leave at 90, 80,
    // 100, 70, 110 and 60, each pair 10 degrees wider than the last.
    expect(waves.map(({ args }) => args.angle! - 90)).toEqual([0, -10, 10, -20, 20, -30]);
  });
});

test.each([
  { name: 'aura', weapon: 9, bullet: 16 },
  { name: 'ring', weapon: 13, bullet: 6 },
])('the $name hits every half second, also with the interval buff', async ({ weapon, bullet }) => {
  const stand = await Stand.open({ weapon, ...across(-480) });
  stand.range.weapon.addSkillBuff(Excel.dragonbuff(82));
  await stand.fire(bullet);
  await stand.run(1.8);
  // Several segments can be hit at nearly the same moment; rounding to tenths and the set merge
  // them into one time. The run stops at 1.8 s, before a fourth round at 2 s.
  const times = new Set(stand.report.blows.map(({ at }) => Number(at.toFixed(1))));
  expect([...times]).toEqual([0.5, 1, 1.5]);
});

test('a hair always hits the segment it grows beside, and slaps towards the middle', async () => {
  const stand = await Stand.open({ weapon: 21, segments: 1 });
  for (let i = 0; i < 15; i++) {
    await stand.range.weapon.onAttack(35);
    await stand.run(0.1);
    // A hair in the left half must be mirrored and one in the right half must not; both sides of
    // the comparison have to agree.
    for (const hair of stand.bullets) expect(hair.node.scaleX < 0).toBe(hair.node.world.x <= view.width / 2);
    await stand.run(1);
  }
  // Fifteen attacks grow two hairs each, and each of the 30 lands exactly one blow.
  expect(stand.report.flights.map(({ blows }) => blows.length)).toEqual(Array(30).fill(1));
});

test.each([
  { side: 'left', args: { sendPos: { x: 0, y: 600 }, isScale: true }, spared: '1_0' },
  { side: 'right', args: { sendPos: { x: 750, y: 600 } }, spared: '1_2' },
])('a hammer from the $side edge hits its half of the field', async ({ args, spared }) => {
  const stand = await Stand.open({ weapon: 9, ...across(0) });
  const hammer = await stand.fire(18, args);
  await stand.run(1);
  // The hammer from the left spares 1_0, the rightmost segment, and the one from the right spares
  // 1_2. Sorting makes the order of the blows irrelevant.
  expect(keysOf(stand.report.blows).sort()).toEqual(['1_0', '1_1', '1_2'].filter((key) => key !== spared));
  expect(hammer.isclean).toBe(true);
});

test('a slash hits what its blade touches, then what lies on the cut', async () => {
  const stand = await Stand.open({ weapon: 11, ...across(-300) });
  await stand.fire(21);
  await stand.run(1);
  expect(keysOf(stand.report.blows)).toContain('1_1');
  const cut = stand.report.blows.length;
  await stand.run(1);
  // Arrays must match in length here, so the second part of the slash deals exactly one blow,
  // about 1.5 s after the launch.
  expect(stand.report.blows.slice(cut)).toMatchObject([
    { at: expect.closeTo(1.5, 1), segment: { key: '1_1' } },
  ]);
});

describe('tadpoles', () => {
  // From 170 to -170 the shorter way is 20 degrees up through 180, hence +3. Two extra full turns
  // must not change that. From -100 it is 70 degrees down, hence -3.
  test.each([
    { heading: 170, turns: 3 },
    { heading: 170 + 720, turns: 3 },
    { heading: -100, turns: -3 },
  ])('heading $heading, turn the shorter way and no faster than they can', async ({ heading, turns }) => {
    const stand = await Stand.open({ weapon: 8, segments: 1 });
    const { x, y } = stand.range.chain.fenduanObject[0].nowTagNode!.world;
    // The segment lies in the direction of -170 degrees.
    const tadpole = await stand.fire(15, { angle: heading, sendPos: { x: x + 394, y: y + 69 } });
    // Updates the bullet once by hand, so the difference is the turn of a single update, limited
    // to 3 degrees.
    tadpole.onUpdate(1 / 60);
    expect(tadpole.angle - heading).toBeCloseTo(turns);
  });

  test('swim for ten seconds, or until no target is left', async () => {
    const stand = await Stand.open({ weapon: 8 });
    await stand.fire(15);
    await stand.run(11);
    expect(stand.report.flights[0].seconds).toBeCloseTo(10.2, 1);
    const last = await stand.fire(15);
    await stand.run(1);
    for (const segment of stand.range.chain.fenduanObject) segment.cleanFenDuan();
    await stand.run(0.05);
    expect(last.isclean).toBe(true);
  });

  test('enter as a shoal of eleven from below the screen and leave at the top', async () => {
    const stand = await Stand.open({ weapon: 8 });
    await stand.range.weapon.onAttack(14);
    await stand.run(5);
    // Having flown farther than the screen is high, and being over, shows that a tadpole crossed
    // the whole field.
    expect(stand.report.flights.filter(({ isOver, way }) => isOver && way > view.height)).toHaveLength(11);
  });
});

describe('the ring of daggers', () => {
  const poses = (ring: BaseBullet) => ring.node.getComponentsInChildren(Skeleton).map((one) => one.animation);

  test('follows the hero and spreads out for a new dagger', async () => {
    const stand = await Stand.open({ weapon: 23 });
    const ring = await stand.fire(38);
    const { node: hero } = Logic_Game.gamePlayer!;
    hero.x = 120;
    Logic_BuffControl.addWords([Excel.dragonword(173)!]);
    await stand.run(0.05);
    expect(ring.node.worldPosition).toEqual(hero.worldPosition);
    // Five daggers share the circle at 360 / 5 = 72 degrees. Their own angles start at -90, which
    // the addition evens out.
    expect(ring.node.children.map(({ angle }) => angle + 90)).toEqual([0, 72, 144, 216, 288]);
  });

  test('returns after a revive, circling at normal damage, even if cleared during a thrust', async () => {
    const { range } = await Stand.open({ weapon: 23, perks: [174, 176] });
    // Uses the range's run because the weapon must launch the ring by itself. After 3.5 s the ring
    // is in its thrust, with fivefold strength.
    await range.run(3.5 * 60);
    const ring = range.arena.layers.bullets.children[0].getComponent(BaseBullet)!;
    expect([poses(ring), ring.shot.strength]).toEqual([Array(4).fill('zhuan'), 5]);
    ring.isCleanBullet();
    // Lets the weapon launch again at once. Two seconds later the ring must still be in its 3 s of
    // circling, as the same single node.
    range.weapon.resetCd();
    await range.run(2 * 60);
    expect(range.arena.layers.bullets.children).toEqual([ring.node]);
    expect([poses(ring), ring.shot.strength]).toEqual([Array(4).fill('idle'), 1]);
  });
});

describe('the roulette', () => {
  // Adds an id as often as it is listed, which the row with 229 twice depends on.
  const perksOf = (ids: readonly number[]) => {
    const perks = new Buffs();
    for (const id of ids) perks.add(Excel.dragonbuff(id)!);
    return perks;
  };

  test.each([
    { buffs: [], orange: 0.166, purple: 0.332 },
    { buffs: [221, 222], orange: 0.332, purple: 0.498 },
    { buffs: [229, 229], orange: 0.332, purple: 0.498 },
  ])('with the buffs $buffs has the expected probabilities', ({ buffs, orange, purple }) => {
    const perks = perksOf(buffs);
    // A fixed seed makes the draws repeatable; the shares may differ from the expected ones by
    // less than 0.005.
    random.seed(1);
    const levels = Array.from({ length: 50_000 }, () => drawSector(perks).level);
    const shares = [3, 2].map((level) => levels.filter((one) => one === level).length / levels.length);
    expect(shares).toEqual([expect.closeTo(orange, 2), expect.closeTo(purple, 2)]);
  });

  test('pays what its pointer shows', async () => {
    const stand = await Stand.open({ weapon: 27, perks: [206, 208] });
    const weapon = stand.range.weapon as SkillLunPan;
    // Records the payout without launching the prize, whose bullets would otherwise join the wheel
    // on the field.
    const paid = vi.spyOn(weapon, 'sendSkill').mockImplementation(() => {});
    for (let i = 0; i < 20; i++) {
      const { selectNode } = (await stand.fire(54)) as Bullet_LunPan;
      await stand.run(4.8);
      // The wheel makes full turns before it rests, so its angle is reduced to one turn before the
      // sector is looked up.
      const { level } = sectorsOf(weapon.skillbuffs).find(({ angle }) => angle === selectNode.angle % 360)!;
      const [bulletId, count] = paid.mock.calls[i];
      expect(PRIZES[level]).toEqual({ count, bullets: expect.arrayContaining([bulletId]) });
    }
  });

  test("loads its prize's images while it spins, without needing the network", async () => {
    const stand = await Stand.open({ weapon: 27 });
    const stored = new Set<string>();
    const loaded = new Set<string>();
    // Sorts the requests into images only stored as files and images really loaded, and reports
    // success for both.
    useScreen({ preloadPage: async ({ url }, onlyFile) => Boolean((onlyFile ? stored : loaded).add(url)) });
    let isReady = false;
    void prepareWeapons([27]).then(() => (isReady = true));
    await stand.range.arena.run(60, () => isReady);
    // Forgets what the preparation loaded, so that the set holds only what the spin itself
    // requests.
    loaded.clear();
    await stand.fire(54);
    await stand.run(1);
    expect(loaded.size).toBeGreaterThan(0);
    expect(loaded.size).toBeLessThan(stored.size / 2);
    // Whatever the spin loads must have been stored beforehand, or it would need the network.
    expect([...stored]).toEqual(expect.arrayContaining([...loaded]));
  });

  test('awards nothing when interrupted, and spins again', async () => {
    const stand = await Stand.open({ weapon: 27 });
    const paid = vi.spyOn(stand.range.weapon as SkillLunPan, 'sendSkill');
    const wheel = (await stand.fire(54)) as Bullet_LunPan;
    await stand.run(1);
    wheel.isCleanBullet();
    expect(await stand.fire(54)).toBe(wheel);
    // By now 5.5 s have passed since the first launch, when the interrupted spin would have paid,
    // but only 4.5 s of the second spin, which pays slightly later.
    await stand.run(4.5);
    expect(paid).not.toHaveBeenCalled();
    await stand.run(5);
    expect(paid).toHaveBeenCalledOnce();
  });

  const prizes = ([2, 3] as const).flatMap((level) =>
    PRIZES[level].bullets.map((bulletId) => ({ bulletId, count: PRIZES[level].count })),
  );
  test.each(prizes)('hits with its prize $bulletId', async ({ bulletId, count }) => {
    const { range, report } = await Stand.open({ weapon: 27 });
    // The range's run updates the weapon as well, so the cooldown of its own wheel is stopped to
    // keep further prizes out of the counts.
    range.weapon.stopCd(54, true);
    (range.weapon as SkillLunPan).sendSkill(bulletId, count);
    await range.run(6 * 60, () => (report.look(), false));
    // Bullets that split off from others are left out, since the prize's count covers only those
    // sent directly.
    const sent = report.launched.filter((one) => one.bulletId === bulletId && !one.args.isFenLie);
    // Hammers come in eleven pairs; for the box, its needles are counted.
    expect(sent).toHaveLength(bulletId === 18 ? 22 : count);
    // The blows of prize 34 are recorded under 23, the id of its needles.
    expect(blowsOf(report, bulletId === 34 ? 23 : bulletId)).not.toEqual([]);
  });
});
