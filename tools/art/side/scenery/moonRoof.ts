/*
 * Paints a night scene back to front as one string of SVG: sky, stars, moon, houses, a wire with
 * lamps, then a parapet and a brick wall that cover what stands behind them. Small functions turn
 * an index into one house, lamp or brick, and the exported function repeats and stacks them.
 */
import { circle, glow, line, linear, opacity, path, rect, seeded, starPath, times } from '../shapes';
import { band, cloud, LEFT, RIGHT, scene, TOP } from './decor';

const WIDTH = RIGHT - LEFT;
const BRICK_COLUMNS = 9;
const BRICK_ROWS = 14;

function stars(): string {
  const next = seeded(5);
  // Each star takes four draws in argument order: x, y, size, opacity. One draw more or less would
  // move the stars after it.
  return times(70, () =>
    path(
      starPath(LEFT + next() * WIDTH, TOP + next() * (360 - TOP), 3 + next() * 6, 4, 0.35),
      '#FFF3C4',
      opacity(0.4 + next() * 0.5),
    ),
  );
}

function house(i: number): string {
  const x = (i - 2) * 78 - 8;
  // Tops lie between 370 and 439, so the 200 high houses end between 570 and 639, hidden by the
  // parapet from 500 to 650.
  const y = 370 + ((i * 37) % 70);
  const pane = (j: number) =>
    rect(
      x + 14 + (j % 2) * 26,
      y + 16 + (j >> 1) * 32,
      14,
      18,
      4,
      '#FFE9A8',
      opacity((i + j) % 3 ? 0.15 : 0.7),
    );
  return rect(x, y, 70, 200, 8, '#3F2F8E') + times(4, pane);
}

/** A capsule-shaped lamp on the sagging wire. */
function lamp(i: number): string {
  const x = 375 + (i - 5) * 84;
  const share = (x - LEFT) / WIDTH;
  // This is the wire's own curve, since 2 * (220 - 66) = 308: halfway along, a lamp hangs at 66 +
  // 77 = 143. Change the two together.
  const y = 66 + 308 * share * (1 - share);
  return (
    circle(x, y + 20, 34, 'url(#g)') +
    rect(x - 9, y, 18, 38, 9, ['#FF9DB3', '#8FEBD6', '#9FE0FF'][i % 3]) +
    path(`M${x - 9} ${y + 19} h18 v10 a9 9 0 0 1 -18 0 Z`, '#FFF3C4')
  );
}

function brick(i: number): string {
  const row = Math.floor(i / BRICK_COLUMNS);
  // Odd rows shift left by half the 140 pitch: i = 10 is row 1, column 1, so x = -70 and y = 734.
  return rect(
    ((i % BRICK_COLUMNS) - 1) * 140 - (row % 2) * 70,
    668 + row * 66,
    132,
    58,
    10,
    '#fff',
    opacity(0.05),
  );
}

/** A roof under the moon. */
export const moonRoof = () =>
  scene(
    band(0, 600, 'url(#s)') +
      stars() +
      circle(375, 285, 190, 'url(#g)') +
      circle(375, 285, 70, '#FFF6D6') +
      line('M332 328 L418 242', '#EBD9A8', 9) +
      cloud(280, 336, 0.8, '#B9A6F2', 0.8) +
      cloud(490, 262, 0.6, '#B9A6F2', 0.7) +
      times(14, house) +
      line(`M${LEFT} 66 Q375 220 ${RIGHT} 66`, '#E9DBFF', 3, opacity(0.7)) +
      times(11, lamp) +
      band(500, 150, 'url(#f)') +
      band(496, 8, '#E9DBFF') +
      band(640, 694, 'url(#w)') +
      times(BRICK_COLUMNS * BRICK_ROWS, brick) +
      band(634, 22, '#8E78D6') +
      circle(375, 850, 280, 'url(#h)'),
    linear('s', [[0.2, '#1C1552'], [0.65, '#5B3FB0'], '#C478C4']) +
      linear('f', ['#B9AEEB', '#D9CFF7']) +
      linear('w', ['#4A3496', '#2B1A62']) +
      glow('g', '#FFF3C4', 0.5) +
      glow('h', '#FFC46B', 0.4),
    '#140E38',
  );
