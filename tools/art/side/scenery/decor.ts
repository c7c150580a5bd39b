/* Building blocks of the backgrounds. Scenery has no outlines. */
import { BACKDROP } from '../../../../bundles/kit/side/looks';
import { circle, group, line, linear, opacity, polar, radial, rect, svgAt, times } from '../shapes';

/** Scenes are drawn in the coordinates of the 750 x 1334 screen, and extend beyond it for other window shapes. */
export const LEFT = (750 - BACKDROP.w) / 2;
export const TOP = (1334 - BACKDROP.h) / 2;
export const RIGHT = 750 - LEFT;
export const BOTTOM = 1334 - TOP;

/** A horizontal stripe across the whole backdrop. If it touches the screen's top or bottom, it extends beyond. */
export function band(y: number, height: number, fill: string, more = ''): string {
  const top = y <= 0 ? TOP : y;
  const bottom = y + height >= 1334 ? BOTTOM : y + height;
  return rect(LEFT, top, BACKDROP.w, bottom - top, 0, fill, more);
}

/** A complete backdrop, darkened towards its edges with `shade`. */
export const scene = (content: string, defs: string, shade: string) =>
  svgAt(
    LEFT,
    TOP,
    BACKDROP.w,
    BACKDROP.h,
    content + band(0, 1334, 'url(#vignette)'),
    defs +
      radial(
        'vignette',
        [
          [0.45, shade, 0],
          [1, shade, 0.45],
        ],
        'cx=".5" cy=".5" r=".7"',
      ),
  );

const TILE = 75;
const COLUMNS = 14;

/** A chequered floor between two heights, in two opacities of one colour. */
export function tiles(from: number, to: number, color: string, strong = 0.1, faint = 0.045): string {
  const top = from <= 0 ? -3 * TILE : from;
  const height = (to >= 1334 ? BOTTOM : to) - top;
  return times(Math.ceil(height / TILE) * COLUMNS, (i) => {
    const column = i % COLUMNS;
    const row = Math.floor(i / COLUMNS);
    const h = Math.max(0, Math.min(TILE - 6, height - row * TILE - 3));
    return rect(
      (column - 2) * TILE + 3,
      top + row * TILE + 3,
      TILE - 6,
      h,
      10,
      color,
      opacity((column + row) % 2 ? faint : strong),
    );
  });
}

type Ball = readonly [x: number, y: number, radius: number];

/** A cloud of overlapping balls, the front ones last. They are lit from above and have the given colour below. */
export const puffs = (balls: readonly Ball[], color: string): string =>
  linear('puff', [
    [0, '#fff', 0.9],
    [0.5, '#fff', 0.75],
    [1, '#fff', 0],
  ]) + balls.map((ball) => circle(...ball, color) + circle(...ball, 'url(#puff)')).join('');

export const cloud = (x: number, y: number, scale: number, color: string, alpha = 1) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    puffs(
      [
        [-40, 2, 26],
        [2, -14, 36],
        [42, 2, 27],
        [-66, 16, 17],
        [-30, 19, 21],
        [4, 18, 25],
        [38, 20, 20],
        [68, 18, 15],
      ],
      color,
    ),
    opacity(alpha),
  );

export const flake = (x: number, y: number, r: number, alpha: number) =>
  group(
    `translate(${x} ${y})`,
    times(3, (i) =>
      group(
        `rotate(${i * 60})`,
        line(
          `M0 ${-r} V${r} M${-r * 0.3} ${-r * 0.85} L0 ${-r * 0.55} L${r * 0.3} ${-r * 0.85} M${-r * 0.3} ${r * 0.85} L0 ${r * 0.55} L${r * 0.3} ${r * 0.85}`,
          '#fff',
          r * 0.14,
        ),
      ),
    ),
    opacity(alpha),
  );

export const jar = (x: number, y: number, scale: number, color: string, alpha = 1) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    rect(-20, -52, 40, 52, 11, color) +
      rect(-14, -62, 28, 13, 4, '#fff') +
      rect(-20, -34, 40, 20, 0, '#fff', opacity(0.75)),
    opacity(alpha),
  );

export const bush = (x: number, y: number, scale: number, light: string, dark: string) =>
  group(
    `translate(${x} ${y}) scale(${scale})`,
    circle(-30, 6, 28, dark) +
      circle(30, 6, 28, dark) +
      circle(0, -8, 36, dark) +
      circle(-28, -1, 22, light) +
      circle(26, -1, 22, light) +
      circle(0, -15, 29, light),
  );

export const flower = (x: number, y: number, color: string) =>
  times(5, (i) => circle(...polar(x, y, 7, i * 72), 5, color)) + circle(x, y, 4, '#FFD23C');
