import { at, route } from '../side/route';

/** Where the chain's path ends and the shots start. */
export const PLAYER = at(375, 868);

const ROWS = [216, 298, 380, 462, 544, 626, 708];
const ROW_ENDS = [692, 58];

/** The chain's path in screen pixels: switchbacks from behind the wall down to the player. Shots cross every row. */
export const ROUTE = route(
  [
    [104, 47],
    [104, ROWS[0]],
    ...ROWS.slice(1).flatMap((y, i) => [ROWS[i], y].map((cornerY) => [ROW_ENDS[i % 2], cornerY] as const)),
    [375, ROWS.at(-1)!],
    [375, 868],
  ],
  41,
);
