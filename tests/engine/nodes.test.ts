/*
 * Checks the scene graph through its public calls: page fitting, coordinate conversion, edge rules
 * of rectangles, sibling order, movement listeners and camera choice. The world and the view are
 * shared by the tests, so both are reset before each one. Expected positions are rounded where
 * rotation or scaling could leave tiny fractions.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  Camera,
  cameraOf,
  has,
  instantiate,
  Node,
  node,
  openScene,
  part,
  prefab,
  Rect,
  ShownBy,
  Size,
  step,
  tween,
  view,
  world,
} from '@/engine';

beforeEach(() => {
  world.destroyAllChildren();
  view.setPage(750, 1334);
});

test.each([
  ['the design', 375, 667, [750, 1334]],
  ['a tall phone', 390, 780, [750, 1500]],
  ['a tablet', 500, 667, [1000, 1334]],
])('on %s the world origin is the lower left corner and the scene is centred', (_, wide, high, seen) => {
  // The scene is opened before the page changes, so its bounds have to follow the resize. The 750
  // by 1334 design stays wholly visible and the spare side grows: 390 by 780 is scaled by 750/390,
  // which gives a height of 1500.
  const scene = openScene(new Node('scene'));
  view.setPage(wide, high);
  expect([view.width, view.height].map(Math.round)).toEqual(seen);
  const { x, y, width, height } = scene.getComponent(Size)!.worldBounds;
  expect([x, y, width, height].map(Math.round)).toEqual([0, 0, ...seen]);
});

test('coordinates convert both ways through rotated and mirrored parents', () => {
  const root = instantiate(prefab('root', { x: 100, angle: 90, scaleX: -2 }, node('inner', { x: 10, y: 5 })));
  const inner = root.children[0];
  const place = () => Object.values(inner.worldPosition).map(Math.round);
  // Scale applies first, then rotation, then the offset: (10, 5) becomes (-20, 5), a quarter turn
  // makes it (-5, -20), and adding x 100 gives (95, -20).
  expect(place()).toEqual([95, -20]);
  root.y = 50;
  expect(place()).toEqual([95, 30]);
  inner.worldPosition = { x: 7, y: 8 };
  expect(place()).toEqual([7, 8]);
});

test('rectangles include their edges', () => {
  const one = new Rect(0, 0, 10, 10);
  const beside = [new Rect(10, 0, 5, 5), new Rect(-5, 0, 5, 5), new Rect(0, 10, 5, 5), new Rect(0, -5, 5, 5)];
  expect(beside.map((other) => one.intersects(other))).toEqual([true, true, true, true]);
  expect([one.contains({ x: 10, y: 0 }), one.intersects(new Rect(10.1, 0, 5, 5))]).toEqual([true, false]);
});

test('a sibling index out of range is clamped', () => {
  const root = instantiate(prefab('root', {}, ...[...'abcd'].map((name) => node(name, {}))));
  // Moving d to the front gives dabc, then moving a to the end gives dbca.
  root.find('d')!.siblingIndex = -1;
  root.find('a')!.siblingIndex = 99;
  expect(root.children.map(({ name }) => name).join('')).toBe('dbca');
});

test('a listener is added once, can be removed during dispatch, and fires when an ancestor moves', () => {
  const root = new Node('root');
  const inner = root.addChild(new Node('inner'));
  const heard: string[] = [];
  const hear = () => void heard.push('moved');
  const dropped = () => void heard.push('dropped');
  inner.on('moved', hear);
  inner.on('moved', hear);
  // This runs after hear and before dropped in the same dispatch, so dropped must be skipped
  // although it was registered when the dispatch began.
  inner.once('moved', () => inner.off('moved', dropped));
  inner.on('moved', dropped);
  root.x = 1;
  root.angle = 2;
  inner.off('moved');
  root.x = 3;
  expect(heard).toEqual(['moved', 'moved']);
});

test('a subtree is drawn by its assigned camera, which does not affect positions', async () => {
  const scene = openScene(
    instantiate(
      prefab(
        'scene',
        {},
        node('main', {}, has(Camera, { main: true })),
        node('near', { x: 200 }, has(Camera)),
        node('field', {}, has(ShownBy, { camera: part('near', Camera) }), node('figure', { x: 25 })),
      ),
    ),
  );
  const figure = scene.find('figure')!;
  const near = cameraOf(figure)!;
  tween(near).to(0, { orthoHeight: 667 }).start();
  await step();
  expect([near.node.name, near.zoom, cameraOf(scene)!.node.name]).toEqual(['near', 2, 'main']);
  // The scene centre (375, 667) plus the figure's own x of 25. The camera's x of 200 and its zoom
  // of 1334/667 = 2 leave this unchanged.
  expect(figure.worldPosition).toEqual({ x: 400, y: 667 });
});
