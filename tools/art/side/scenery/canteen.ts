/*
 * The hospital canteen and the street outside. The camera roams, so these drawings are larger than a screen. They
 * show the right half, which the game mirrors. The origin is the courier's starting point, with y down.
 */
import {
  ENEMY_LAYER_Y,
  FRONT,
  ROOM,
  SCENERY,
  tablePlaces,
  TABLES,
} from '../../../../bundles/MiNiGame44/floorPlan';
import { FIGHT_LINE_Y } from '@/side/MiNiGame44/Game44Enemy';
import {
  circle,
  ellipse,
  group,
  heart,
  line,
  linear,
  opacity,
  outline,
  path,
  rect,
  svg,
  svgAt,
  times,
} from '../shapes';
import { bush, flower } from './decor';

const { left, width, top, bottom } = SCENERY;
const TILE = 75;
const WALL = 30;
/**
 * Positions in the floor plan have y pointing up, so the layer's offset and the line's offset
 * within it are both negated to get a y in this drawing.
 */
const LINE_Y = -ENEMY_LAYER_Y - FIGHT_LINE_Y;
/**
 * This has to stay negative, because the street uses -KERB_Y as the pavement's height.
 */
const KERB_Y = LINE_Y - 100;

const across = (y: number, height: number, fill: string, more = '') =>
  rect(left, y, width, height, 0, fill, more);
const shrub = (x: number, y: number, scale = 0.8) => bush(x, y, scale, '#6FDB6E', '#2FA65A');

/** Rows of tiles, of which the first in each row is centred on the mirror axis. */
const grid = (
  y: number,
  columns: number,
  rows: number,
  tile: (x: number, y: number, isOdd: boolean) => string,
) =>
  times(columns * rows, (i) => {
    // Tiles are numbered row by row, so with 7 columns i = 8 is column 1 of row 1.
    const [column, row] = [i % columns, Math.floor(i / columns)];
    // Column 0 runs from x = -37.5 to 37.5, so its two halves meet as one whole tile when the
    // drawing is mirrored at x = 0. Starting at 0 instead would put two tiles of the same shade
    // side by side there.
    return tile((column - 0.5) * TILE, y + row * TILE, (column + row) % 2 === 1);
  });

/**
 * The point (x, y) is the lamp's foot, where its pool of light lies, and the globe hangs 160 above
 * it.
 */
const lamp = (x: number, y: number) =>
  ellipse(x, y, 70, 26, '#FFF3A0', opacity(0.22)) +
  rect(x - 5, y - 150, 10, 150, 5, '#4A5490') +
  rect(x - 14, y - 12, 28, 14, 6, '#4A5490') +
  circle(x, y - 160, 34, '#FFF3A0', opacity(0.3)) +
  circle(x, y - 160, 20, '#FFF3A0');

/** The road, and the pavement on which the defenders fight. */
export const street = () =>
  svgAt(
    left,
    -top,
    width,
    top - FRONT.y,
    across(-top, top, 'url(#road)') +
      times(4, (i) => rect(i * 56 - 16, KERB_Y - 250, 32, 210, 6, '#fff', opacity(0.3))) +
      line(`M240 ${KERB_Y - 145} H${width}`, '#fff', 8, 'stroke-dasharray="70 60" opacity=".3"') +
      across(KERB_Y, -KERB_Y, 'url(#pavement)') +
      across(KERB_Y - 6, 14, '#B9C2E4') +
      grid(KERB_Y + 10, 13, 5, (x, y, isOdd) =>
        rect(x + 3, y + 3, TILE - 6, TILE - 6, 10, '#fff', opacity(isOdd ? 0.04 : 0.1)),
      ) +
      line(`M14 ${LINE_Y} H${width}`, '#FFE36B', 5, 'stroke-dasharray="30 26" opacity=".6"') +
      lamp(560, -420) +
      shrub(420, -FRONT.y - 66, 0.7),
    linear('road', ['#4B5590', '#6E7BAE']) + linear('pavement', ['#8590C0', '#A9B3DA']),
  );

/**
 * The origin is the middle of the canopy's lower edge. The white panel reuses the canopy's points
 * at (-28, 2) and (28, 2) and the curve between them, so the two scalloped edges coincide. Change
 * both paths together.
 */
const parasol = (x: number, y: number, color: string) =>
  group(
    `translate(${x} ${y})`,
    ellipse(0, 66, 78, 22, '#1E6A3C', opacity(0.25)) +
      ellipse(0, 44, 46, 20, '#FFF9EE') +
      rect(-4, -10, 8, 56, 4, '#B9713A') +
      path('M-84 0 Q-70 -66 0 -70 Q70 -66 84 0 Q56 16 28 2 Q0 18 -28 2 Q-56 16 -84 0 Z', color) +
      path('M-28 2 Q-26 -52 0 -70 Q26 -52 28 2 Q0 18 -28 2 Z', '#fff'),
  );

/** The lawn around the building. */
const garden = () =>
  across(-FRONT.y, FRONT.y - bottom, '#8FD67C') +
  times(12, (i) => across(-FRONT.y + 80 + i * 160, 80, '#fff', opacity(0.07))) +
  times(46, (i) => flower(20 + ((i * 337) % 880), -100 + ((i * 613) % 1760), i % 3 ? '#fff' : '#FF9DB0')) +
  times(4, (i) => parasol(i % 2 ? 790 : 660, 20 + i * 270, i % 2 ? '#3E9BFF' : '#F7475F')) +
  times(6, (i) => shrub(60 + i * 160, -ROOM.bottom + 240 + (i % 2) * 230, 1.1));

/**
 * The pot is painted after the glow and hides most of its upper half. The bar in the pot's colour
 * is 84 wide against the pot's 64, so it sticks out by 10 on either side as handles. Steam rises
 * above y, beyond the counter's top.
 */
const stove = (x: number, y: number, color: string) =>
  rect(x - 52, y + 10, 104, 62, 12, '#5A6878') +
  ellipse(x, y + 52, 36, 12, '#FFB21E') +
  rect(x - 42, y + 22, 84, 9, 4, color) +
  rect(x - 32, y + 8, 64, 44, 14, color) +
  ellipse(x, y + 10, 32, 11, '#FFF3DA') +
  times(3, (i) => circle(x - 14 + i * 14, y - 10 - (i % 2) * 12, 9, '#fff', opacity(0.7)));

/** The row of stoves along the back wall. */
const kitchen = (y: number) =>
  rect(left - 20, y, ROOM.halfWidth - left + 20, 100, 0, '#8B9AAB') +
  rect(left - 20, y, ROOM.halfWidth - left + 20, 82, 0, '#DCE3EA') +
  times(3, (i) => stove(80 + i * 155, y, ['#F7475F', '#3E9BFF', '#FF9A2E'][i]));

/** Marks on the floor show where a broken table will come back. */
const tableMarks = () =>
  tablePlaces
    .map(({ x, y }) =>
      rect(
        x - 37,
        -TABLES.centreY - y - 12,
        74,
        50,
        14,
        '#E0A070',
        `fill-opacity=".16" ${outline('#D9976A', 3)} stroke-dasharray="10 8" stroke-opacity=".55"`,
      ),
    )
    .join('');

export function canteen(): string {
  const { halfWidth } = ROOM;
  const depth = FRONT.y - ROOM.bottom;
  // Growing moves only the right and lower edges, to halfWidth + grow and -ROOM.bottom + grow. The
  // top stays 60 above the canvas, which keeps the upper rounded corners out of sight.
  const room = (fill: string, grow: number, more = '') =>
    rect(-100, -FRONT.y - 60, 100 + halfWidth + grow, depth + 60 + grow, grow, fill, more);
  // The nested rooms go from largest to smallest, so each leaves a border of the one before: the
  // wall grows by 30 and the next by 8, which leaves 22 of wall visible. The number of tile rows
  // is rounded up and may overshoot, so the tiles are clipped to the same shape as the floor.
  return svgAt(
    left,
    -FRONT.y,
    width,
    FRONT.y - bottom,
    garden() +
      room('#1E6A3C', WALL + 14, opacity(0.25)) +
      room('#E08A54', WALL) +
      room('#B9643A', 8) +
      room('#FFEFD6', 0) +
      `<g clip-path="url(#room)">${grid(-FRONT.y, 7, Math.ceil(depth / TILE), (x, y, isOdd) =>
        isOdd ? rect(x, y, TILE, TILE, 0, '#FAD3AE') : '',
      )}</g>` +
      tableMarks() +
      kitchen(-ROOM.bottom - 100),
    `<clipPath id="room">${room('', 0)}</clipPath>`,
  );
}

/**
 * An odd number makes the first and the last stripe both red.
 */
const STRIPES = 11;

/** The counter and its awning on one side of the door. */
export function awning(w: number): string {
  // Half of this is also the radius of a stripe's rounded end, so the curve spans the stripe
  // exactly: a width of 220 gives stripes of 20 and a radius of 10.
  const stripe = w / STRIPES;
  return svg(
    w,
    90,
    rect(0, 50, w, 40, 0, '#8C3A22', opacity(0.18)) +
      rect(0, 20, w, 56, 8, '#E08A54') +
      rect(0, 0, w, 24, 8, '#fff') +
      times(STRIPES, (i) =>
        path(
          `M${i * stripe} 10 h${stripe} v30 a${stripe / 2} 14 0 0 1 ${-stripe} 0 Z`,
          i % 2 ? '#fff' : '#F7475F',
        ),
      ),
  );
}

/**
 * Both sides must exceed 24, the space that the inner frame takes off. The heart keeps its size
 * whatever the mat's.
 */
export const doormat = (w: number, h: number) =>
  svg(
    w,
    h,
    rect(0, 0, w, h, 12, '#F7566B') +
      rect(12, 12, w - 24, h - 24, 8, 'none', `${outline('#fff', 3)} opacity=".7"`) +
      heart(w / 2, h / 2, 34, '#fff'),
  );

/** A hedge between the pavement and the lawn. */
export const hedge = () =>
  svg(
    460,
    84,
    times(5, (i) => shrub(52 + i * 89, 46, 0.88)),
  );
