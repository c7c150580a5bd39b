import { beforeEach, expect, test } from 'vitest';
import {
  Component,
  faults,
  has,
  instantiate,
  node,
  Node,
  part,
  prefab,
  Size,
  step,
  tween,
  world,
} from '@/engine';

let log: string[] = [];

class Diary extends Component {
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

const family = prefab(
  'a',
  {},
  has(Diary),
  node('b', {}, has(Diary)),
  node('c', { active: false }, has(Diary)),
);

function told(): string {
  const text = log.join(', ');
  log = [];
  return text;
}

beforeEach(() => {
  world.destroyAllChildren();
  told();
  faults.count = 0;
});

test('a subtree that is attached loads and enables at once, and starts before its first update', async () => {
  const a = instantiate(family);
  expect(told()).toBe('');
  world.addChild(a);
  expect(told()).toBe('load a, load b, enable a, enable b');
  await step();
  expect(told()).toBe('start a, start b, update a, update b');
  a.removeFromParent();
  expect(told()).toBe('disable a, disable b');
  await step();
  world.addChild(a);
  expect(told()).toBe('enable a, enable b');
  a.getChildByName('c')!.active = true;
  expect(told()).toBe('load c, enable c');
  a.destroy();
  expect(told()).toBe('disable a, disable b, disable c, destroy a true, destroy b true, destroy c true');
  expect([a.isValid, world.children.length]).toEqual([false, 0]);
});

test('start runs parent before child, also where the child came first', async () => {
  const parent = world.addChild(new Node('parent'));
  parent.addChild(new Node('child')).addComponent(Diary);
  parent.addComponent(Diary);
  told();
  await step();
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
  world.addChild(new Node('good')).addComponent(Diary);
  await step();
  faults.sink = sink;
  expect(said).toEqual(['update of "World/bad" failed:']);
  expect(told()).toContain('update good');
});

test('a clone keeps authored values and points into itself, outer references stay', () => {
  const outer = new Node('outer');
  const original = instantiate(
    prefab(
      'root',
      { w: 10, h: 20 },
      has(Diary, { other: part('inner') }),
      node('inner', {}, has(Diary, { other: outer })),
    ),
  );
  original.getComponent(Diary)!.label = 'set by code';
  original.getComponent(Size)!.width = 99;
  const copy = instantiate(original);
  const diary = copy.getComponent(Diary)!;
  expect(diary.other).toBe(copy.getChildByName('inner'));
  expect(diary.other!.getComponent(Diary)!.other).toBe(outer);
  expect([diary.label, copy.getComponent(Size)!.width, copy.prefab]).toEqual(['', 99, null]);
});

test('timers keep their remainder, sleep with their node and run when armed while it is away', async () => {
  const one = world.addChild(new Node('one'));
  const diary = one.addComponent(Diary);
  let ticks = 0;
  diary.schedule(() => ticks++, 0.02);
  for (let i = 0; i < 60; i++) await step();
  expect(ticks).toBe(50);
  one.active = false;
  let late = 0;
  diary.scheduleOnce(() => late++, 0.5);
  for (let i = 0; i < 60; i++) await step();
  expect([ticks, late]).toEqual([50, 1]);
  one.active = true;
  await step();
  await step();
  expect(ticks).toBeGreaterThan(50);
});

test('a tween ends exactly on its value and ends with its node, also from within itself', async () => {
  const one = new Node('one');
  tween(one).to(0.1, { x: 0.3 }, { easing: 'backOut' }).start();
  for (let i = 0; i < 6; i++) await step();
  expect(one.x).toBe(0.3);
  tween(one)
    .call((target) => target.destroy())
    .to(0, { x: 5 })
    .start();
  await step();
  expect([one.x, faults.count]).toEqual([0.3, 0]);
});
