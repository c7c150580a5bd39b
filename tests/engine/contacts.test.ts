/*
 * Checks which colliders touch and in what order their listeners hear of it. Listeners write short
 * messages to a shared log, and `told` reads and empties it, so each expectation covers just what
 * happened since the previous call. New contacts are looked for in `update`, whereas disabling,
 * detaching or destroying a collider ends its contacts at once. Shapes are tested pair by pair
 * against a table, and a random crowd of boxes against a simple reference calculation.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import {
  Body,
  BoxCollider,
  CircleCollider,
  Collider,
  Component,
  contactGroups,
  faults,
  has,
  instantiate,
  node,
  Node,
  type NodeSpec,
  type Point,
  PolygonCollider,
  Prefab,
  random,
  update,
  world,
} from '@/engine';

/**
 * Adds the group names used below to the engine's type. This matters to the type checker alone;
 * which groups meet is set at run time in `beforeEach`.
 */
declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    body: true;
    body1: true;
    bullet: true;
    bullet1: true;
    nothing: true;
  }
}

let log: string[] = [];

/**
 * Returns the contacts reported since the last call. "a+b" means that a's listener saw a contact with b
 * begin.
 */
function told(): string {
  const text = log.join(' ');
  log = [];
  return text;
}

function listen<T extends Collider>(collider: T): T {
  // Listeners run in the order they were added, so one that a test adds later runs after the
  // message is logged.
  collider.on('begin', (self, other) => log.push(`${self.node.name}+${other.node.name}`));
  collider.on('end', (self, other) => log.push(`${self.node.name}-${other.node.name}`));
  return collider;
}

/** Adds a 100 x 100 box collider with contact listeners. */
function box(name: string, x = 0, y = 0): BoxCollider {
  const at = world.addChild(new Node(name));
  at.setPosition(x, y);
  return listen(at.addComponent(BoxCollider));
}

beforeEach(() => {
  world.destroyAllChildren();
  contactGroups.meet('body', 'bullet', 'bullet1');
  contactGroups.meet('body1', 'bullet', 'bullet1');
  // Emptying the world can end contacts of the previous test, and their messages must not leak
  // into this one.
  told();
  faults.count = 0;
});

describe('shapes', () => {
  const corners = (...list: [number, number][]): Point[] => list.map(([x, y]) => ({ x, y }));
  const square = has(BoxCollider);
  // Covers x from 50 to 150, so it reaches a box at 180, which starts at 130. Mirrored, it covers
  // -150 to -50.
  const aside = has(BoxCollider, { offsetX: 100 });
  const disc = has(CircleCollider);
  const dot = has(CircleCollider, { radius: 5 });
  // An L with arms 20 thick. It is concave, so a test against its convex hull would give wrong
  // contacts in the hollow.
  const hook = has(PolygonCollider, {
    points: corners([0, 0], [100, 0], [100, 20], [20, 20], [20, 100], [0, 100]),
  });

  // Most rows lie just on one side of a limit. A box turned by 45 degrees reaches 70.7, and 70.7 +
  // 50 is more than 120. Circles of radius 50 at (70, 70) are 99 apart and touch; at (75, 75) they
  // are 106 apart and do not, though their bounds overlap. The small box in the hollow starts at
  // (55, 55), inside the hook's convex hull but outside the hook. The dot in the enlarged hook
  // crosses no side, so containment counts as contact too.
  test.each<[boolean, string, NodeSpec, NodeSpec]>([
    [true, 'edges that meet', node('', {}, square), node('', { x: 100 }, square)],
    [false, 'a gap', node('', {}, square), node('', { x: 100.1 }, square)],
    [true, 'a turned box reaches out', node('', { angle: 45 }, square), node('', { x: 120 }, square)],
    [
      false,
      'turned boxes, side by side',
      node('', { angle: 45 }, square),
      node('', { x: 75, y: 75, angle: 45 }, square),
    ],
    [true, 'wide by its scale', node('', { scaleX: 2 }, square), node('', { x: 140 }, square)],
    [false, 'wide, not high', node('', { scaleX: 2 }, square), node('', { y: 110 }, square)],
    [true, 'an offset', node('', {}, aside), node('', { x: 180 }, square)],
    [false, 'a mirrored offset', node('', { scaleX: -1 }, aside), node('', { x: 180 }, square)],
    [
      true,
      'a mirrored offset on its new side',
      node('', { scaleX: -1 }, aside),
      node('', { x: -180 }, square),
    ],
    [true, 'circles', node('', {}, disc), node('', { x: 70, y: 70 }, disc)],
    [false, 'circles whose bounds overlap', node('', {}, disc), node('', { x: 75, y: 75 }, disc)],
    [true, 'a grown circle', node('', { scale: 2 }, disc), node('', { x: 149 }, disc)],
    [true, 'a circle on a corner', node('', {}, square), node('', { x: 80, y: 80 }, disc)],
    [false, 'a circle beyond a corner', node('', {}, square), node('', { x: 90, y: 90 }, disc)],
    [true, 'a dot within a box', node('', {}, square), node('', {}, dot)],
    [true, 'a box on the arm of a hook', node('', {}, hook), node('', { x: 80, y: 60 }, square)],
    [
      false,
      'a box in the hollow of a hook',
      node('', {}, hook),
      node('', { x: 80, y: 80, scale: 0.5 }, square),
    ],
    [true, 'a dot within a hook', node('', { scale: 9 }, hook), node('', { x: 500, y: 90 }, dot)],
    [
      false,
      'hooks with sides on one line',
      node('', {}, hook),
      node('', { x: 40, y: 100, scale: 0.5 }, hook),
    ],
    [false, 'scale 0', node('', { scale: 0 }, square), node('', {}, square)],
    [false, 'scale 0 on one axis', node('', { scaleY: 0 }, disc), node('', {}, square)],
    [false, 'a place that is no number', node('', { x: NaN }, square), node('', {}, square)],
    [
      true,
      'far outside the screen',
      node('', { x: -9e4, y: 1e7 }, square),
      node('', { x: -9e4, y: 1e7 }, disc),
    ],
  ])('%s: %s', (touch, _, one, other) => {
    // Both orders are tried, because the two shapes may be of different kinds and the result must
    // not depend on which was added first.
    for (const pair of [
      [one, other],
      [other, one],
    ]) {
      world.destroyAllChildren();
      const [a, b] = pair.map((spec) => world.addChild(instantiate(new Prefab(spec))));
      // Just one side gets listeners, so a contact gives one message, whatever order the engine
      // notifies the sides in.
      listen(a.getComponent(Collider)!);
      a.name = 'a';
      b.name = 'b';
      told();
      update();
      expect(told()).toBe(touch ? 'a+b' : '');
    }
  });
});

/** Reference implementation: two boxes are apart if all corners of one lie beyond a side of the other. */
function boxesTouch(one: BoxCollider, other: BoxCollider): boolean {
  // World corners in order around the box, so that neighbours in the list share a side. Collider
  // offsets are left out, so this holds only for colliders without one.
  const [a, b] = [one, other].map(({ node: at, width, height }) =>
    [
      [-1, -1],
      [1, -1],
      [1, 1],
      [-1, 1],
    ].map(([u, v]) => at.toWorld({ x: (u * width) / 2, y: (v * height) / 2 })),
  );
  // Opposite sides are parallel, so two neighbouring sides of each box give all four directions in
  // which a gap can show.
  return [a, b].every((list) =>
    [0, 1].every((i) => {
      const [from, to] = [list[i], list[i + 1]];
      // The cross product grows with the distance of p from the line through the side. For the
      // side from (-50, -50) to (50, -50) it is 100 * (p.y + 50): the box's own corners give 0 to
      // 10000, and a box of the same size at y 110 gives 11000 to 21000, so there is a gap. Equal
      // ends count as touching, as they do in the engine.
      const across = (p: Point) => (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x);
      const [mine, theirs] = [a, b].map((points) => points.map(across));
      return Math.min(...mine) <= Math.max(...theirs) && Math.min(...theirs) <= Math.max(...mine);
    }),
  );
}

test('the contacts in a mixed crowd match a brute-force check on every update', () => {
  // A fixed seed makes a failure repeatable.
  random.seed(7);
  const between = (from: number, to: number) => from + random.next() * (to - from);
  const touching = new Map<Collider, Set<number>>();
  const crowd = Array.from({ length: 240 }, (_, i) => {
    const one = world.addChild(new Node()).addComponent(BoxCollider);
    one.group = (['body', 'body1', 'bullet', 'default'] as const)[i % 4];
    // Every twentieth box may be up to 900 wide, so very large and small colliders are mixed.
    one.setSize(between(5, i % 20 === 0 ? 900 : 90), between(5, 120));
    // Filled by begin and end messages alone, so a missed or wrong message leaves a set that
    // differs from the reference in this round or a later one.
    touching.set(one, new Set());
    one.on('begin', (self, other) => touching.get(self)!.add(other.node.id));
    one.on('end', (self, other) => touching.get(self)!.delete(other.node.id));
    return one;
  });
  let contacts = 0;
  for (let round = 0; round < 8; round++) {
    for (const { node: at } of crowd) {
      // About a third of the boxes stay where they are, so contacts also have to last through an
      // update in which neither side moves.
      if (random.next() < 0.3) continue;
      at.setPosition(between(-700, 1600), between(-700, 2200));
      at.angle = between(0, 360);
      at.setScale(between(-1.5, 1.5), between(0.5, 1.5));
    }
    update();
    for (const one of crowd) {
      const expected = crowd.filter(
        (other) => other !== one && contactGroups.meets(one.group, other.group) && boxesTouch(one, other),
      );
      contacts += expected.length;
      // Messages arrive in no particular order here, so both lists are sorted the same way before
      // they are compared.
      expect([...touching.get(one)!].sort()).toEqual(expected.map((other) => other.node.id).sort());
    }
  }
  random.seed(null);
  // Guards against a crowd so sparse that the comparison proves little. A touching pair counts
  // twice, once from each side.
  expect(contacts).toBeGreaterThan(1000);
});

test('both sides are notified once when a contact begins and once when it ends', () => {
  const a = box('a');
  const b = box('b', 500);
  update();
  expect(told()).toBe('');
  b.node.x = 50;
  update();
  expect(told()).toBe('a+b b+a');
  b.node.x = 60;
  update();
  expect(told()).toBe('');
  // The box now ends at x 5, while the other starts at 10. Scaled by 3 below, the other starts at
  // -90 and covers it again.
  a.setSize(10, 10);
  update();
  expect(told()).toBe('a-b b-a');
  b.node.scale = 3;
  update();
  expect(told()).toBe('a+b b+a');
});

test('changing the group keeps contacts that still match and ends the others', () => {
  const body = box('body');
  const bullet = box('bullet');
  body.group = 'body';
  bullet.group = 'bullet';
  update();
  expect(told()).toBe('body+bullet bullet+body');
  // Both groups change before the next update. The new pair of groups meets as well, so the
  // contact goes on without an end and a new beginning.
  body.group = 'body1';
  bullet.group = 'bullet1';
  update();
  expect(told()).toBe('');
  bullet.group = 'nothing';
  update();
  expect(told()).toBe('body-bullet bullet-body');
  contactGroups.meet('nothing', 'body1');
  update();
  expect(told()).toBe('body+bullet bullet+body');
  // The group table outlives the test, so the pairing made above is also taken back for the tests
  // that follow.
  contactGroups.part('body1', 'nothing');
  update();
  expect(told()).toBe('body-bullet bullet-body');
});

test.each<[string, (one: Collider) => void, (one: Collider) => void]>([
  ['disabling it', (one) => (one.enabled = false), (one) => (one.enabled = true)],
  [
    'its body',
    (one) => (one.getComponent(Body)!.enabled = false),
    (one) => (one.getComponent(Body)!.enabled = true),
  ],
  ['hiding its node', (one) => (one.node.active = false), (one) => (one.node.active = true)],
  [
    'hiding its parent',
    (one) => (one.node.parent!.active = false),
    (one) => (one.node.parent!.active = true),
  ],
  ['detaching it', (one) => one.node.parent!.removeFromParent(), (one) => world.addChild(one.node.parent!)],
])('%s ends the contact at once, and coming back begins it again', (_, leave, comeBack) => {
  box('a');
  const b = box('b');
  // Moving b below a parent of its own lets the rows hide or detach it from above.
  world.addChild(new Node('parent')).addChild(b.node);
  b.addComponent(Body);
  update();
  told();
  leave(b);
  // No update lies between leaving and this check, so the messages must come from the change
  // itself.
  expect(told()).toBe('a-b b-a');
  update();
  expect(told()).toBe('');
  comeBack(b);
  // Coming back only makes the collider available again; the contact is found in the next update.
  expect(told()).toBe('');
  update();
  expect(told()).toBe('a+b b+a');
});

test('a collider added to a disabled body is inactive until the body is enabled or removed', () => {
  box('a');
  const late = world.addChild(new Node('b'));
  const body = late.addComponent(Body);
  body.enabled = false;
  listen(late.addComponent(BoxCollider));
  update();
  expect(told()).toBe('');
  body.destroy();
  update();
  expect(told()).toBe('a+b b+a');
});

test('destroy ends the contact of both sides before any other hook of the node', () => {
  class Last extends Component {
    override onDisable(): void {
      log.push('disable');
    }
  }
  const a = box('a');
  a.addComponent(Last);
  box('b');
  update();
  told();
  // Runs after the logging listener and shows that the node already counts as invalid while its
  // contacts end. The hook of `Last` comes only after both sides have been told.
  a.on('end', () => log.push(`valid ${a.node.isValid}`));
  a.node.destroy();
  expect(told()).toBe('a-b valid false b-a disable');
});

test('all pairs are found before any listener runs, and nodes removed meanwhile are not notified', () => {
  const [bullet, first, second] = [box('bullet'), box('first'), box('second')];
  for (const body of [first, second]) body.group = 'body';
  bullet.group = 'bullet';
  bullet.on('begin', () => bullet.node.removeFromParent());
  update();
  // The bullet's contact ends inside its listener, so the bodies are never notified.
  expect(told()).toBe('bullet+first bullet-first');
  update();
  expect(told()).toBe('');
});

test('a node that a listener puts back into the scene starts without contacts', () => {
  const [a, b] = [box('a'), box('b')];
  update();
  told();
  // Putting b back at 20 makes the boxes overlap again during the very update that ended their
  // contact. The new contact must wait for the next update, and the removal itself must not report
  // the old one a second time.
  a.on('end', () => {
    b.node.removeFromParent();
    world.addChild(b.node).x = 20;
    log.push('reused');
  });
  b.node.x = 900;
  update();
  expect(told()).toBe('a-b b-a reused');
  update();
  expect(told()).toBe('a+b b+a');
});

test('contacts come in the same order whatever was in the scene before', () => {
  const play = () => {
    world.destroyAllChildren();
    told();
    for (let i = 0; i < 12; i++) box(`n${i}`, i * 30, i % 3).group = i % 3 === 0 ? 'bullet' : 'body';
    update();
    return told();
  };
  const once = play();
  const others = Array.from({ length: 40 }, (_, i) => box('other', i * 20));
  // Removing every third node leaves gaps among the colliders, so an order based on reused places
  // or on leftovers would differ in the second run.
  for (let i = 0; i < others.length; i += 3) others[i].node.destroy();
  update();
  box('new');
  expect(once).not.toBe('');
  expect(play()).toBe(once);
});

test('a failing listener is reported, and the other side is still notified', () => {
  const said: string[] = [];
  const sink = faults.sink;
  faults.sink = (message) => said.push(message);
  const a = box('a');
  box('b');
  a.on('begin', () => {
    throw new Error('broken');
  });
  update();
  // Restored before the checks, so that a failed expectation cannot leave the replacement in place
  // for later tests.
  faults.sink = sink;
  expect(said).toEqual(['A listener of "begin" of "World/a" failed:']);
  expect(told()).toBe('a+b b+a');
});

test('a clone has the same collider and no listeners', () => {
  const original = box('a');
  original.setSize(30, 40);
  original.tag = 3;
  original.group = 'bullet';
  original.offsetY = 7;
  const copy = world.addChild(instantiate(original.node)).getComponent(BoxCollider)!;
  expect(copy).toMatchObject({ width: 30, height: 40, tag: 3, group: 'bullet', offsetY: 7 });
  copy.group = 'body';
  update();
  // Both nodes are called a. A single message proves that the clone brought no listeners, since
  // otherwise there would be two.
  expect(told()).toBe('a+a');
});
