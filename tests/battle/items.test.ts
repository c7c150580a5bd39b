/*
 * Checks how battle items behave over time, by advancing an arena update by update and reading
 * health, texts and node parents. A new arena and a chain of three segments with 1000 hp are built
 * before each test, so a test can alter the chain, the needle or the layers freely. Effects are
 * fetched, put on a layer and only then initialised. The tests then stop shortly before and
 * shortly after an expected moment; at 60 updates a second, the two counts bracket it closely.
 */
import { beforeEach, expect, test } from 'vitest';
import { instantiate, loadBundle, Prefab, step, view, type Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { loadConfig } from '@/excel';
import type { DragonView } from '@/battle/chains/DragonView';
import { abnormalType, EffectType, HurtType } from '@/battle/Const_Game';
import type { BattleScreen } from '@/battle/contracts';
import { BaseEffect, type EffectArgs } from '@/battle/effects/BaseEffect';
import { EffectFactory } from '@/battle/factories/EffectFactory';
import { Item_Hurt } from '@/battle/items/Item_Hurt';
import { Item_jinbi } from '@/battle/items/Item_jinbi';
import { Item_Line } from '@/battle/items/Item_Line';
import { Item_tag } from '@/battle/items/Item_tag';
import { Logic_Game } from '@/battle/Logic_Game';
import { steps } from '../time';
import { Arena, Needle } from './arena';

let arena: Arena;
let chain: DragonView;

loadConfig('dragoneffect', {
  header: ['id', 'effectres', 'effectaniname'],
  rows: { 1: ['1', 'effect_huo', 'animation'], 6: ['6', 'effect_dubomb', 'animation'] },
});

beforeEach(async () => {
  arena = await Arena.open();
  chain = await arena.add({ segments: 3, hp: 1000, speed: 4 });
  await arena.run(999, () => chain.addBody > chain.bodylen);
  await arena.run(20);
});

/**
 * Starts the request, advances two updates and only then awaits the node, because nothing else
 * moves the game on while the test is waiting. The node is on its layer before init runs. A null
 * node fails the test here.
 */
async function effect(id: number, type: EffectType, args: EffectArgs): Promise<Node> {
  const getting = EffectFactory.getEffect(id);
  await step();
  await step();
  const node = (await getting)!;
  arena.layers.addEffect(node);
  node.getComponent(BaseEffect)!.init(id, type, arena.needle, args);
  return node;
}

test('a status ticks evenly and ends; recycled early, it releases the segment', async () => {
  const [segment] = chain.fenduanObject;
  const burn = abnormalType.burn;
  const args = { continuetime: 3, dealytime: 0.5, tagFenDuan: segment, abnormalType: burn };
  // The test sets the status itself; the effect is expected to deal the damage and to remove the
  // status when it ends.
  segment.addAbnormal(burn, { isjihuo: true, value: 0 });
  const node = await effect(1, EffectType.continuous, args);
  // 170 updates are about 2.8 seconds: five ticks, 0.5 seconds apart, take 10 each, so 1000
  // becomes 950.
  await arena.run(170);
  expect([segment.hp, segment.isHaveAbnormal(burn)]).toEqual([950, true]);
  // 182 updates are just over the 3 seconds requested: the sixth tick has landed, the status is
  // gone and the node is detached.
  await arena.run(12);
  expect([segment.hp, segment.isHaveAbnormal(burn), node.parent]).toEqual([940, false, null]);

  segment.addAbnormal(burn, { isjihuo: true, value: 0 });
  // Recycled straight after init, the effect never reaches its own end, so putting it back must
  // clear the status. Otherwise the segment would go on counting as burning.
  EffectFactory.putNode(await effect(1, EffectType.continuous, args));
  expect(segment.isHaveAbnormal(burn)).toBe(false);
});

// The last column holds two update counts around the hit. An attacktime of 0.2 seconds is 12
// updates, between 11 and 13; with 0 the hit falls between 36 and 39.
test.each([
  ['when it is told to', 0.2, [11, 13]],
  ['at its end', 0, [36, 39]],
])('an impact hits once, %s', async (_, attacktime, [before, after]) => {
  const [segment] = chain.fenduanObject;
  await effect(6, EffectType.oneTime, { attacktime, arrFenDuan: [segment] });
  await arena.run(before);
  expect(segment.hp).toBe(1000);
  await arena.run(after - before);
  expect(segment.hp).toBe(990);
  // A further second shows that no second hit follows and that the layer is empty again.
  await arena.run(60);
  expect([segment.hp, arena.layers.others.children.length]).toEqual([990, 0]);
});

test('a beam repeatedly hits everything it crosses until one of its ends is gone', async () => {
  const [first, second, third] = chain.fenduanObject;
  const end = arena.root.addChild(instantiate(arena.needle.node)).getComponent(Needle)!;
  const { needle } = arena;
  // The chain stands still, so only the first segment stays under the beam.
  chain.isstop = true;
  arena.root.addChild(needle.node);
  needle.node.setPosition(first.nowTagNode!.x, 200);
  end.node.setPosition(first.nowTagNode!.x + 20, -200);
  const beam = NodePoolMgr.get('item_line')!;
  arena.layers.addOhterNode(beam);
  beam.getComponent(Item_Line)!.init(needle, end);
  await arena.run(61);
  // Two hits of 10 land within 61 updates, and the segments beside the beam lose nothing.
  expect([first.hp, second.hp, third.hp]).toEqual([980, 1000, 1000]);
  // The ends are 20 apart across and 400 down, about 400.5 in all, and the beam is scaled to that
  // distance. The precision of 1 tolerates a difference below 0.05.
  expect(beam.scaleX).toBeCloseTo(0.8, 1);
  // The flag alone marks this end as gone, although its node is still in the tree; the beam must
  // notice it within two updates.
  end.isclean = true;
  await arena.run(2);
  expect(beam.parent).toBeNull();
});

test('a slow-down lasts one second longer than requested, and removes its own marker', async () => {
  const speeds = () => chain.getMoveSpeed();
  // The speed of 4 times 0.5 gives 2. With a continuetime of 1 the slow-down still holds after 118
  // updates and is over after 122, so it lasts about 2 seconds.
  chain.abnormalType.set(abnormalType.jiansu, { continuetime: 1, bizhi: 0.5, waittime: 1 });
  chain.addJianShuEff();
  const [mark] = arena.layers.others.children;
  await arena.run(118);
  expect([speeds(), mark.parent !== null]).toEqual([2, true]);
  await arena.run(4);
  expect([speeds(), mark.parent]).toEqual([4, null]);
});

// The base speed is 4. A burst of 1.5 adds one and a half times that, giving 10; a full slow-down
// would leave 0 but ends at 0.3; a speed step of 2 doubles it to 8.
test.each([
  ['a burst of speed', { addspeed: 1.5 }, 10],
  ['slow stretches never stop a chain', { jianshubizhi1: 1 }, 0.3],
  ["the player's speed step", { kuaiSpeed: 2 }, 8],
])('the speed of a chain: %s', (_, change, speed) => {
  expect(Object.assign(chain, change).getMoveSpeed()).toBe(speed);
});

test('a damage number shows the kind of hit, completes its flight and returns to the pool', async () => {
  const numbers = arena.layers.hurtNode.children;
  // Harm and kind are set before the hit, since onBeHit receives only the needle's node. 12345 is
  // shown shortened, as 1.2w.
  Object.assign(arena.needle, { harm: 12345, kind: HurtType.critical });
  chain.fenduanObject[1].onBeHit(arena.needle.node);
  const { txt_hurt, iconLb } = numbers[0].getComponent(Item_Hurt)!;
  expect([txt_hurt.string, iconLb.string, txt_hurt.color.hex]).toEqual(['1.2w', 'b', 0xff0000]);
  await steps(35);
  expect(numbers).toHaveLength(1);
  await steps(3);
  expect(numbers).toHaveLength(0);
});

test('hits of one kind on a segment add up in one number, which stays on the screen', async () => {
  const numbers = arena.layers.hurtNode.children;
  const texts = () => numbers.map((node) => node.getComponent(Item_Hurt)!.txt_hurt.string);
  const hit = (segment: number, kind: HurtType) => {
    Object.assign(arena.needle, { harm: 10, kind });
    chain.fenduanObject[segment].onBeHit(arena.needle.node);
  };
  // The two normal hits share one number and the critical one gets its own, even though it comes
  // between them.
  for (const kind of [HurtType.normal, HurtType.critical, HurtType.normal]) hit(1, kind);
  await steps(10);
  // Ten updates later a normal hit still joins the first number, making 30, while the same kind on
  // another segment opens a third number.
  hit(1, HurtType.normal);
  hit(0, HurtType.normal);
  await steps(15);
  expect(texts()).toEqual(['30', '10', '10']);
  // The first number is now 25 updates old and takes no more hits, so this one opens a fourth.
  hit(1, HurtType.normal);
  expect(texts()).toEqual(['30', '10', '10', '10']);

  // The segment is moved to the left edge. The 40 updates outlast the earlier numbers, so the next
  // hit's number is the first child.
  chain.fenduanObject[0].nowTagNode!.x = -view.width / 2;
  await steps(40);
  hit(0, HurtType.normal);
  await steps(30);
  expect(numbers[0].world.x).toBeGreaterThan(40);
});

test('a coin scatters, flies to the counter and only then counts', async () => {
  const game = (await loadBundle('game'))!;
  NodePoolMgr.register('item_jinbi', game.peek('prefabs/item/item_jinbi', Prefab)!, 1);
  const coin = arena.root.addChild(NodePoolMgr.get('item_jinbi')!);
  const counted: number[] = [];
  // The stub offers nothing but addCoin, which records each value the coin hands over.
  Logic_Game.game = { addCoin: (value: number) => counted.push(value) } as unknown as BattleScreen;
  coin.getComponent(Item_jinbi)!.init(0.1, { x: 50, y: -20 }, { x: -320, y: 600 }, 2.5);
  await steps(47);
  // After 47 updates the coin is still in the tree and nothing has been counted; three more bring
  // the value, exactly once, with the coin at its target.
  expect([counted, coin.parent]).toEqual([[], arena.root]);
  await steps(3);
  expect([counted, coin.parent, coin.position]).toEqual([[2.5], null, { x: -320, y: 600 }]);
});

test('the patient calls more often once the head is near', async () => {
  const game = (await loadBundle('game'))!;
  const patient = arena.root.addChild(instantiate(game.peek('prefabs/item/item_tag', Prefab)!));
  const { speakNode } = patient.getComponent(Item_tag)!;
  // Counts the updates in which the call is visible and returns them as rounded seconds, so a few
  // updates more or less don't matter.
  const calls = async (seconds: number) => {
    let updates = 0;
    for (let i = 0; i < seconds * 60; i++) {
      await step();
      if (speakNode.active) updates++;
    }
    return Math.round(updates / 60);
  };
  patient.x = chain.nowHead!.x + 900;
  // The call shows for 6 of 22 seconds at a distance of 900, and for 12 of 20 at 400.
  expect(await calls(22)).toBe(6);
  patient.x = chain.nowHead!.x + 400;
  expect(await calls(20)).toBe(12);
});
