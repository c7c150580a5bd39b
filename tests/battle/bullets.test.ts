/*
 * Fires the bullets of single weapons at a chain and checks hits, statuses, cooldowns, targets and
 * loading. `Range` supplies the arena, the chain and the weapon; many tests make the chain
 * `still`, so that its lost hit points add up to the damage dealt. Where a real bullet would bring
 * its own flight, a `Stick` is placed by hand and counts its hits. Bullets load asynchronously, so
 * tests either run updates until they appear or deliberately act before they do.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { BoxCollider, Node, pauseAll, settle } from '@/engine';
import { Excel } from '@/excel';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { BaseMyCollderHarm } from '@/battle/bullets/BaseMyCollderHarm';
import '@/battle/groups';
import { abnormalType } from '@/battle/Const_Game';
import type { Segment } from '@/battle/contracts';
import { BulletFactory } from '@/battle/factories/BulletFactory';
import { prepareWeapons } from '@/battle/skills';
import { watchPools } from './pools';
import { Range } from './range';

afterEach(() => {
  vi.restoreAllMocks();
});

/** A stationary, unkillable chain. */
const still = { hp: 1e6, speed: 0 };
const bulletsOf = ({ arena }: Range) => arena.layers.bullets.children;

test('pills alone kill a chain, much sooner with perks, and every pooled node is returned', async () => {
  // Watching starts before the range opens, so nodes taken during the setup are tracked too.
  const out = watchPools();
  const range = await Range.open({ weapon: 1 });
  const plain = await range.fight();
  // Two more seconds let the last effects finish and return their nodes before `out` is read.
  await range.arena.run(120);
  expect([plain < 200, [...out].map(({ name }) => name)]).toEqual([true, []]);
  const strong = await (await Range.open({ weapon: 1, perks: [1, 4, 8, 10] })).fight();
  expect(strong).toBeLessThan(plain / 4);
});

/** A stationary bullet that hits whatever touches it. */
class Stick extends BaseBullet {
  hits = 0;

  protected override onHit(): void {
    this.hits++;
  }
}

/**
 * Sideways offsets from the target body, in the same units as its position.
 */
const [ON, OFF] = [0, 900];
// oxfmt-ignore
test.each<[string, [aside: number, updates: number, paused?: true][], number]>([
  ['while it stays, however many bodies take part', [[ON, 60]], 1],
  ['soon again', [[ON, 30], [OFF, 12], [ON, 30]], 1],
  ['after a while', [[ON, 30], [OFF, 36], [ON, 30]], 2],
  ['a pause does not count', [[ON, 30], [OFF, 12], [OFF, 99, true], [OFF, 12], [ON, 30]], 1],
])('a segment is hit once: %s', async (_, stays, hits) => {
  const { arena, chain, weapon } = await Range.open({ weapon: 1, ...still });
  // Replaced on this one chain, so nothing can move the target away from the position read below.
  chain.getMoveSpeed = () => 0;
  const stick = new Node('stick').addComponent(Stick);
  Object.assign(stick.addComponent(BoxCollider), { group: 'bullet', width: 100, height: 10 });
  arena.layers.bullets.addChild(stick.node);
  const { x, y } = chain.fenduanObject[4].nowTagNode!.worldPosition;
  for (const [aside, updates, paused = false] of stays) {
    // Starts the flight at the first stay. Later stays continue the same flight, because the test
    // is about what one bullet remembers of its earlier hits.
    if (aside === 0 && stick.hits === 0) stick.init(1, null, weapon, { sendPos: { x, y } });
    stick.node.worldPosition = { x: x + aside, y };
    pauseAll(stick.node, paused);
    // An absence of 12 updates (0.2 s) gives no second hit, one of 36 (0.6 s) does. In the pause
    // case 24 unpaused updates pass; if the 99 paused ones counted as well, the absence would be
    // 123 and a second hit would follow.
    await arena.run(updates);
  }
  expect(stick.hits).toBe(hits);
});

test("a bullet's parts hit independently, or only when the bullet deals the hit", async () => {
  const { arena, chain, weapon } = await Range.open({ weapon: 1, ...still });
  const rotor = new Node('rotor');
  // Both blades lie on the same spot and overlap the same bodies, so they differ only in the flag
  // passed to `init`.
  const blades = [0, 0].map(() => {
    const blade = rotor.addChild(new Node('blade'));
    Object.assign(blade.addComponent(BoxCollider), { group: 'bullet', width: 100, height: 10 });
    return blade.addComponent(BaseMyCollderHarm);
  });
  const bullet = rotor.addComponent(Stick);
  const [, , , , segment] = chain.fenduanObject;
  const sendPos = segment.nowTagNode!.worldPosition;
  const touched: Segment[] = [];
  arena.layers.bullets.addChild(rotor);
  for (const [i, blade] of blades.entries()) blade.init(bullet, i === 1);
  bullet.init(1, null, weapon, { sendPos });
  await arena.run(30);
  blades[1].each((one) => touched.push(one));
  // Together the blades cost the segment 10 hit points. The second one still lists the segment it
  // touches, and `Stick.onHit` is not called for either.
  expect([1e6 - segment.hp, touched, bullet.hits]).toEqual([10, [segment], 0]);
});

test('a bullet that is still loading when the battle is left is discarded', async () => {
  const range = await Range.open({ weapon: 17, ...still });
  // Not awaited: the weapon's node is destroyed in the same synchronous stretch, before a pending
  // load can continue.
  void range.weapon.sendBullet(4, {});
  range.weapon.node.destroy();
  // Gives the load time to finish, so a bullet that was wrongly kept would show up.
  await range.arena.run(10);
  expect(bulletsOf(range)).toEqual([]);
});

test('a slot waits for its bullet, unless the bullet fails to load', async () => {
  const needle = Excel.dragonbullet(23)!;
  // Changes the shared table row that the weapon reads, so it has to be set back before other
  // tests use it.
  needle.iswaitCd = 2;
  const range = await Range.open({ weapon: 13, ...still });
  const [slot] = range.weapon.skillbullets;
  // Fails just the first load. The slot must then go on counting instead of waiting for a bullet
  // that will never end.
  vi.spyOn(BulletFactory, 'getBullet').mockResolvedValueOnce(null);
  await range.run(10);
  expect([slot.stopCd, bulletsOf(range).length]).toEqual([false, 0]);
  // The next load succeeds, and the slot stops for its bullet.
  await range.run(200, () => slot.stopCd);
  await range.run(2);
  const left = slot.cdtime;
  expect(bulletsOf(range).length).toBe(1);
  await range.run(200, () => !slot.stopCd);
  needle.iswaitCd = 1;
  // The cooldown may have lost one update at most, 1/60 or about 0.017, while the bullet was in
  // the air.
  expect(left - slot.cdtime).toBeLessThan(0.02);
});

test('a status is applied once, ticks at its interval and ends, independently of its bullet', async () => {
  const { arena, chain, weapon } = await Range.open({ weapon: 7, ...still });
  const [, , , segment] = chain.fenduanObject;
  const sendPos = segment.nowTagNode!.worldPosition;
  // Two bullets start on the same segment, so a status that could be applied twice would show in
  // the losses.
  for (const angle of [80, 100]) void weapon.sendBullet(41, { sendPos, angle });
  await arena.run(10);
  // Reuses the bullets for another flight, which applies no status.
  for (const node of arena.layers.bullets.children) {
    node.getComponent(BaseBullet)!.init(3, null, weapon, { sendPos: { x: 0, y: -500 } });
  }
  const lost: number[] = [];
  for (let i = 0; i < 8; i++) {
    // Read before each half second, so the first value is the state after the ten updates above.
    lost.push(Math.round(1e6 - segment.hp));
    await arena.run(30);
  }
  // After the 28 of the first reading, each half second takes about 18.2, rounded here to steps of
  // 18 or 19. Six such steps lead to 137, and the repeated last value shows that the status has
  // ended.
  expect(lost).toEqual([28, 46, 64, 83, 101, 119, 137, 137]);
  expect(segment.isHaveAbnormal(abnormalType.bleedHp)).toBe(false);
});

test('a shard flies, rests and throws further shards, which throw none', async () => {
  const range = await Range.open({ weapon: 2, ...still });
  const { arena, weapon } = range;
  const count = () => {
    const names = bulletsOf(range).map(({ name }) => name);
    return ['bullet_binghua', 'bullet_guhui'].map((name) => names.filter((one) => one === name).length);
  };
  // One bolt and three shards.
  for (const id of [91, 80]) weapon.addSkillBuff(Excel.dragonbuff(id));
  void weapon.sendBullet(2, { sendPos: { x: 375, y: 100 }, angle: 90 });
  const seen = [];
  // Readings are taken after 2 s and then each second up to 8 s.
  for (const seconds of [2, 1, 1, 1, 1, 1, 1]) {
    await arena.run(seconds * 60);
    seen.push(count());
  }
  // Each pair counts `bullet_binghua`, then `bullet_guhui`. The first count climbs from 1 to 4,
  // one for each of three throws, and stops there; it would keep growing if the later shards threw
  // more. The drop to 3 is the first one ending.
  expect(seen).toEqual([
    [1, 0],
    [2, 1],
    [3, 0],
    [4, 0],
    [4, 0],
    [4, 0],
    [3, 0],
  ]);
  expect(bulletsOf(range)[0].worldPosition.y).not.toBe(700);
});

test('a prosthesis flies at the front and kicks the chain back', async () => {
  const { arena, chain, weapon } = await Range.open({ weapon: 17, ...still });
  // Spreads the row into a new object, so the certain chance does not change the table for other
  // tests.
  weapon.addSkillBuff({ ...Excel.dragonbuff(169)!, probability: [100] });
  void weapon.sendBullet(4, { angle: -90 });
  await arena.run(120, () => chain.moveState === 2);
  // Collects the indices of the segments that lost hit points; [0] means that only the front one
  // was struck.
  const hit = chain.fenduanObject.flatMap((segment, i) => (segment.hp < 1e6 ? [i] : []));
  expect([hit, chain.moveState]).toEqual([[0], 2]);
});

test('target selection: by position, without repeats, beyond a minimum distance, and behind another target', async () => {
  const { arena, chain, weapon } = await Range.open({ weapon: 1, ...still, segments: 4 });
  const stick = new Node('stick').addComponent(Stick);
  arena.layers.bullets.addChild(stick.node);
  const [first, dead, third, last] = chain.fenduanObject;
  stick.init(1, null, weapon, { sendPos: first.nowTagNode!.worldPosition });
  dead.cleanFenDuan();
  // The killed second segment does not count: index 1 gives the third segment, and index 3 gives
  // null because three are left. Bracket access reaches methods that are not public.
  expect([0, 1, 3].map((index) => stick['getArrTag'](index))).toEqual([first, third, null]);
  expect([first, last].map((one) => stick['getLaseBody'](one))).toEqual([third, null]);
  const draws = (count: number, unique: boolean, far: number) =>
    new Set(Array.from({ length: count }, () => stick['getNoRepetition'](unique, far)?.nowIndex));
  // With a minimum distance of 1 the segment under the stick drops out. Fifty draws make it
  // practically certain that both others come up.
  expect(draws(50, false, 1)).toEqual(new Set([2, 3]));
  // Three living segments allow three unique draws; the fourth finds none and yields undefined.
  expect(draws(4, true, 0)).toEqual(new Set([0, 2, 3, undefined]));
});

test('a bullet ignores a destroyed chain, even if its head was the nearest', async () => {
  const { arena, chain, weapon } = await Range.open({ weapon: 1, ...still, segments: 2 });
  const other = await arena.add({ speed: 4 });
  // Lets the second chain come onto the field, so there is another target to fall back on.
  await arena.run(100);
  const stick = new Node('stick').addComponent(Stick);
  arena.layers.bullets.addChild(stick.node);
  stick.init(1, null, weapon, { sendPos: chain.nowHead!.worldPosition });
  expect(stick['getArrTag'](0)?.key).toBe('1_0');
  for (const segment of chain.fenduanObject) segment.cleanFenDuan();
  expect(stick['getArrTag'](0)?.key).toBe(other.fenduanObject[0].key);
});

test('a cooldown restarts in full: the time by which it overshot is dropped', async () => {
  // 0.75 s / 4.4 is 10.2 updates.
  const { shots } = await Range.watch(3, { weapon: 1, role: { _cd: 4.4 } });
  // `slice(1)` shifts the index, so `shots[i]` is the shot before `time`.
  const gaps = shots.slice(1).map((time, i) => Math.round(60 * (time - shots[i])));
  // The shot falls in the 11th update. Carrying the overshoot of 0.8 updates over would mix in
  // gaps of 10, to average 10.2.
  expect(new Set(gaps)).toEqual(new Set([11]));
});

test('a prepared weapon has its first bullets in the air within the same update', async () => {
  const range = await Range.open({ weapon: 13, ...still });
  let isReady = false;
  void prepareWeapons([13]).then(() => (isReady = true));
  // Preparing may need engine steps, so updates run until the promise has set the flag.
  await range.arena.run(60, () => isReady);
  for (const bulletId of [23, 34]) void range.weapon.sendBullet(bulletId, {});
  // Lets pending promises finish without another `arena.run`.
  await settle();
  expect(bulletsOf(range).map(({ name }) => name)).toEqual(['bullet_kedou', 'bullet_zamao']);
});

test("a pill's splinters pierce everything in their path", async () => {
  const { flights } = await Range.watch(10, { weapon: 1, perks: [9], segments: 20 });
  // The most blows by one flight of the given kind. Without such a flight the maximum is negative
  // infinity and both expectations fail.
  const most = (isFenLie: boolean) =>
    Math.max(...flights.filter((one) => one.isFenLie === isFenLie).map(({ blows }) => blows.length));
  expect(most(false)).toBe(1);
  expect(most(true)).toBeGreaterThan(1);
});
