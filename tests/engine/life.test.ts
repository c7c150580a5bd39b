/*
 * Checks the life of nodes and components: the order of hooks, cloning, and what still works when
 * a node is detached or destroyed. Most tests attach a recorder that logs each hook with its
 * node's name, then compare the log, which `told` returns and empties. Attaching, hiding and
 * destroying call hooks at once, while `start` and `update` wait for the next `step`.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  faults,
  has,
  instantiate,
  Label,
  node,
  Node,
  part,
  prefab,
  Size,
  step,
  tween,
  world,
} from '@/engine';
import { steps } from '../time';

let log: string[] = [];

/**
 * Records each hook with the name of its node. The last hook also logs `isValid`, since a
 * component must still be usable while it is being destroyed. Subclasses below call these methods
 * first, so their log has the same form.
 */
class HookRecorder extends Component {
  label = '';
  other: Node | null = null;
  override onLoad(): void {
    log.push(`load ${this.node.name}`);
  }
  override onEnable(): void {
    log.push(`enable ${this.node.name}`);
  }
  override start(): void {
    log.push(`start ${this.node.name}`);
  }
  override update(): void {
    log.push(`update ${this.node.name}`);
  }
  override onDisable(): void {
    log.push(`disable ${this.node.name}`);
  }
  override onDestroy(): void {
    log.push(`destroy ${this.node.name} ${this.isValid}`);
  }
}

/**
 * The child c is inactive, so it gets no hooks until a test activates it.
 */
const family = prefab(
  'a',
  {},
  has(HookRecorder),
  node('b', {}, has(HookRecorder)),
  node('c', { active: false }, has(HookRecorder)),
);

function told(): string {
  const text = log.join(', ');
  log = [];
  return text;
}

beforeEach(() => {
  world.destroyAllChildren();
  // Emptying the world logs the last hooks of the previous test's nodes, so the log is cleared
  // after it.
  told();
  faults.count = 0;
});

test('a subtree that is attached loads and enables at once, and starts before its first update', async () => {
  const a = instantiate(family);
  expect(told()).toBe('');
  world.addChild(a);
  // All loads come before the first enable, so an `onEnable` can rely on the rest of its active
  // subtree being loaded.
  expect(told()).toBe('load a, load b, enable a, enable b');
  await step();
  expect(told()).toBe('start a, start b, update a, update b');
  a.removeFromParent();
  expect(told()).toBe('disable a, disable b');
  await step();
  world.addChild(a);
  // A second attachment only enables: neither `load` nor `start` is repeated for the same
  // component.
  expect(told()).toBe('enable a, enable b');
  a.getChildByName('c')!.active = true;
  expect(told()).toBe('load c, enable c');
  a.destroy();
  // The whole subtree is disabled before any part of it is destroyed, so no `onDestroy` runs while
  // a neighbour is still enabled.
  expect(told()).toBe('disable a, disable b, disable c, destroy a true, destroy b true, destroy c true');
  expect([a.isValid, world.children.length]).toEqual([false, 0]);
});

test('start runs on a parent before its child, even if the child was created first', async () => {
  const parent = world.addChild(new Node('parent'));
  parent.addChild(new Node('child')).addComponent(HookRecorder);
  parent.addComponent(HookRecorder);
  told();
  await step();
  // `start` follows the tree, but `update` follows the order in which the components were added,
  // so the child comes first there.
  expect(told()).toBe('start parent, start child, update child, update parent');
});

test('a hook that fails is reported with its node, and the others run', async () => {
  class Broken extends Component {
    override update(): void {
      throw new Error('broken');
    }
  }
  const said: string[] = [];
  const sink = faults.sink;
  faults.sink = (message) => said.push(message);
  world.addChild(new Node('bad')).addComponent(Broken);
  world.addChild(new Node('good')).addComponent(HookRecorder);
  await step();
  // Put back before the expectations, as a failing one would otherwise leave the replacement
  // active.
  faults.sink = sink;
  expect(said).toEqual(['update of "World/bad" failed:']);
  expect(told()).toContain('update good');
});

test('a clone keeps authored values, remaps inner references and keeps outer ones', () => {
  const outer = new Node('outer');
  const original = instantiate(
    prefab(
      'root',
      { w: 10, h: 20 },
      has(HookRecorder, { other: part('inner') }),
      node('inner', {}, has(HookRecorder, { other: outer })),
    ),
  );
  // This field has no value in the prefab, so the clone falls back to the initial one. The width
  // set below is part of the node's look and is copied as it is now.
  original.getComponent(HookRecorder)!.label = 'set by code';
  original.getComponent(Size)!.width = 99;
  const copy = instantiate(original);
  const recorder = copy.getComponent(HookRecorder)!;
  expect(recorder.other).toBe(copy.getChildByName('inner'));
  // The outer node does not belong to the cloned tree, so both recorders must share it and not get
  // a copy.
  expect(recorder.other!.getComponent(HookRecorder)!.other).toBe(outer);
  expect([recorder.label, copy.getComponent(Size)!.width, copy.prefab]).toEqual(['', 99, null]);
});

test("a clone copies its original's current transform and appearance", () => {
  const original = instantiate(prefab('root', {}, node('inner', {}, has(Label, { string: 'old' }))));
  const inner = original.children[0];
  inner.setPosition(3, 4);
  inner.active = false;
  Object.assign(inner.getComponent(Label)!, { string: 'new', color: '#102030' });
  const [copy] = instantiate(original).children;
  const { string, color } = copy.getComponent(Label)!;
  // Changed after cloning, but before the clone's color is read in the check. If both labels
  // shared one color object, the clone would turn white as well.
  inner.getComponent(Label)!.color = '#FFFFFF';
  expect([copy.position, copy.active, string, color.hex]).toEqual([{ x: 3, y: 4 }, false, 'new', 0x102030]);
});

test('a clone keeps the name and prefab, but no listeners', async () => {
  const original = instantiate(family);
  original.on('resized', () => log.push('heard'));
  const copy = instantiate(original);
  // The listener is on the original, so an event on the clone must leave the log empty. Neither
  // tree is attached, so no hook fills it either.
  copy.emit('resized');
  expect([copy.name, original.prefab, told()]).toEqual(['a', family, '']);
});

test('a component added to an active node loads immediately and starts before the next update', async () => {
  const one = world.addChild(new Node('one'));
  one.addComponent(HookRecorder);
  expect(told()).toBe('load one, enable one');
  await step();
  // The second step shows that `start` does not run again.
  await step();
  expect(told()).toBe('start one, update one, update one');
});

test('detached or hidden, a node can be set up, timed and tweened; nothing is lost and no update runs', async () => {
  const one = new Node('one');
  const recorder = one.addComponent(HookRecorder);
  const calls: string[] = [];
  one.on('resized', () => calls.push('event'));
  // Timers and tweens run on the engine's updates, not on the node being in the scene. Ten steps
  // are more than the 0.1 seconds both need.
  recorder.scheduleOnce(() => calls.push('timer'), 0.1);
  tween(one)
    .to(0.1, { x: 10 })
    .call(() => calls.push('tween'))
    .start();
  await steps(10);
  // `splice(0)` returns the calls and empties the list, so the later check sees only new ones. The
  // empty log shows that not even `onLoad` ran.
  expect([one.x, calls.splice(0), told()]).toEqual([10, ['timer', 'tween'], '']);
  world.addChild(one);
  await step();
  one.removeFromParent();
  told();
  one.emit('resized');
  await step();
  expect([calls, told()]).toEqual([['event'], '']);
  world.addChild(one);
  await step();
  // There is no second `start`, because it ran during the first stay in the scene.
  expect(told()).toBe('enable one, update one');
});

test('a destroyed node releases everything, even if it was never in the scene', async () => {
  const parent = new Node('parent');
  const one = parent.addChild(new Node('one'));
  const recorder = one.addComponent(HookRecorder);
  let calls = 0;
  one.on('resized', () => calls++);
  recorder.schedule(() => calls++);
  tween(one).to(1, { x: 10 }).start();
  // The target is a plain object, so the node is passed as owner; destroying the node has to stop
  // this tween too.
  tween({ size: 0 }, one)
    .to(1, { size: 10 }, { onUpdate: () => calls++ })
    .start();
  one.destroy();
  // The node was never enabled, so `onDestroy` is its only hook, without a `disable` before it.
  expect([told(), recorder.isValid, one.parent, parent.children]).toEqual([
    'destroy one true',
    false,
    null,
    [],
  ]);

  // Later calls on a destroyed node do nothing.
  one.destroy();
  recorder.destroy();
  recorder.enabled = false;
  recorder.scheduleOnce(() => calls++);
  // Adding a component to a destroyed node still returns an object, so chained calls do not throw,
  // but its timer must never fire.
  one.addComponent(HookRecorder).scheduleOnce(() => calls++);
  one.on('resized', () => calls++);
  one.emit('resized');
  tween(one).to(0, { x: 10 }).start();
  world.addChild(one);
  await step();
  await step();
  expect([calls, one.x, world.children, told()]).toEqual([0, 0, [], '']);
});

test.each<[string, (recorder: HookRecorder) => void, string]>([
  ['itself', (recorder) => recorder.destroy(), 'disable one, destroy one true'],
  ['its node', (recorder) => recorder.node.destroy(), 'disable one, destroy one true'],
])('a component may destroy %s in any of its last hooks', (_, destroy, expected) => {
  // Calls `destroy` again from within the destruction it started, so each hook has to be marked as
  // done before it runs; otherwise it would be logged twice or recurse.
  class Last extends HookRecorder {
    override onDisable(): void {
      super.onDisable();
      destroy(this);
    }
    override onDestroy(): void {
      super.onDestroy();
      destroy(this);
    }
  }
  const one = world.addChild(new Node('one'));
  const last = one.addComponent(Last);
  const size = one.addComponent(Size);
  told();
  last.enabled = false;
  expect(told()).toBe(expected);
  // Destroying the component leaves its neighbour `Size` alive, while destroying the node takes it
  // along. In both rows `size` must therefore match the node.
  expect([last.isValid, size.isValid, faults.count]).toEqual([false, one.isValid, 0]);
});

test('a hook that reactivates or deactivates its node takes precedence', async () => {
  class Restless extends HookRecorder {
    override onEnable(): void {
      super.onEnable();
      if (this.label === 'leaves') this.node.removeFromParent();
    }
    override onDisable(): void {
      super.onDisable();
      if (this.label === 'returns') world.addChild(this.node);
    }
  }
  const one = new Node('one');
  const restless = one.addComponent(Restless);
  one.addChild(new Node('child')).addComponent(HookRecorder);
  restless.label = 'leaves';
  world.addChild(one);
  // The child was loaded with its parent, but the parent left before its turn, so the child is
  // neither enabled nor disabled.
  expect([told(), one.parent]).toEqual(['load one, load child, enable one, disable one', null]);
  restless.label = 'returns';
  world.addChild(one);
  told();
  one.removeFromParent();
  // The parent is back in the scene before its child hears of the removal. The child still gets a
  // matching pair of calls, so it ends up enabled like its parent.
  expect(told()).toBe('disable one, enable one, disable child, enable child');
  await step();
  // No step has passed until now, so `start` is still due and runs once for each in spite of the
  // repeated enabling.
  expect(told()).toBe('start one, start child, update one, update child');
});
