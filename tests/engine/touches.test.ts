/*
 * Drives simulated fingers over boxes placed in the shared `world` and checks which nodes hear
 * which touch events, and in what order. The boxes push their name and the event kind to one log,
 * and `told()` hands that log over and empties it. An expectation therefore covers just the events
 * since the previous `told()`. World and log outlive a test, so both are reset before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { BlockInput, faults, Node, PassInput, Size, step, world, type Touch } from '@/engine';
import { Finger, tap } from '../finger';

let log: string[] = [];

function told(): string {
  const text = log.join(', ');
  log = [];
  return text;
}

/** A 100 x 100 box that records its touch events. */
function box(name: string, parent: Node, x: number, y: number, side = 100): Node {
  const node = new Node(name);
  node.setPosition(x, y);
  node.addComponent(Size).setSize(side, side);
  parent.addChild(node);
  for (const kind of ['start', 'move', 'end', 'cancel'] as const) {
    node.on(`touch${kind}`, () => log.push(`${name} ${kind}`));
  }
  return node;
}

// The nodes go first, so that anything logged while they are destroyed is dropped by the `told()`
// after it.
beforeEach(() => {
  world.destroyAllChildren();
  told();
});

test('the topmost node takes the touch, which bubbles to its parents but not to nodes below', async () => {
  const back = box('back', world, 200, 200, 400);
  const panel = box('panel', world, 200, 200, 200);
  box('icon', panel, 0, 0);
  await tap({ x: 200, y: 200 });
  expect(told()).toBe('icon start, panel start, icon end, panel end');
  // Hiding the panel hides its icon too, so the same point now belongs to `back`.
  panel.active = false;
  await tap({ x: 200, y: 200 });
  expect(told()).toBe('back start, back end');
  panel.active = true;
  // At index 0 the panel lies below `back`, which moves to index 1 and covers it.
  panel.siblingIndex = 0;
  await tap({ x: 200, y: 200 });
  expect([told(), back.siblingIndex]).toEqual(['back start, back end', 1]);
});

test('rotated, mirrored and flattened boxes are hit where they are drawn', async () => {
  const one = box('one', world, 300, 300);
  // Scaling applies before rotation: the box is 100 x 50, turned by 45 degrees. (330, 330) is
  // about 42 from the centre along the long side, within its half of 50. (270, 330) is 42 along
  // the short side, beyond its half of 25. (345, 300) would be inside an unrotated box, but is
  // about 32 along the short side.
  one.angle = 45;
  one.setScale(-1, 0.5);
  const hit = async (x: number, y: number) => {
    await tap({ x, y });
    return told() !== '';
  };
  // Its long side runs from the lower left to the upper right.
  expect([await hit(330, 330), await hit(270, 330), await hit(345, 300)]).toEqual([true, false, false]);
  // A box without width has no area, so even its centre misses.
  one.setScale(0, 1);
  expect(await hit(300, 300)).toBe(false);
});

test('a finger lifted outside cancels, and moves reach the receiver wherever it is', async () => {
  const tray = box('tray', world, 100, 100);
  const slot = box('slot', world, 500, 500);
  const icon = box('icon', tray, 0, 0);
  // The icon changes parents in the middle of the gesture but keeps its place on the screen. The
  // log shows that the receivers were fixed at the start: `tray` hears the rest and `slot` hears
  // nothing.
  icon.once('touchstart', () => {
    slot.addChild(icon);
    icon.worldPosition = { x: 100, y: 100 };
  });
  // The icon stays under the finger until the release at x = 900, which is 420 from its centre and
  // so cancels.
  icon.on('touchmove', (touch) => (icon.worldPosition = touch.position));
  const finger = await new Finger().down(icon);
  await finger.move({ x: 480, y: 510 });
  expect(icon.worldPosition).toEqual({ x: 480, y: 510 });
  await finger.up({ x: 900, y: 510 });
  // Nodes that received the start also receive the rest, although the icon has been reparented.
  expect(told()).toBe('icon start, tray start, icon move, tray move, icon cancel, tray cancel');
});

test('a node can pass a touch through; both receivers then get the whole gesture', async () => {
  box('screen', world, 200, 200, 400);
  const veil = box('veil', world, 200, 200, 400);
  veil.addComponent(PassInput);
  const first = await new Finger(1).down({ x: 100, y: 100 });
  await first.by(5, 0);
  expect(told()).toBe('veil start, screen start, veil move, screen move');
  // The screen tracks only its first finger; the veil claims none and receives them all.
  const second = await new Finger(2).down({ x: 300, y: 100 });
  await second.by(5, 0);
  await second.up();
  expect(told()).toBe('veil start, veil move, veil end');
  await first.up();
  expect(told()).toBe('veil end, screen end');
});

test('two fingers press two nodes; a shared parent follows the first', async () => {
  const field = box('field', world, 200, 200, 400);
  const [a, b] = [box('a', field, -100, 0), box('b', field, 100, 0)];
  const first = await new Finger(1).down(a);
  const second = await new Finger(2).down(b);
  // The second finger leaves first, yet `field` reports no end until the first finger lifts.
  await second.up();
  await first.up();
  expect(told()).toBe('a start, field start, b start, b end, a end, field end');
});

test('a blocker swallows touches and stops their bubbling', async () => {
  const screen = box('screen', world, 200, 200, 400);
  const block = new Node('block');
  block.addComponent(Size).setSize(400, 400);
  // The block has no listeners of its own and still keeps its parent from hearing the touch.
  block.addComponent(BlockInput);
  screen.addChild(block);
  await tap({ x: 200, y: 200 });
  expect(told()).toBe('');
  block.getComponent(BlockInput)!.enabled = false;
  await tap({ x: 200, y: 200 });
  expect(told()).toBe('screen start, screen end');
});

test('a receiver that is hidden, pooled or destroyed under the finger', async () => {
  const field = box('field', world, 200, 200, 400);
  const hidden = box('hidden', field, 0, 0);
  // The move that hides the node still reaches `field`; the gesture then closes with a cancel, not
  // an end.
  hidden.on('touchmove', () => (hidden.active = false));
  const finger = await new Finger().down(hidden);
  await finger.by(1, 1);
  await finger.up();
  expect(told()).toBe('hidden start, field start, hidden move, field move, hidden cancel, field cancel');
  const gone = box('gone', field, 0, 0);
  // Once destroyed, the node hears nothing more, while its parent still gets start and cancel.
  gone.on('touchstart', () => gone.destroy());
  await tap(gone);
  expect(told()).toBe('gone start, field start, field cancel');
  const pooled = box('pooled', field, 0, 0);
  await finger.down(pooled);
  // The node is away for one frame and then back under the finger. That must not revive the
  // gesture: the release brings no end.
  pooled.removeFromParent();
  await step();
  world.addChild(pooled);
  await finger.up(pooled);
  expect([told(), faults.count]).toEqual(['pooled start, field start, pooled cancel, field cancel', 0]);
});

test('a lost touch is cancelled, even if only its next start reveals the loss', async () => {
  const one = box('one', world, 100, 100);
  const finger = await new Finger().down(one);
  await finger.lose();
  await finger.down(one);
  // The second press was not lifted, so this start first cancels it.
  await finger.down(one);
  await finger.up();
  expect(told()).toBe('one start, one cancel, one start, one cancel, one start, one end');
});

test("a touch records its whole gesture's path", async () => {
  const one = box('one', world, 100, 100);
  const seen: unknown[] = [];
  // `start` stays at the first point, while `delta` counts from the previous position: 90 + 20 =
  // 110, and the release at 500 adds 390.
  const note = (touch: Touch) => seen.push([touch.kind, touch.target?.name, touch.start.x, touch.delta]);
  one.on('touchmove', note);
  one.on('touchcancel', note);
  const finger = await new Finger().down({ x: 90, y: 100 });
  await finger.by(20, 5);
  await finger.up({ x: 500, y: 105 });
  expect(seen).toEqual([
    ['move', 'one', 90, { x: 20, y: 5 }],
    ['cancel', 'one', 90, { x: 390, y: 0 }],
  ]);
});

test('hit testing visits only subtrees with listeners', async () => {
  const battle = world.addChild(new Node('battle'));
  for (let i = 0; i < 50; i++) battle.addChild(new Node(`body${i}`));
  const one = box('one', battle, 100, 100);
  // `one` has four listeners but counts once, and the 50 bodies without listeners add nothing.
  expect([world.touchables, battle.touchables]).toEqual([1, 1]);
  one.removeFromParent();
  expect([world.touchables, battle.touchables]).toEqual([0, 0]);
  battle.addChild(one);
  one.destroy();
  expect([world.touchables, battle.touchables]).toEqual([0, 0]);
});
