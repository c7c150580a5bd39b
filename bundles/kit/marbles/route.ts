import type { Point } from '@/engine';

/** Where the chain's path ends and the shots start. Like all positions here, from the centre of the screen. */
export const PLAYER: Point = { x: 0, y: -201 };

const DOOR = { x: -271, y: 620 };
const ROWS = { top: 451, gap: 82, count: 7, reach: 317 };
const BEND_RADIUS = ROWS.gap / 2;
const POINTS_PER_BEND = 12;

/** A quarter circle from one leg of the path to the next. All legs are horizontal or vertical. */
function bend(before: Point, corner: Point, after: Point): Point[] {
  const from = { x: Math.sign(before.x - corner.x), y: Math.sign(before.y - corner.y) };
  const to = { x: Math.sign(after.x - corner.x), y: Math.sign(after.y - corner.y) };
  // The last point is left out, because the next bend may start there.
  return Array.from({ length: POINTS_PER_BEND }, (_, i) => {
    const angle = (Math.PI / 2) * (i / POINTS_PER_BEND);
    const [back, ahead] = [BEND_RADIUS * (1 - Math.sin(angle)), BEND_RADIUS * (1 - Math.cos(angle))];
    return { x: corner.x + from.x * back + to.x * ahead, y: corner.y + from.y * back + to.y * ahead };
  });
}

function corners(): Point[] {
  const xAfter = (row: number) => {
    if (row < 0) return DOOR.x;
    if (row === ROWS.count - 1) return PLAYER.x;
    return row % 2 === 0 ? ROWS.reach : -ROWS.reach;
  };
  const rows = Array.from({ length: ROWS.count }, (_, row) =>
    [xAfter(row - 1), xAfter(row)].map((x) => ({ x, y: ROWS.top - row * ROWS.gap })),
  );
  return [DOOR, ...rows.flat(), PLAYER];
}

/** The chain's path in screen pixels: switchbacks from behind the wall down to the player. Shots cross every row. */
export const ROUTE: readonly Point[] = corners().flatMap((corner, i, all) =>
  i === 0 || i === all.length - 1 ? [corner] : bend(all[i - 1], corner, all[i + 1]),
);
