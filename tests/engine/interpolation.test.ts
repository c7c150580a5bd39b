/*
 * Checks where a node is drawn between two updates, by feeding `Twin` a list of frames and reading
 * the resulting matrix. `moment` holds the updates and share of the current frame and must be set
 * before the twin reads the node.
 */
import { Matrix } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Node } from '@/engine';
import { moment } from '@/engine/draw/moment';
import { Twin } from '@/engine/draw/twin';

// PixiJS reads the user agent while it loads, and Node 20 has none.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

test('a node is drawn between its last two positions, also after the display was in step for a while', () => {
  const node = new Node();
  const twin = new Twin(node);
  // From 20 to 40 a share of 0.25 gives 25, and 0.75 gives 35 without a new update. After a frame
  // with share 1 the next position is shown as it is, so 80 and not 70. The jump from 90 to 500 is
  // not interpolated either.
  const frames: [updates: number, share: number, x: number, drawnAt: number][] = [
    [1, 1, 10, 10],
    [1, 1, 20, 20],
    [1, 0.5, 20, 20],
    [1, 0.25, 40, 25],
    [0, 0.75, 40, 35],
    [1, 1, 60, 60],
    [1, 0.5, 80, 80],
    [1, 0.5, 90, 85],
    [1, 0.5, 500, 500],
  ];
  const drawn = frames.map(([updates, share, x]) => {
    node.x = x;
    moment.set(updates, share);
    if (node.changed) twin.read();
    const place = new Matrix();
    twin.locate(Matrix.IDENTITY, place);
    return place.tx;
  });
  expect(drawn).toEqual(frames.map((frame) => frame[3]));
});
