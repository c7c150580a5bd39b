/*
 * Covers how sprites load and size themselves, and which points a mask hides. Two bundles share
 * one small manifest: 'near' resolves at once, while 'far' waits until a test releases it, which
 * makes the order of arrival controllable. Sprites name their image by bundle and picture, as in
 * 'near/gem'.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  addBundles,
  faults,
  has,
  instantiate,
  loadBundle,
  Mask,
  Node,
  prefab,
  Size,
  Sprite,
  step,
  world,
} from '@/engine';
import { steps } from '../time';

const entry = (width: number, height: number) => ({
  size: [width, height],
  page: 0,
  frame: [0, 0, width, height],
  trim: [0, 0],
});
const manifest = {
  pages: [{ file: 'page.webp', scale: 1 }],
  pictures: { gold: entry(60, 50), gem: entry(30, 20) },
};
/**
 * Holds the resolvers of pending 'far' loads; calling one lets that bundle arrive.
 */
const slow: (() => void)[] = [];
const parts = { modules: {}, lists: { './pictures.json': manifest }, files: {} };
addBundles({
  './bundles/near/index.ts': () => Promise.resolve(parts),
  './bundles/far/index.ts': () => new Promise((resolve) => slow.push(() => resolve(parts))),
});

beforeEach(() => {
  // A test below requests a picture that does not exist, so reported faults are swallowed here.
  faults.sink = () => {};
});

test('a sprite shows the last requested image; a failed load changes nothing', async () => {
  const sprite = new Node().addComponent(Sprite);
  sprite.path = 'far/gold';
  sprite.path = 'near/gem';
  await step();
  await step();
  // The older request completes last, after the gem is due, and must not replace it.
  slow.forEach((arrive) => arrive());
  await steps(3);
  expect(sprite.picture?.name).toBe('gem');
  sprite.path = 'near/nothing';
  await step();
  await step();
  // After the failure the old picture stays, and the path is emptied rather than left on the
  // missing name.
  expect([sprite.picture?.name, sprite.path]).toEqual(['gem', '']);
  sprite.path = 'near/gold';
  // The bundle is loaded by now, so the picture changes without waiting for an update.
  expect(sprite.picture?.name).toBe('gold');
});

test("a node without a size takes the image's size; one with a size keeps it", async () => {
  await loadBundle('near');
  const free = new Node().addComponent(Sprite);
  free.path = 'near/gold';
  const framed = instantiate(prefab('icon', { w: 80, h: 80 }, has(Sprite, { path: 'near/gold' })));
  // The clone is made after the original took 60 by 50 from its image. It must still count as
  // having no size of its own, so the gem makes it 30 by 20.
  const copy = instantiate(free.node);
  copy.getComponent(Sprite)!.path = 'near/gem';
  const sizes = [free.node, framed, copy].map((node) => {
    const { width, height } = node.getComponent(Size)!;
    return [width, height];
  });
  expect(sizes).toEqual([
    [60, 50],
    [80, 80],
    [30, 20],
  ]);
});

test('what a mask hides can not be touched', () => {
  const mask = instantiate(prefab('mask', { x: 100, w: 40, h: 20 }, has(Mask))).getComponent(Mask)!;
  world.addChild(mask.node);
  // The mask spans x 80 to 120 and y -10 to 10. The second point lies inside that rectangle but
  // outside the ellipse, as (19/20)² + (9/10)² is about 1.71, above 1.
  const points = [
    { x: 100, y: 0 },
    { x: 119, y: 9 },
    { x: 130, y: 0 },
  ];
  const hidden = () => points.map((point) => mask.hides(point));
  expect(hidden()).toEqual([false, false, true]);
  mask.shape = 'ellipse';
  expect(hidden()).toEqual([false, true, true]);
  mask.inverted = true;
  expect(hidden()).toEqual([true, false, false]);
  mask.getComponent(Size)!.setSize(0, 0);
  // A mask without area hides nothing, even while inverted.
  expect(hidden()).toEqual([false, false, false]);
});
