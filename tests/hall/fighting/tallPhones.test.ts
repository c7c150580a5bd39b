/*
 * Checks that the fighting tab's layout fits screens of several heights at a fixed page width of
 * 750. A test opens the hall, sets the page size, lets one step pass so that the layout follows,
 * and then measures nodes in world units. The page size outlives a test, so it is put back
 * afterwards.
 */
import { afterEach, expect, test } from 'vitest';
import { Size, step, view, world, type Node } from '@/engine';
import { openHall, useHall } from '../hall';

useHall();
afterEach(() => view.setPage(750, 1334));

/** Half the height of the tunnel mouth that a chapter's worm looks out of. */
const LAIR_RADIUS = 206;

/**
 * The length of the matrix's second axis, which is the vertical scale even if the node is rotated.
 */
const scaleOf = (node: Node): number => Math.hypot(node.world.c, node.world.d);

// Heights are scaled to the width of 750: 844 * 750 / 390 gives 1623.
test.each([
  ['750 x 1334', 1334],
  ['390 x 844', 1623],
  ['360 x 800', 1667],
  ['390 x 900', 1731],
])('on a screen of %s the fighting tab has neither overlaps nor holes', async (_, height) => {
  await openHall();
  view.setPage(750, height);
  await step();
  const boundsOf = (name: string) => world.find(name)!.getComponent(Size)!.worldBounds;
  const lair = world.find('mapNode')!;
  const lairTop = lair.world.y + LAIR_RADIUS * scaleOf(lair);
  // A lower edge minus the top edge of what lies below it, so a negative gap is an overlap.
  const gaps = {
    aboveLair: boundsOf('details').y - lairTop,
    belowNurse: world.find('playerSpine')!.world.y - boundsOf('best').top,
    aboveStart: boundsOf('boxBtn1').y - boundsOf('startBtn').top,
    belowStart: boundsOf('startBtn').y - boundsOf('bottomBtnFather').top,
  };
  // Up to 10 units of overlap are tolerated. The name tells which gap failed.
  for (const [name, gap] of Object.entries(gaps)) {
    expect(gap, name).toBeGreaterThan(-10);
    expect(gap, name).toBeLessThan(130);
  }
});

test('the lair grows with the screen up to that of 390 x 844', async () => {
  await openHall();
  const scales = [];
  for (const height of [1334, 1500, 1624, 1800]) {
    view.setPage(750, height);
    await step();
    scales.push(scaleOf(world.find('mapNode')!));
  }
  // 390 x 844 comes to a height of about 1623, so 1624 already has the largest scale and 1800 must
  // match it exactly.
  const [short, middle, tall, taller] = scales;
  expect(short).toBeLessThan(middle);
  expect(middle).toBeLessThan(tall);
  expect(taller).toBe(tall);
});
