/*
 * Checks how area weapons hit, move, link and end, on a simulated range where time passes by
 * running updates. Most tests call `open` for a range with a still chain, fire with `attack`, let
 * time pass with `wait`, and then compare the blows, launches or effects in the report with exact
 * numbers. Live nodes are looked up by name through `shown`. Tests about a weapon's own timing, or
 * about whether it fires at all, use `Range` directly instead.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { settle, type Node } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { Bullet_ChongJiBo } from '@/battle/bullets/areas/Bullet_ChongJiBo';
import { Bullet_JiGuang } from '@/battle/bullets/areas/Bullet_JiGuang';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { anySegment, anySpot } from '@/battle/bullets/spots';
import { abnormalType } from '@/battle/Const_Game';
import { Item_Line } from '@/battle/items/Item_Line';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { prepareWeapons } from '@/battle/skills';
import { watchPools } from './pools';
import { Range, type RangeOptions } from './range';
import { Report, type Blow } from './report';

// Some spies sit on shared objects such as `AudioMgr`, and would otherwise carry over into the
// next test.
afterEach(() => {
  vi.restoreAllMocks();
});

const WEAPONS = [4, 6, 7, 10, 11, 18, 22, 24, 25, 26];

/** Opens a range with a stationary, unkillable chain and a weapon that attacks only on command. */
async function open(options: RangeOptions) {
  // The options come last, so a test can override the defaults: the mine's test sets a speed of
  // 0.5 to make the chain move.
  const range = await Range.open({ hp: 1e9, speed: 0, ...options });
  const { arena, weapon, chain } = range;
  void prepareWeapons([options.weapon]);
  await arena.run(120);
  const report = new Report(range);
  // Runs 60 updates per second, so 0.35 s is 21 updates. The callback looks at the field after
  // each one and returns false, because true would end the run early.
  const wait = (seconds: number) => arena.run(Math.round(seconds * 60), () => (report.look(), false));
  const attack = async () => {
    await weapon.onAttack(weapon.skilldata.attackstate[0]);
    await settle();
  };
  // Searches only the direct children of both layers, bullets first, in child order. A node that
  // has left its layer no longer counts, which is how tests see that something has ended.
  const shown = (name: string): Node[] =>
    [...arena.layers.bullets.children, ...arena.layers.others.children].filter((one) => one.name === name);
  return { range, report, wait, attack, shown, segments: chain.fenduanObject };
}

/**
 * The distinct segment indices in the order of their first hit: blows on 3, 5, 3 and 0 give [3, 5,
 * 0].
 */
const struck = (blows: readonly Blow[]) => [...new Set(blows.map(({ segment }) => segment.nowIndex))];
/** The damage of each hit relative to the first. */
const shares = (blows: readonly Blow[]) => blows.map(({ lost }) => +(lost / blows[0].lost).toFixed(2));

describe.each(WEAPONS)('weapon %i', (weapon) => {
  test('can be cleared at any moment without leftovers, and fires again', async () => {
    const perks = Logic_BuffControl.getMyAllWords(weapon).flatMap(({ id, quality }) =>
      quality < 4 ? id : [],
    );
    const { range, report, segments } = await open({ weapon, perks, hp: 1e15, segments: 26 });
    const { bullets } = range.arena.layers;
    // Every round starts from a reset cooldown, so the clearing meets the attack at a different
    // age, from 5 updates (under 0.1 s) to 700 (over 11 s).
    for (const updates of [5, 12, 40, 200, 310, 700]) {
      const before = report.flights.length;
      await range.run(updates);
      // From the second round on, this also proves that the previous clearing left the weapon able
      // to fire.
      expect(report.flights.length).toBeGreaterThan(before);
      // Loops over a copy, because cleaning a bullet takes its node out of `children`. Despite its
      // name, `isCleanBullet` performs the cleaning.
      for (const node of [...bullets.children]) node.getComponent(BaseBullet)!.isCleanBullet();
      range.weapon.resetCd();
      expect(bullets.children).toEqual([]);
      // An area marks the segments it is hitting, so a bullet that is cut short must take its mark
      // back.
      expect(segments.filter((one) => one.isHaveAbnormal(abnormalType.behit))).toEqual([]);
      expect(Logic_Game.gamePlayer!.chongji1.animation).not.toBe('gongji');
    }
  });

  test('survives an attack on an empty field', async () => {
    const { range, wait, attack, segments } = await open({ weapon });
    for (const segment of segments) segment.cleanFenDuan();
    // Watching starts after the chain is gone, so what is still out at the end stems from the
    // attack alone.
    const out = watchPools();
    await attack();
    await wait(13);
    expect([...out].map(({ name }) => name)).toEqual([]);
    expect(range.weapon.skillbullets[0].stopCd).toBe(false);
  });
});

// The columns are the name, the weapon, the number of hits and the seconds between them. Thunder
// hits 10 times at 0.5 s, so its last hit comes at 5 s; the longest, the plaster, ends at 9.9 s,
// well within the 12 s wait.
test.each([
  ['thunder', 6, 10, 0.5],
  ['a spur, also as it sinks,', 7, 16, 0.4],
  ['a plaster', 22, 33, 0.3],
  ['frost', 26, 16, 0.3],
])('%s hits at its interval for its whole duration', async (_, weapon, hits, interval) => {
  const { report, wait, attack } = await open({ weapon });
  await attack();
  await wait(12);
  // An area may hit several segments, so only the one that was hit first is followed. Its first
  // hit is due after one full interval, not at once.
  const times = report.blows.filter(({ segment }) => segment === report.blows[0].segment).map(({ at }) => at);
  expect(times).toEqual(Array.from({ length: hits }, (_, i) => expect.closeTo((i + 1) * interval, 1)));
});

test('any segment can be a target, but floor strikes skip the last two', async () => {
  const all = (await open({ weapon: 7, segments: 4 })).segments;
  // With four segments, the chance that 200 draws miss one of them is negligible, so the
  // randomness doesn't make this flaky.
  expect(new Set(Array.from({ length: 200 }, () => anySegment()))).toEqual(new Set(all));
  const spots = new Set(Array.from({ length: 200 }, () => anySpot()!.x));
  expect(spots).toEqual(new Set(all.slice(0, 2).map(({ nowTagNode }) => nowTagNode!.world.x)));
});

test('a spur that bursts sends one ring of splinters from above itself', async () => {
  const { report, wait, attack, shown } = await open({ weapon: 7, perks: [27] });
  await attack();
  // Read before the wait, as the spur is to burst during it.
  const { x, y } = shown('bullet_guci')[0].world;
  await wait(8);
  const ring = report.launched.filter(({ bulletId }) => bulletId === 41);
  // A ring has 9 to 12 splinters, so a second ring would bring at least 18 and break the upper
  // bound.
  expect(ring.length).toBeGreaterThanOrEqual(9);
  expect(ring.length).toBeLessThanOrEqual(12);
  for (const { args } of ring) expect(args.sendPos).toEqual({ x, y: y + 200 });
});

test('clouds target different chests, then the front; a cloud whose segment dies does not retarget', async () => {
  const { report, wait, attack, shown, segments } = await open({ weapon: 6 });
  const boxed = [3, 5];
  // Makes segments 3 and 5 look as if they carried a chest. Three attacks must then pick these two
  // and, with no chest left, segment 0.
  for (const i of boxed) vi.spyOn(segments[i], 'nowBoxNode', 'get').mockReturnValue(segments[i].nowTagNode);
  for (let i = 0; i < 3; i++) await attack();
  await wait(0.6);
  expect(struck(report.blows)).toEqual([...boxed, 0]);
  segments[3].cleanFenDuan();
  await wait(1);
  expect(shown('bullet_moguyun')).toHaveLength(2);
  expect(struck(report.blows)).toHaveLength(3);
});

test('a permanent plaster ends with its segment and explodes once', async () => {
  const { report, wait, attack, shown } = await open({ weapon: 22, perks: [209, 166] });
  await attack();
  await wait(30);
  const [{ segment, lost }] = report.blows;
  // 100 hits in 30 s are one every 0.3 s. `splice` also empties the report, so that the blows
  // checked below come from the explosion alone.
  expect(report.blows.splice(0)).toHaveLength(100);
  segment.cleanFenDuan();
  await wait(2);
  expect(shown('bullet_bandage')).toEqual([]);
  expect(report.blows.length).toBeGreaterThan(0);
  // `struck` drops duplicates, so the lengths match only if the explosion hits each segment once,
  // for three times a normal hit.
  expect(report.blows.map((blow) => blow.lost)).toEqual(struck(report.blows).map(() => 3 * lost));
});

test('a swatter slams at 0.4 s, and with its perk again and wider at 0.8 s', async () => {
  const { range, report, wait, attack, shown } = await open({ weapon: 25, perks: [190] });
  await attack();
  const spot = shown('bullet_dianwenpai')[0].worldPosition;
  const slams: number[] = [];
  // Each slam must fall after 21 updates without a blow and within the next 6, so at 0.45 s at the
  // latest. The second round counts from the first slam, whose blows have been removed from the
  // report by then.
  for (const reach of [150, 200]) {
    await wait(0.35);
    expect(report.blows).toEqual([]);
    await range.arena.run(6, () => report.blows.length > 0);
    const hit = report.blows.splice(0).map(({ segment }) => segment);
    expect(hit).toEqual(Logic_Game.getScopeFenDuan(spot, reach));
    slams.push(hit.length);
  }
  expect(slams[1]).toBeGreaterThan(slams[0]);
});

test('each scalpel cuts its own segment twice, the farther ones harder with the perk', async () => {
  const { range, report, wait, attack } = await open({ weapon: 11, perks: [106] });
  const nearest = Logic_Game.getFenDuanDis(range.weapon.sendNode.world, 9);
  await attack();
  await wait(2);
  const cuts = nearest.flatMap((one) => report.blows.filter(({ segment }) => segment === one));
  expect(report.blows).toHaveLength(18);
  // The nearest segment takes 1 and 1.2 times the first cut, the next 1.2 and 1.4, and the ninth
  // 2.6 and 2.8.
  expect(shares(cuts)).toEqual(nearest.flatMap((_, i) => [(5 + i) / 5, (6 + i) / 5]));
});

test('a fan of rays turns with the aim and hits only what it overlaps', async () => {
  const { report, wait, attack, shown } = await open({ weapon: 10, perks: [66] });
  await attack();
  await wait(1);
  expect(report.blows.length).toBeGreaterThan(0);
  Object.assign(Logic_Game.gamePlayer!, { touchAngle: 0 });
  await wait(0.6);
  // Three rays, 7.5 degrees apart, centred on -90 for a touch angle of 0. The report is emptied
  // only after this turn, so hits from the old direction don't count.
  expect(shown('bullet_jiguang').map(({ angle }) => angle)).toEqual([-97.5, -90, -82.5]);
  report.blows.length = 0;
  await wait(1);
  expect(report.blows).toEqual([]);
});

test('a frost beam thickens in proportion to its length', async () => {
  const { wait, attack, shown } = await open({ weapon: 26 });
  await attack();
  await wait(0.5);
  const { chongjibo: beam, diandian: end } = shown('bullet_chongjibo')[0].getComponent(Bullet_ChongJiBo)!;
  // A beam 450 long has the scale 1, and one of 900 would have 2, in width as well as in length.
  const scale = Math.hypot(end.world.x - beam.world.x, end.world.y - beam.world.y) / 450;
  expect([beam.scaleX, beam.scaleY]).toEqual([expect.closeTo(scale), expect.closeTo(scale)]);
});

test('frost waits for its tank and retargets when its segment dies', async () => {
  const range = await Range.open({ weapon: 26 });
  const { chongji1: tank } = Logic_Game.gamePlayer!;
  expect(tank.animation).toBe('bian');
  // Stops as soon as the tank leaves its first animation, with 120 updates as the limit. The
  // attack must not show before that.
  await range.run(120, () => tank.animation !== 'bian');
  expect(tank.animation).toBe('daiji2');
  await range.run(9);
  expect(tank.animation).toBe('gongji');

  const { report, wait, attack } = await open({ weapon: 26 });
  await attack();
  await wait(1);
  report.blows[0].segment.cleanFenDuan();
  await wait(3);
  expect(struck(report.blows)).toHaveLength(2);
});

// Without perks, each jump costs 0.3 of the first hit. Two of 156 raise the hits from two to five;
// the fifth would come to -0.2, but 0.3 is expected. With 157 the step is 0.15, so the fifth is
// 0.4.
test.each([
  [[], [1, 0.7]],
  [
    [156, 156],
    [1, 0.7, 0.4, 0.1, 0.3],
  ],
  [
    [156, 156, 157],
    [1, 0.85, 0.7, 0.55, 0.4],
  ],
])(
  'lightning with the perks %j weakens from jump to jump, and stays on its chain',
  async (perks, expected) => {
    const { range, report, wait, attack } = await open({ weapon: 18, perks });
    const other = await range.arena.add({ hp: 1e9, speed: 0, path: [-300, 300].map((x) => ({ x, y: 660 })) });
    other.dragoninfo.bodyspeed = 40;
    // The second chain moves only until its whole body is out, and is then stopped like the first.
    await range.arena.run(99, () => other.addBody > other.bodylen);
    other.dragoninfo.bodyspeed = 0;
    await wait(0.5);
    await attack();
    await wait(1);
    expect(shares(report.blows)).toEqual(expected);
  },
);

test('a tower links to the three nearest living segments, and a beam ends when either end is gone', async () => {
  const { wait, attack, shown } = await open({ weapon: 4 });
  const beams: number[] = [];
  for (let i = 0; i < 5; i++) {
    await attack();
    await wait(2);
    beams.push(shown('item_line').length);
  }
  // Each new tower links to at most three earlier ones, so the five towers add 0, 1, 2, 3 and 3
  // beams.
  expect(beams).toEqual([0, 1, 3, 6, 9]);
  // Reversed, the newest tower comes first. Its beams are the last three lines, nearest tower
  // first, and a line is 500 long at the scale 1.
  const [last, ...older] = shown('bullet_yiliao').reverse();
  const distances = older.map(({ x, y }) => Math.hypot(x - last.x, y - last.y)).sort((a, b) => a - b);
  const lengths = shown('item_line').map(({ scaleX }) => scaleX * 500);
  expect(lengths.slice(-3)).toEqual(distances.slice(0, 3).map((one) => expect.closeTo(one)));
  last.getComponent(BaseBullet)!.isCleanBullet();
  await wait(1 / 60);
  expect(shown('item_line')).toHaveLength(6);
});

test('a tower lands however fast it flies', async () => {
  const { range, wait, attack, shown } = await open({ weapon: 4 });
  const heard = vi.spyOn(AudioMgr, 'playEffect');
  await attack();
  // Replaced on this one bullet after its launch, so the test relies on the speed being read
  // during the flight.
  vi.spyOn(shown('bullet_yiliao')[0].getComponent(BaseBullet)!, 'getBulletSpeed').mockReturnValue(9000);
  await wait(0.2);
  expect(heard).toHaveBeenCalledWith('launch_ylt');
  expect(shown('bullet_yiliao')[0].y - range.weapon.sendNode.y).toBeLessThanOrEqual(900);
});

test.each([
  [-50, true],
  [50, false],
])('towers are built for a chain at the height %i: %s', async (y, built) => {
  const path = [-340, 340].map((x) => ({ x, y }));
  const { shots } = await Range.watch(1, { weapon: 4, segments: 2, path });
  expect(shots.length > 0).toBe(built);
});

test('a tornado wanders near its spawn point and still hits while fading', async () => {
  const { range, report, attack, shown } = await open({ weapon: 24 });
  await attack();
  const [tornado] = shown('bullet_longjuanfeng');
  const rose = tornado.worldPosition;
  let farthest = 0;
  const updates = await range.arena.run(999, () => {
    // On the final call the tornado has already left its layer, so its position no longer says how
    // far it wandered.
    if (tornado.parent)
      farthest = Math.max(farthest, Math.hypot(tornado.world.x - rose.x, tornado.world.y - rose.y));
    report.look();
    return !tornado.parent;
  });
  // The tornado lives 325 updates: five seconds, then 25 updates of fading. A last blow later than
  // 5 s therefore falls into the fading.
  expect([farthest, updates]).toEqual([expect.closeTo(150), 5 * 60 + 25]);
  expect(report.blows.at(-1)!.at).toBeGreaterThan(5);
});

test('a mine waits on the path ahead and explodes on the first segment to arrive', async () => {
  const { range, report, wait, shown } = await open({ weapon: 7, speed: 0.5 });
  void range.weapon.sendBullet(12, {});
  await wait(30);
  expect(shown('bullet_dilei')).toEqual([]);
  expect(report.blows).toHaveLength(1);
  expect(report.effects).toEqual(['effect_bomb']);
});

test("perks that change a weapon's look do so: the thick ray and the red beam", async () => {
  const looks = async (perks: number[]) => {
    const book = await open({ weapon: 10, perks });
    await book.attack();
    const ray = book.shown('bullet_jiguang')[0].getComponent(Bullet_JiGuang)!;
    const rays = [ray.jiguang, ray.jiguang1].map(({ node }) => node.active);
    const { attack, wait, shown } = await open({ weapon: 4, perks });
    await attack();
    // A single tower has nothing to link to, so the beam needs a second attack.
    await attack();
    await wait(3);
    return [...rays, shown('item_line')[0].getComponent(Item_Line)!.line.animation];
  };
  expect(await looks([])).toEqual([true, false, 'animation']);
  expect(await looks([49, 64])).toEqual([false, true, 'animation2']);
});
