/*
 * Drives skeleton animation update by update and compares the events, completions and poses it
 * produces. Listeners append to a shared log, which steps() returns and empties, so each
 * expectation covers just the updates since the last one. An update lasts 1/60 s, which turns
 * animation times into step counts: 'walk' loops every 6 updates and 'hit' ends on the 12th. A
 * fresh skeleton is placed in the world before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  addSystem,
  has,
  instantiate,
  node,
  Node,
  part,
  prefab,
  Skeleton,
  SkeletonData,
  step,
  stopAll,
  world,
  type Figure,
  type PartShelf,
} from '@/engine';

/**
 * Stands in for a picture lookup: any name yields a square of the requested width, so no images
 * have to be loaded.
 */
const shelf: PartShelf = (picture, width) => ({
  ...{ picture, width, height: width, pinX: 0, pinY: 0, shown: width, tint: 0xffffff, edge: null },
});
const data = (figure: Figure) => new SkeletonData(() => figure, shelf);

/** An arm that swings; `hit` falls between two updates, `end` on the last one. */
const puppet = data({
  bones: { arm: [0, 10, 0, 'arm', 20], hand: ['arm', 30, 0] },
  anims: {
    walk: { len: 0.1, loop: true, keys: { arm: { r: '0 0, lin .1 60' } }, events: [[0.04, 'step']] },
    hit: {
      len: 0.2,
      keys: { arm: { r: '0 0, lin .2 90' } },
      events: [
        [0, 'begin'],
        [0.11, 'hit'],
        [0.2, 'end'],
      ],
    },
  },
});

let told: string[] = [];
let skeleton: Skeleton;

/**
 * Completions are logged as "hit done" and events as "hit begin", so one text shows both and their
 * relative order.
 */
function stand(figure = puppet): Skeleton {
  const one = world.addChild(new Node('puppet')).addComponent(Skeleton);
  one.data = figure;
  one.onComplete = (name) => told.push(`${name} done`);
  one.onEvent = (event, name) => told.push(`${name} ${event}`);
  return one;
}

async function steps(count: number): Promise<string> {
  for (let i = 0; i < count; i++) await step();
  const text = told.join(', ');
  // Assigning a new array is fine because the listeners read the variable on each call rather than
  // keeping the old array.
  told = [];
  return text;
}

beforeEach(() => {
  world.destroyAllChildren();
  told = [];
  skeleton = stand();
});

test('events fire in order; completion fires once for a single play and once per loop', async () => {
  skeleton.setAnimation('hit');
  expect(await steps(6)).toBe('hit begin');
  // Six updates reach 0.1 s and the seventh 0.117 s, so the event at 0.11 s belongs to the
  // seventh.
  expect(await steps(1)).toBe('hit hit');
  expect(await steps(30)).toBe('hit end, hit done');
  skeleton.setAnimation('walk');
  expect(await steps(12)).toBe('walk step, walk done, walk step, walk done');
  skeleton.timeScale = 2;
  // At double speed six updates cover 0.2 s, which is two loops of 'walk'.
  expect(await steps(6)).toBe('walk step, walk done, walk step, walk done');
});

test('a listener can play another animation or remove the node; the rest of that update is dropped', async () => {
  // One update now covers 20/60 = 0.33 s, more than the whole 0.2 s of 'hit', so begin, hit and
  // end all fall due together. Switching animation at 'hit' must drop 'end'.
  skeleton.timeScale = 20;
  skeleton.onEvent = (event) => {
    told.push(event);
    if (event === 'hit') skeleton.setAnimation('walk');
  };
  skeleton.setAnimation('hit');
  expect(await steps(1)).toBe('begin, hit');
  expect(skeleton.animation).toBe('walk');
  skeleton.onEvent = () => {
    told.push('away');
    skeleton.node.removeFromParent();
  };
  // The same long update spans several loops of 'walk', yet removing the node at the first event
  // leaves a single entry.
  expect(await steps(2)).toBe('away');
  skeleton.onEvent = null;
  skeleton.timeScale = 1;
  world.addChild(skeleton.node);
  expect(await steps(7)).toBe('walk done');
});

test("a missing animation is reported once and ends in the node's first update", async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  skeleton.onComplete = (name) => {
    told.push(name);
    // Setting the missing animation again from its own completion must wait for the next update,
    // otherwise one update would log several names. The length check bounds the recursion if that
    // rule fails.
    if (told.length < 3) skeleton.setAnimation(name, true);
  };
  skeleton.setAnimation('fly', true);
  expect(told).toEqual([]);
  expect(await steps(1)).toBe('fly');
  expect(await steps(1)).toBe('fly');
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
});

test('a skeleton pauses while its node is inactive, and can be configured meanwhile', async () => {
  skeleton.setAnimation('hit');
  await steps(5);
  skeleton.node.active = false;
  expect(await steps(60)).toBe('');
  skeleton.node.active = true;
  // Five updates before the pause plus two after make seven, the one that passes 0.11 s. The 60
  // updates in between add nothing.
  expect(await steps(2)).toBe('hit hit');
  skeleton.node.removeFromParent();
  skeleton.setAnimation('hit');
  expect(await steps(60)).toBe('');
  world.addChild(skeleton.node);
  // The animation set while the node was detached starts from its beginning at the first update
  // after the return.
  expect(await steps(1)).toBe('hit begin');
});

test('a late listener receives only later events', async () => {
  skeleton.onEvent = null;
  skeleton.onComplete = null;
  skeleton.setAnimation('walk');
  await steps(9);
  skeleton.onComplete = () => told.push('done');
  // Nine updates already completed one loop unheard. Three more reach 0.2 s, the end of the second
  // loop, and that one is reported.
  expect(await steps(3)).toBe('done');
});

const puppets = prefab(
  'puppets',
  {},
  has(Skeleton, { data: puppet, autoplay: 'hit', sockets: { hand: part('sword') } }),
  node('sword', {}),
);

test('sockets follow their bones before contacts are detected, also on mirrored nodes', async () => {
  const root = world.addChild(instantiate(puppets));
  root.setScale(-1, 1);
  const sword = root.getChildByName('sword')!;
  const seen: number[] = [];
  addSystem('contacts', () => {
    // The check keeps the system from reading the sword once it has been destroyed.
    if (sword.isValid) seen.push(Math.round(sword.worldPosition.x), Math.round(sword.worldPosition.y));
  });
  await steps(1);
  // After one update the arm has turned 90 × (1/60) / 0.2 = 7.5 degrees. The hand is then at 10 +
  // 30 cos 7.5° ≈ 40 and 30 sin 7.5° ≈ 4, and the root's scale of -1 negates x. Sockets updated
  // after the contacts phase would show an older position here.
  expect(seen).toEqual([-40, 4]);
  await steps(20);
  // At 90 degrees the hand is at (10, 30), mirrored to (-10, 30). The sword's own angle is local,
  // so it stays 90.
  expect(seen.slice(-2)).toEqual([-10, 30]);
  expect(sword.angle).toBeCloseTo(90);
});

test('a pooled skeleton restarts its autoplay animation and keeps its listeners', async () => {
  const root = world.addChild(instantiate(puppets));
  const one = root.getComponent(Skeleton)!;
  one.onComplete = (name) => told.push(name);
  await steps(5);
  stopAll(root);
  root.removeFromParent();
  expect(one.animation).toBe('');
  world.addChild(root);
  // 'hit' lasts 12 updates, so 11 silent ones followed by a completion prove a restart from zero.
  // Resuming after the first five updates would have finished sooner.
  expect(await steps(11)).toBe('');
  expect(await steps(1)).toBe('hit');
});

test('new skeleton data continues the animation of the same name; data that loads late is awaited', async () => {
  const late = world.addChild(new Node('late')).addComponent(Skeleton);
  late.setAnimation('walk');
  late.data = puppet;
  await steps(3);
  // Three updates are half of the 0.1 s swing from 0 to 60 degrees, so the arm stands at 30
  // degrees and its sine is expected here.
  expect(late.pose()!.places[1]).toBeCloseTo(Math.sin(Math.PI / 6));
  late.data = data({ bones: { head: [0] }, anims: { walk: { len: 1, loop: true } } });
  expect([late.animation, late.time]).toEqual(['walk', 0]);
});

test('synchronised skeletons share their frames, each slightly behind the previous one', async () => {
  const [first, second, third] = [0, 0, 0.05].map((behind) => {
    const one = stand();
    one.behind = behind;
    one.setAnimation('walk');
    return one;
  });
  await steps(3);
  // toBe compares identity: skeletons at the same moment return the very same pose object, so a
  // caller that changed one would change the other.
  expect(second.pose()).toBe(first.pose());
  expect(third.pose()).not.toBe(first.pose());
  const { rig } = first.data!;
  // Adding a number this small to a length of 0.1 gives exactly 0.1 in floating point, so wrapping
  // a negative time can land on the length itself. A frame must still be found there.
  expect(rig.frameAt(rig.animation('walk'), -1e-18)).toBeDefined();
});
