/*
 * Draws a cold store in two layers that share the screen's coordinates and the same top left
 * corner. The floor is a full backdrop, on which the flakes and then the chute cover the tiles.
 * The wall is a separate, shorter strip, with dark openings and icicles along its lower edge, so
 * that other things can be placed between the two.
 */
import { ellipse, line, linear, opacity, path, rect, svgAt, times } from '../shapes';
import { band, flake, LEFT, RIGHT, scene, tiles, TOP } from './decor';

const FLAKES = [
  [420, 420, 40],
  [660, 900, 52],
  [350, 800, 30],
  [640, 1090, 34],
  [-60, 620, 44],
  [820, 480, 36],
  [180, 1440, 46],
  [560, 1470, 32],
];

function chute(): string {
  // The arrows grow with the chute as it widens: the first is 32 across at y = 210, the ninth 80
  // across at y = 978.
  const chevron = (i: number) => {
    const half = 16 + i * 3;
    return line(
      `M${90 + i * 8.3 - half} ${210 + i * 96} l${half} ${half * 0.6} l${half} ${-half * 0.6}`,
      '#fff',
      5 + i * 0.6,
      opacity(0.22),
    );
  };
  return (
    path('M26 150 H150 L284 1080 Q170 1150 34 1080 Z', '#fff', opacity(0.75)) +
    path('M38 150 H138 L268 1072 Q166 1132 50 1072 Z', 'url(#chute)') +
    times(9, chevron) +
    ellipse(162, 1067, 112, 46, '#fff') +
    ellipse(162, 1069, 98, 35, '#123C7A') +
    ellipse(162, 1080, 80, 21, '#1F62B8')
  );
}

/** The floor of a cold store, with an ice chute on the left. */
export const coldStore = () =>
  scene(
    band(0, 1334, 'url(#floor)') +
      tiles(150, 1334, '#fff', 0.17, 0.07) +
      FLAKES.map(([x, y, radius]) => flake(x, y, radius, 0.22)).join('') +
      chute() +
      band(150, 22, '#123C7A', opacity(0.2)),
    linear('floor', ['#B4E4F8', '#6AAEE4']) + linear('chute', ['#2C6FC4', '#3F93E0']),
    '#1B4F9A',
  );

/** A row of icicles hanging from the wall's lower edge. */
function icicles(from: number, to: number): string {
  // The count is rounded first and the width derived from it, so the points fill the span exactly:
  // 134 to 250 gives 5 icicles, each 23.2 wide.
  const count = Math.round((to - from) / 23);
  const half = (to - from) / count / 2;
  const point = (i: number) => `l${-half} ${22 + (i % 2) * 16} l${-half} ${-22 - (i % 2) * 16} `;
  return path(`M${from} 138 H${to} V150 ${times(count, point)} Z`, '#fff');
}

/** The back wall, 1000 x 410, level with the backdrop's top. Blocks and germs come out from behind it. */
export const coldStoreWall = () =>
  svgAt(
    LEFT,
    TOP,
    RIGHT - LEFT,
    410,
    band(0, 150, 'url(#wall)') +
      times(9, (i) => rect(LEFT + 12 + i * 110, TOP + 14, 98, 190, 14, '#fff', opacity(0.07))) +
      rect(250, 104, 470, 52, 14, '#16356E') +
      times(12, (i) => rect(256 + i * 38.4, 108, 35, 74 + (i % 3) * 5, 9, '#DDF6FF', opacity(0.62))) +
      rect(42, 108, 92, 48, 14, '#16356E') +
      icicles(LEFT, 42) +
      icicles(134, 250) +
      icicles(720, RIGHT),
    linear('wall', ['#1F55A8', '#2F6FC2', '#63B1F0']),
  );
