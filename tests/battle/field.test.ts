/*
 * Checks the geometry of the battle screen: where paths enter the field, how heads come in, and
 * whether the controls, arches and goal keep their places on different pages. The entrance is
 * tested as a pure calculation on points, the rest on opened battles, partly by watching every
 * update. Tests that change the page take one step before they measure, and the page is reset
 * after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { DESIGN, DrawnAfter, Rect, Size, Sprite, step, view } from '@/engine';
import { entranceOf } from '@/battle/ui/entrances';
import type { UI_Game } from '@/battle/ui/UI_Game';
import { openBattle } from './screen';

afterEach(() => view.setPage(DESIGN.width, DESIGN.height));

// The expected point is where the path first gets inside the field, or its first point if that is
// inside already. At zoom 0.8 the left edge is -375 / 0.8 = -468.75, rounded to -469. Past the
// corner, the line crosses x = -375 at y = 575, still above 521, so the entrance is at (-321,
// 521).
test.each([
  ['down through the wall', [0, 800, 0, 700, 0, 300], 1, true, [0, 521]],
  ['from the left, in a larger field', [-600, 100, -400, 100], 0.8, false, [-469, 100]],
  ['from below', [50, -900, 50, -500], 1, false, [50, -667]],
  ['past a corner', [-500, 700, -300, 500, 0, 0], 1, true, [-321, 521]],
  ['inside the field', [10, 20, 10, 0], 1, false, [10, 20]],
])('a path that starts %s', (_, coordinates, zoom, isInWall, at) => {
  const path = coordinates.flatMap((x, i) => (i % 2 === 0 ? { x, y: coordinates[i + 1] } : []));
  const entrance = entranceOf(path, zoom);
  expect([entrance.isInWall, Math.round(entrance.at.x), Math.round(entrance.at.y)]).toEqual([
    isInWall,
    ...at,
  ]);
});

test.each([
  ['an arch', 1],
  ['burrows', 4],
  ['the wall and pipes on all sides', 13],
])('heads that enter through %s are drawn whole and without a jump', async (_, level) => {
  const { screen, chains } = await openBattle(level);
  const { LevelScale: zoom } = chains[0].leveldata;
  const edge = view.width / 2 / zoom;
  const reached = new Set<string>();
  // One record per chain, overwritten in each update. The NaN values are never compared, because
  // the first update skips the check for jumps.
  const before = chains.map(() => ({ x: NaN, y: NaN, scale: NaN }));
  for (let i = 0; i < 60 * 40; i++) {
    await step();
    chains.forEach(({ head }, which) => {
      const { node, skeleton } = head!;
      const { x, y } = skeleton.node.world;
      const { scale } = skeleton.node;
      const last = before[which];
      // A rushing chain moves 16 a update at most.
      if (i > 0)
        expect(Math.hypot(x - last.x, y - last.y) + 50 * Math.abs(scale - last.scale)).toBeLessThan(30);
      Object.assign(last, { x, y, scale });
      // A head that is still small is exempt from the checks on edge and wall below, but not from
      // the one for jumps.
      if (scale < 1) return void reached.add('small');
      expect(Math.abs(x - view.width / 2)).toBeLessThanOrEqual(edge - 80);
      const wall = view.height / 2 + 521 / zoom;
      const isAtWall = wall - y < 100;
      if (isAtWall) reached.add('wall');
      if (isAtWall) expect(node.getComponent(DrawnAfter)!.other).toBe(screen.field.wall);
    });
  }
  // Without this, the checks inside the conditions could pass simply because no head was ever
  // small or near the wall.
  expect([...reached].toSorted()).toEqual(['small', 'wall']);
});

/** What must not overlap: the controls, and the opening of an arch, which is 74 high. */
function wallContents({ field, node }: UI_Game): Rect[] {
  const controls = ['title', 'yuLanBtnNode', 'jiashuNode', 'pauseBtn', 'coins']
    .map((name) => node.find(name)!)
    .filter(({ activeInTree }) => activeInTree)
    .map((one) => one.getComponent(Size)!.worldBounds);
  const arches = field.wall
    .getComponentsInChildren(Sprite)
    .filter(({ path }) => path?.endsWith('_arch'))
    .map((arch) => arch.getComponent(Size)!.worldBounds)
    .map(({ x, y, width }) => new Rect(x, y, width, 20 + 74));
  return [...controls, ...arches];
}

test('the goal and the paths end where the nurse stands, also after the phone was turned', async () => {
  const { screen, chains } = await openBattle(1);
  const { gamePlayer, field } = screen;
  gamePlayer.showChongJi(gamePlayer.chongji1);
  view.setPage(750, 1623);
  await step();
  const { position } = gamePlayer.node;
  // Shows that the player really moved down with the taller page, so the comparisons below can't
  // succeed on outdated positions.
  expect(position.y).toBeLessThan(-700);
  expect([field.goal!.node.position, chains[0].pathdata.at(-1)]).toEqual([position, position]);
  expect(gamePlayer.chongji1.node.y).toBe(position.y);
});

test.each([
  ['an arch', { level: 1 }],
  ['pipes', { level: 3 }],
  ['burrows', { level: 4 }],
  ['the coin counter', { level: 1, coins: true }],
])('the controls share the wall with %s on every screen', async (_, options) => {
  const { screen } = await openBattle(options.level, options);
  for (const [width, height] of [
    [750, 1334],
    [750, 1550],
    [750, 1623],
    [1000, 1334],
  ]) {
    view.setPage(width, height);
    await step();
    const boxes = wallContents(screen);
    const field = new Rect(0, 0, view.width, view.height / 2 + 521);
    for (const [i, box] of boxes.entries()) {
      expect(box.x >= 0 && box.right <= view.width && box.top <= view.height, `${height}: ${i}`).toBe(true);
      // Each pair is compared once, from the earlier box. Controls come first in the list, so with
      // the first four visible, only they must also stay clear of the field; the coin counter and
      // the arches are exempt.
      const others = [...boxes.slice(i + 1), ...(i < 4 ? [field] : [])];
      expect(
        others.filter((other) => other.intersects(box)),
        `${height}: ${i}`,
      ).toEqual([]);
    }
  }
});
