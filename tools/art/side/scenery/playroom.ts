/*
 * Paints a playroom wall with bunting, then the floor, then a framed board with a dot grid over
 * both, as one scene in which later shapes cover earlier ones.
 */
import { circle, line, linear, opacity, outline, path, rect, times } from '../shapes';
import { band, scene, tiles, TOP } from './decor';

/** A playroom above the ball board. */
export const playroom = () =>
  scene(
    band(0, 440, '#FFE9A8') +
      times(14, (i) => rect(i * 75 - 130, TOP, 36, 190 - TOP, 0, '#fff', opacity(0.3))) +
      line('M-375 104 Q-190 150 0 100 Q190 150 375 104 Q560 150 750 100 Q940 150 1125 104', '#fff', 3) +
      times(16, (i) => {
        // The sine follows the string's arcs, which are 375 wide; the absolute value makes every
        // arc sag downwards. For i = 3, x is 82 and y about 118.
        const x = i * 62 - 104,
          y = 100 + 25 * Math.abs(Math.sin(((x + 16) / 375) * Math.PI));
        // Only the starting point is absolute, so the flag hangs from wherever the string is at x.
        return path(`M${x} ${y} h34 l-17 34 Z`, ['#FF9DB3', '#8FEBD6', '#9FE0FF'][i % 3]);
      }) +
      band(184, 256, 'url(#f)') +
      band(178, 12, '#fff') +
      tiles(192, 440, '#fff', 0.2, 0.07) +
      band(430, 904, '#F7647A') +
      rect(14, 446, 722, 920, 44, '#fff') +
      rect(24, 456, 702, 900, 36, 'url(#b)') +
      times(99, (i) => circle(63 + (i % 9) * 78, 500 + ((i / 9) | 0) * 72, 4, '#fff', opacity(0.12))) +
      times(2, (i) => circle(375, 1180, 190 + i * 130, 'none', `${outline('#fff', 40)} opacity=".035"`)) +
      path('M24 1256 H726 V1320 q0 36 -36 36 H60 q-36 0 -36 -36 Z', '#14206B', opacity(0.6)) +
      line('M40 1256 H710', '#FFE36B', 5, 'stroke-dasharray="16 16" opacity=".8"'),
    linear('f', ['#F9C98A', '#EDA66E']) + linear('b', ['#2B3AA8', '#4A78E0']),
    '#3A2580',
  );
