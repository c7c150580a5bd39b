/*
 * Checks the engine's time: the order of phases in an update, the clock, component timers and
 * tweens. Callbacks write to one shared list, often with the number of the current update, and
 * told() joins and empties it so the exact order can be compared. An update is 1/60 s; component
 * timers and tweens count in seconds, the clock in milliseconds. Before each test the world is
 * emptied, the clock reset and leftover entries discarded.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  addSystem,
  clock,
  Component,
  easings,
  faults,
  Node,
  Opacity,
  Sprite,
  step,
  stopAll,
  stopTweens,
  tween,
  UPDATE,
  world,
} from '@/engine';
import { steps } from '../time';

class Timed extends Component {}

let calls: string[] = [];

function told(): string {
  const text = calls.join(' ');
  calls = [];
  return text;
}

function timed(): Timed {
  return world.addChild(new Node('timed')).addComponent(Timed);
}

// told() comes last, so anything logged during the clean-up is discarded as well.
beforeEach(() => {
  world.destroyAllChildren();
  clock.reset(0);
  told();
});

test('an update runs its phases in order, and microtasks finish before the next update', async () => {
  class All extends Component {
    override start(): void {
      calls.push('start');
    }
    override update(): void {
      calls.push('update');
      void (async () => {
        // Fifty chained microtasks stand for a long promise chain; 'promise' must still appear
        // before the next update's 'clock'.
        for (let i = 0; i < 50; i++) await Promise.resolve();
        calls.push('promise');
      })();
    }
  }
  const all = world.addChild(new Node()).addComponent(All);
  // The phases are registered out of order on purpose of the comparison below, which expects them
  // by phase rather than by registration. The isValid check silences these systems once the
  // component is destroyed.
  for (const phase of ['layout', 'contacts', 'animation', 'touches'] as const) {
    addSystem(phase, () => all.isValid && calls.push(phase));
  }
  // The factor converts UPDATE from seconds to milliseconds, so this fires once per update.
  clock.every(1000 * UPDATE, () => calls.push('clock'));
  all.schedule(() => calls.push('timer'));
  tween(all.node)
    .call(() => calls.push('tween'))
    .forever()
    .start();
  const each = 'update timer tween animation contacts layout promise';
  await steps(2);
  // 'start' appears once, in the first update, after the touches and before the component's first
  // update hook.
  expect(told()).toBe(`clock touches start ${each} clock touches ${each}`);
});

test('the clock advances only with updates, and a shorter period fires several times per update', async () => {
  clock.setDate(5000);
  clock.every(5, () => calls.push('x'));
  const late = clock.after(500, () => calls.push('late'));
  clock.after(500, () => calls.push(`at ${clock.now()}`));
  clock.after(300, () => late.cancel());
  await steps(29);
  // 29 updates are 483.3 ms, which holds 96 periods of 5 ms. Joined with spaces, 96 one-letter
  // entries are 96 × 2 - 1 characters long.
  expect([told().length, clock.now()]).toEqual([96 * 2 - 1, 5483]);
  await step();
  // The thirtieth update covers 485, 490, 495 and 500 ms. At 500 the one-shot comes before the
  // periodic call, and the cancelled one is absent.
  expect(told()).toBe('x x x at 5500 x');
  // monotonic() ignores the date set above and counts from the reset.
  expect(clock.monotonic()).toBeCloseTo(500);
});

// Each row arms a timer and lists the updates, out of 12, in which it fires. The arguments are
// callback, interval, number of repeats and first delay: an interval of 5 updates with a first
// delay of 1 fires at 1, 6 and 11. A repeat count excludes the first call, so 2 repeats make 3
// calls.
test.each<[string, (one: Timed, call: () => void) => void, string]>([
  ['once, on the next update', (one, call) => one.scheduleOnce(call), '1'],
  ['every update', (one, call) => one.schedule(call), '1 2 3 4 5 6 7 8 9 10 11 12'],
  ['first after one interval', (one, call) => one.schedule(call, 4 * UPDATE), '4 8 12'],
  ['two repeats are three calls', (one, call) => one.schedule(call, UPDATE, 2), '1 2 3'],
  ['a first delay of its own', (one, call) => one.schedule(call, 5 * UPDATE, Infinity, UPDATE), '1 6 11'],
  ['cancelled', (one, call) => (one.schedule(call), one.unschedule(call)), ''],
  ['all cancelled', (one, call) => (one.schedule(call), one.unscheduleAll()), ''],
  ['dead with its component', (one, call) => (one.schedule(call), one.destroy()), ''],
])('a timer: %s', async (_, arm, expected) => {
  let now = 1;
  // The callback reads now when it fires, so the entry is the number of the running update.
  arm(timed(), () => calls.push(`${now}`));
  for (; now <= 12; now++) await step();
  expect(told()).toBe(expected);
});

test('a timer armed in an update hook waits for the next update as well', async () => {
  class Eager extends Component {
    override update(): void {
      calls.push('update');
      // Timers run after the update hook within one update, so without a rule this would fire at
      // once. The expected order shows the first timer firing in the second update, which also
      // arms the next one.
      this.scheduleOnce(() => calls.push('timer'));
    }
  }
  world.addChild(new Node()).addComponent(Eager);
  await steps(2);
  expect(told()).toBe('update update timer');
});

test('scheduling again only changes the interval; a one-shot may arm itself in its call', async () => {
  const one = timed();
  let now = 0;
  const call = () => calls.push(`${now}`);
  one.schedule(call, 10 * UPDATE);
  const again = () => {
    calls.push(`again ${now}`);
    // The one-shot arms itself again at update 2 and fires at 4, where the condition stops it.
    if (now < 4) one.scheduleOnce(again, 2 * UPDATE);
  };
  one.scheduleOnce(again, 2 * UPDATE);
  for (now = 1; now <= 4; now++) await step();
  // Four updates have already counted towards the old interval of 10. They are kept, so the new
  // interval of 6 is reached at update 6 and then at 12. The scheduleOnce of the same callback
  // adds no call at update 5.
  one.schedule(call, 6 * UPDATE);
  one.scheduleOnce(call);
  for (; now <= 12; now++) await step();
  expect(told()).toBe('again 2 again 4 6 12');
});

test('a timer carries its remainder over: one of 0.02 s fires 50 times a second', async () => {
  timed().schedule(() => calls.push('x'), 0.02);
  await steps(60);
  // The period is 1.2 updates. Starting again from zero after each call would round it up to two
  // updates and give just 30 calls.
  expect(calls).toHaveLength(50);
});

test.each<[string, (node: Node) => void, (node: Node) => void]>([
  ['hidden', (node) => (node.active = false), (node) => (node.active = true)],
  ['detached', (node) => node.removeFromParent(), (node) => world.addChild(node)],
])('while a node is %s its pending timer waits; a new one and its tweens run', async (_, leave, comeBack) => {
  const one = timed();
  one.scheduleOnce(() => calls.push('pending'), 4 * UPDATE);
  tween(one.node)
    .to(10 * UPDATE, { x: 10 })
    .start();
  // Two of the pending timer's four updates pass here. The other two are counted after the node
  // comes back, so it fires in the second update from then.
  await steps(2);
  leave(one.node);
  one.scheduleOnce(() => calls.push('new'), 2 * UPDATE);
  await steps(10);
  // The new timer fired after its two updates and the tween finished its ten, both while the node
  // was away.
  expect([told(), one.node.x]).toEqual(['new', 10]);
  comeBack(one.node);
  await step();
  expect(told()).toBe('');
  await step();
  expect(told()).toBe('pending');
});

test('a node and its opacity are two targets', async () => {
  const { node } = timed();
  const opacity = node.addComponent(Opacity);
  tween(node).to(UPDATE, { x: 10 }).start();
  tween(opacity).to(UPDATE, { opacity: 0 }).start();
  // Stopping the node's tweens leaves x at 0, while the opacity, a separate target, still reaches
  // its end value.
  stopTweens(node);
  await step();
  expect([node.x, opacity.opacity]).toEqual([0, 0]);
});

test.each<[string, (node: Node) => void]>([
  ['stopAll', stopAll],
  ['destroy', (node) => node.destroy()],
])('%s ends the timers and tweens of a whole subtree, those of colours and records too', async (_, end) => {
  const root = world.addChild(new Node('root'));
  const inner = root.addChild(new Node('inner'));
  const sprite = inner.addComponent(Sprite);
  // Shadows the outer told() inside this test and builds tween options that log a label on each
  // update.
  const told = (what: string) => ({ onUpdate: () => void calls.push(what) });
  sprite.schedule(() => calls.push('timer'));
  tween(inner).to(1, { x: 1 }, told('node')).start();
  tween(sprite).to(1, { flash: 1 }, told('component')).start();
  tween(sprite.color).to(1, { r: 0 }, told('colour')).start();
  // A plain record has no node of its own. Passing inner as the owner ties the tween to that
  // node's life.
  tween({ size: 0 }, inner).to(1, { size: 1 }, told('record')).start();
  await step();
  // splice(0) returns the entries and empties the list, so the next check sees just what happens
  // after the end.
  expect(calls.splice(0)).toEqual(['timer', 'node', 'component', 'colour', 'record']);
  end(root);
  await step();
  expect(calls).toEqual([]);
});

test('a tween whose owner is gone never begins', async () => {
  const { node } = timed();
  node.destroy();
  // The owner is destroyed before the tween is built, so even an endless one must not make its
  // first call.
  tween({ size: 0 }, node)
    .call(() => calls.push('late'))
    .forever()
    .start();
  await step();
  expect(told()).toBe('');
});

test('every easing ends exactly on the target value', async () => {
  const moved = Object.keys(easings).map((easing) => {
    // Adding the difference to the start would miss the target: 0.7 + (0.1 - 0.7) is
    // 0.09999999999999998 in floating point. The last update therefore has to yield 0.1 itself.
    // The duration of 0.11 s also ends inside the seventh update, not on its edge.
    const one = { x: 0.7 };
    tween(one)
      .to(0.11, { x: 0.1 }, { easing: easing as keyof typeof easings })
      .start();
    return one;
  });
  await steps(7);
  expect(new Set(moved.map(({ x }) => x))).toEqual(new Set([0.1]));
});

test('tweens can be stopped by target, paused, and restarted at their own speed', async () => {
  const one = { x: 0, y: 0 };
  // Has the same contents as the first object, to show that tweens are found by identity and not
  // by value.
  const equal = { x: 0, y: 0 };
  const move = tween(one).to(1, { x: 60 }).start();
  tween(equal).to(1, { x: 60 }).start();
  await steps(10);
  stopTweens(equal);
  move.pause();
  await steps(5);
  expect([one.x, equal.x].map(Math.round)).toEqual([10, 10]);
  move.resume();
  await steps(5);
  expect(Math.round(one.x)).toBe(15);
  move.stop();
  one.x = 0;
  move.start();
  await steps(10);
  // Ten updates at 60 per second give 10. A tween that was still listed from its first start, or
  // that kept its old progress, would show another value.
  expect([one.x, equal.x].map(Math.round)).toEqual([10, 10]);
});

test('a tween runs sequential, parallel and repeated steps, with callbacks in order', async () => {
  const one = { x: 0, y: 0 };
  const part = () => tween(one);
  // One round sets x to 5, adds 2 to x over two updates and 4 to y after a delay of one, so it
  // takes three updates and logs '7 4'. The repeat covers the steps before it, including set: x is
  // 7 again in the second round while y grows to 8. The sequence then fills the seventh update.
  part()
    .set({ x: 5 })
    .parallel(
      part().by(2 * UPDATE, { x: 2 }),
      part()
        .delay(UPDATE)
        .by(2 * UPDATE, { y: 4 }),
    )
    .call(() => calls.push(`${one.x} ${one.y}`))
    .repeat(2)
    .sequence(
      part().to(UPDATE, { x: 1 }),
      part().call(() => calls.push('end')),
    )
    .start();
  await steps(3);
  expect(told()).toBe('7 4');
  await steps(3);
  expect(told()).toBe('7 8');
  await step();
  expect([told(), one]).toEqual(['end', { x: 1, y: 8 }]);
});

test('a tween stops as soon as a step destroys its target', async () => {
  const one = new Node();
  const part = () => tween(one);
  // Both tweens share one node. Once it is destroyed, neither the following call nor the one
  // beside it may run, and no fault may be counted.
  part()
    .to(UPDATE, { x: 1 }, { onUpdate: () => one.destroy() })
    .call(() => calls.push('after'))
    .start();
  part()
    .parallel(
      part().call(() => one.destroy()),
      part().call(() => calls.push('beside')),
    )
    .start();
  await steps(3);
  expect([told(), faults.count]).toEqual(['', 0]);
});
