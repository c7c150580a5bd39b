/*
 * Moves chains along a straight path and checks how they enter, take damage, break apart, regroup
 * and die. A chain spawns its pieces one after another; when a middle segment dies, the pieces in
 * front of it become `breakBody` and fall back until they rejoin `dragonChain`. In these tests
 * `moveState` is 1 while the chain advances and 2 during a knock-back. Tests strike with the
 * arena's needle, or empty a segment directly with `cleanFenDuan`. Results and chest events are
 * collected in arrays that are renewed before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Skeleton, type Node } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { PlayerBaseAttribute } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import type { DragonView } from '@/battle/chains/DragonView';
import { abnormalType } from '@/battle/Const_Game';
import { Item_Hp } from '@/battle/items/Item_Hp';
import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { Arena } from './arena';
import { watchPools } from './pools';

let arena: Arena;
let results: number[] = [];
let boxes: (number | undefined)[] = [];
// Registered once for the whole file. The listeners read the variable at each event, so assigning
// a new array is enough to start afresh.
EventMgr.addEventListener(EVENT_TYPE.Game_Result, (result) => results.push(result));
EventMgr.addEventListener(EVENT_TYPE.Game_Word, (box) => boxes.push(box));
let out: ReadonlySet<Node>;

beforeEach(async () => {
  results = [];
  boxes = [];
  // Comes before the arena opens, so that nodes taken from the pools from then on are tracked.
  out = watchPools();
  // Chests stay only while they have something to offer.
  vi.spyOn(Logic_BuffControl, 'hasWeapons').mockReturnValue(true);
  arena = await Arena.open();
});

afterEach(() => {
  vi.restoreAllMocks();
  // This is shared state: a bonus left here would slow the chains of later tests.
  HallMgr.playerBaseAttribute = undefined;
});

/** Body positions from front to back, the detached part first. */
const places = (chain: DragonView) => [...chain.breakBody, ...chain.dragonChain].map(({ node }) => node.x);
/**
 * Distances from each piece to the next one behind it, positive while the front is further right.
 * The front piece has none before it, so 17 pieces give 16 gaps.
 */
const gaps = (chain: DragonView) =>
  places(chain).flatMap((x, i, all) => (i > 0 ? [Math.round(all[i - 1] - x)] : []));
/**
 * The last piece has been spawned and no detached part is left.
 */
const isWhole = (chain: DragonView) => chain.addBody > chain.bodylen && chain.breakBody.length === 0;

test('a chain enters piece by piece, and a segment can be hit once it is complete', async () => {
  const chain = await arena.add({ speed: 4 });
  const [first, , last] = chain.fenduanObject;
  // Stops at the first moment the segment is complete. A hit right then still leaves it at 20,
  // while the last segment has no bodies yet.
  await arena.run(999, () => first.isLoadSuccess());
  first.onBeHit(arena.needle.node);
  expect([first.hp, last.nowBodys.length]).toEqual([20, 0]);
  // At 4 units per update and 40 between pieces, one enters about every ten updates, so 999 is a
  // generous cap and not the expected wait.
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  for (const segment of chain.fenduanObject) segment.onBeHit(arena.needle.node);
  expect(chain.fenduanObject.map((segment) => segment.hp)).toEqual([10, 10, 10]);
  // Head, three times five bodies, tail.
  expect(gaps(chain)).toEqual(Array(16).fill(40));
  expect(chain.getDragonBodyCut(last.nowBodys[2])).toBe(last);
  expect(chain.getDragonBodyCut(chain.nowTail!)).toBeNull();
});

test('a hit makes its segment pop, but only the struck body flashes', async () => {
  const chain = await arena.add({ hp: 1000, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  const { nowBodys } = chain.fenduanObject[1];
  const bodies = chain.fenduanObject.flatMap((segment) => segment.nowBodys);
  // Numbers the bodies across all segments, so the five of the middle segment are 5 to 9 and its
  // `nowBodys[3]` is 8.
  const indices = (isShown: (node: Node) => boolean) =>
    bodies.flatMap((node, i) => (isShown(node) ? [i] : []));
  const reacting = () => [
    indices((node) => node.scale > 1),
    indices((node) => node.getComponent(Skeleton)!.flash > 0),
  ];
  const all = [5, 6, 7, 8, 9];
  // In the second case the needle is at a point where the segment has no body, and then all five
  // bodies flash.
  for (const [place, white] of [
    [nowBodys[3].worldPosition, [8]],
    [{ x: 0, y: 0 }, all],
  ] as const) {
    arena.needle.node.worldPosition = place;
    chain.fenduanObject[1].beHitBy(arena.needle);
    await arena.run(2);
    expect(reacting()).toEqual([all, white]);
    await arena.run(20);
    expect(reacting()).toEqual([[], []]);
  }
});

test('the strongest segment is the first with the most hit points, and none when all are empty', async () => {
  const chain = await arena.add({ speed: 4 });
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  const [first, second] = chain.fenduanObject;
  // All three have 20 hit points, and a tie goes to the front one. One hit takes it to 10, so the
  // second leads.
  expect(Logic_Game.getMaxHpFenDuan()).toBe(first);
  first.onBeHit(arena.needle.node);
  expect(Logic_Game.getMaxHpFenDuan()).toBe(second);
  arena.needle.harm = 1000;
  for (const segment of chain.fenduanObject) segment.onBeHit(arena.needle.node);
  // All segments are empty, but the chain is not over, because the deaths follow one another.
  expect([chain.isOver, Logic_Game.getMaxHpFenDuan()]).toEqual([false, null]);
});

test('segments that are emptied together burst within moments, and never show 0', async () => {
  const chain = await arena.add({ segments: 8, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  arena.needle.harm = 1000;
  for (const segment of chain.fenduanObject) segment.onBeHit(arena.needle.node);
  const shown = arena.layers.labels.children.map((node) => node.getComponent(Item_Hp)!.hpLabel.string);
  // Seven labels for eight segments: one segment has already burst, the others wait with a blank
  // label.
  expect(shown).toEqual(Array(7).fill(''));
  // One every four updates, since deaths are at least 51 ms apart.
  expect(Math.floor((await arena.run(99, () => chain.isOver)) / 4)).toBe(7);
});

test('when a segment dies the front retreats while the rest advances at half speed', async () => {
  const chain = await arena.add({ segments: 4, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  const [first, second] = chain.fenduanObject;
  second.cleanFenDuan();
  // The head and the five bodies of the first segment are detached. Two segments of five and the
  // tail remain.
  expect([chain.breakBody.length, chain.dragonChain.length]).toEqual([6, 11]);
  const before = places(chain);
  await arena.run(1);
  const after = places(chain);
  // Index 0 is the head and index 6 the first piece of the rest. The surplus gap of 200 thus
  // shrinks by 12 per update and is closed after about 17.
  expect([after[0] - before[0], after[6] - before[6]]).toEqual([-10, 2]);
  await arena.run(99, () => chain.breakBody.length === 0);
  expect(gaps(chain)).toEqual(Array(16).fill(40));
  expect([first.nowBodys.length, results]).toEqual([5, []]);
  const [x] = places(chain);
  await arena.run(1);
  // Once rejoined, the chain moves at its full 4 units per update again.
  expect(places(chain)[0] - x).toBeCloseTo(4);
});

test('a gap in the retreating part closes too, and the head leads again', async () => {
  const chain = await arena.add({ segments: 5, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  chain.fenduanObject[3].cleanFenDuan();
  chain.fenduanObject[1].cleanFenDuan();
  // In front are the head and the segments 0 and 2, with a gap between them; behind are segment 4
  // and the tail.
  expect([chain.breakBody.length, chain.dragonChain.length]).toEqual([11, 6]);
  await arena.run(99, () => chain.breakBody.length === 0);
  expect(gaps(chain)).toEqual(Array(16).fill(40));
  expect(chain.dragonChain[0]).toBe(chain.head);
});

test('a chain whose last spawned piece died regroups at the start and keeps growing', async () => {
  const chain = await arena.add({ segments: 3, speed: 4 });
  const [, second] = chain.fenduanObject;
  await arena.run(999, () => second.isLoadSuccess());
  second.cleanFenDuan();
  // Nothing has spawned behind the second segment yet, so its death leaves all remaining pieces in
  // the detached part.
  expect(chain.dragonChain).toEqual([]);
  await arena.run(999, () => isWhole(chain));
  // The head, two segments of five and the tail are 12 pieces, hence 11 gaps.
  expect(gaps(chain)).toEqual(Array(11).fill(40));
});

test('a knock-back waits for the detached part, blocks damage, and lets the rear enter again', async () => {
  const chain = await arena.add({ segments: 4, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  const [first, second, third] = chain.fenduanObject;
  first.cleanFenDuan();
  const done = vi.fn<() => void>();
  chain.fuhuoDragon(500, 20, done);
  // The head is detached after the first segment's death, so the knock-back is accepted but does
  // not start yet.
  expect(chain.moveState).toBe(1);
  await arena.run(99, () => chain.moveState === 2);
  const [head] = places(chain);
  // A weaker knock-back does not shorten a revive's knock-back.
  chain.fuhuoDragon(10, 1);
  await arena.run(25);
  // 480 is 24 steps of 20. Had the weaker call replaced the first, the head would have fallen back
  // far less.
  expect(head - places(chain)[0]).toBeCloseTo(480);
  second.onBeHit(arena.needle.node);
  // The hit is blocked, the third segment has been pushed out of the field again, and the callback
  // waits for the end.
  expect([second.hp, third.isLoadSuccess(), done.mock.calls.length]).toEqual([20, false, 0]);
  await arena.run(70, () => done.mock.calls.length > 0);
  expect(chain.moveState).toBe(1);
  await arena.run(999, () => isWhole(chain));
  expect([gaps(chain), done.mock.calls.length]).toEqual([Array(16).fill(40), 1]);
  // The dead first segment stays empty when the rear enters again.
  expect(chain.fenduanObject.map((segment) => segment.nowBodys.length)).toEqual([0, 5, 5, 5]);
});

test('a complete segment ignores hits during a knock-back and takes them again afterwards', async () => {
  const chain = await arena.add({ speed: 4 });
  await arena.run(999, () => isWhole(chain));
  await arena.run(30);
  const [segment] = chain.fenduanObject;
  // A push of 40 is short enough to leave the front segment complete, so the ignored hit is due to
  // the knock-back and not to a lack of bodies.
  chain.fuhuoDragon(40, 20);
  await arena.run(10);
  segment.onBeHit(arena.needle.node);
  expect([chain.moveState, segment.isLoadSuccess(), segment.hp]).toEqual([2, true, 20]);
  await arena.run(99, () => chain.moveState === 1);
  segment.onBeHit(arena.needle.node);
  expect(segment.hp).toBe(10);
});

test("the role's slow-down bonus of 10 % slows a chain by a tenth", async () => {
  HallMgr.playerBaseAttribute = new PlayerBaseAttribute();
  HallMgr.playerBaseAttribute.AddValueByType(6, 10);
  const chain = await arena.add({ speed: 2 });
  const [start] = places(chain);
  await arena.run(100);
  // 2 units per update, less a tenth, are 1.8, which makes 180 after 100 updates.
  expect(places(chain)[0] - start).toBeCloseTo(180);
});

test('segments die in sequence, the win fires once, and every pooled node is returned', async () => {
  const chain = await arena.add({ segments: 4, speed: 4, boxes: [1, 2, 1, 3] });
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  arena.needle.harm = 50;
  for (const segment of chain.fenduanObject) segment.onBeHit(arena.needle.node);
  // All four are emptied at once, yet only one has died so far.
  expect(chain.fendundiecount).toBe(1);
  // One dies at its next hit after 50 ms; a periodic scan finds the others, one every half second.
  await arena.run(4);
  chain.fenduanObject[1].onBeHit(arena.needle.node);
  expect(chain.fenduanObject[1].isDie).toBe(true);
  await arena.run(95, () => chain.isOver);
  expect([results, boxes]).toEqual([[1], [1, 2]]);
  // Leaves time for a second win event, which must not come, and for the last effects to return
  // their nodes.
  await arena.run(60);
  expect([results, [...out].map((node) => node.name)]).toEqual([[1], []]);
});

test('leaving a battle opens no chest and leaks no body', async () => {
  const chain = await arena.add({ segments: 4, speed: 4, boxes: [2, 2, 2, 2] });
  await arena.run(300);
  chain.fenduanObject[0].cleanFenDuan();
  // Drops what the death above has reported, so only chests opened by `removeAllBody` would count.
  boxes = [];
  chain.removeAllBody();
  await arena.run(60);
  // HP labels belong to the layer that shows them.
  expect([boxes, [...out].map((node) => node.name)]).toEqual([[], Array(3).fill('item_Hp')]);
});

test('the damage of a hit', async () => {
  const chain = await arena.add({ segments: 2, hp: 1000, speed: 4 });
  await arena.run(999, () => isWhole(chain));
  await arena.run(20);
  const [segment] = chain.fenduanObject;
  const numbers = () =>
    arena.layers.hurtNode.children.map((one) => {
      const { txt_hurt, iconLb } = one.getComponent(Item_Hurt)!;
      // Joins both labels, so the number is found whichever of them shows it.
      return txt_hurt.string + iconLb.string;
    });
  arena.needle.harm = 100;
  segment.addAbnormal(abnormalType.armor, { isjihuo: true, value: 20 });
  segment.onBeHit(arena.needle.node, abnormalType.normal, false, 0.5);
  // The loss of 180 fits 100 × 1.2 for the status value of 20, times 1.5 for the last argument.
  // Adding the two shares instead would give 170. The number shown must match the hit points lost.
  expect([segment.hp, numbers()]).toEqual([820, ['180']]);
});
