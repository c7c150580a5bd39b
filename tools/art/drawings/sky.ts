/* What is seen in the sky, 128 x 128. */
import {
  circle,
  group,
  heart,
  line,
  linear,
  path,
  polar,
  radial,
  rect,
  starPath,
  times,
} from '../side/shapes';
import { draw, shine, STEEL } from './canvas';
import { CORAL, SKY, SUN } from './gradients';

/**
 * x is the left edge of the frame, and the blue cells are inset by 5 on all sides. The caller must
 * supply the sky gradient.
 */
const solarPanel = (x: number) =>
  rect(x, 36, 44, 54, 8, '#DDF1FF') +
  rect(x + 5, 41, 34, 44, 4, 'url(#sky)') +
  line(`M${x + 22} 43 V83 M${x + 7} 56 H${x + 37} M${x + 7} 70 H${x + 37}`, '#C4F0FF', 3.5);

/**
 * As the entries paint from back to front, parts that hide a joint have to come later in the
 * string.
 */
export const sky = {
  // The panels start at -4 and 88, equally far from x = 64. They overrun the 128 square, but the
  // scale of .84 and the turn bring them back inside. The body comes after the bar and the dish to
  // cover their joints.
  satellite: () =>
    draw(
      group(
        'translate(64 63) rotate(20) scale(.84) translate(-64 -66)',
        rect(30, 56, 68, 13, 6, '#8FA6C6') +
          solarPanel(-4) +
          solarPanel(88) +
          path('M58 94 H70 L74 112 H54 Z', '#8FA6C6') +
          path('M36 122 Q40 100 64 100 Q88 100 92 122 Q64 134 36 122 Z', 'url(#steel)') +
          rect(44, 18, 40, 80, 14, 'url(#sun)') +
          rect(52, 6, 24, 18, 7, 'url(#coral)') +
          heart(64, 62, 27, '#fff') +
          shine('M53 32 V46', 6),
      ),
      SKY,
      SUN,
      STEEL,
      CORAL,
    ),
  // One upright ray is turned in steps of 45 degrees about the centre; for i = 2 its tip points
  // right, at (123, 64). The disc follows to cover the feet of the rays.
  sun: () =>
    draw(
      times(8, (i) =>
        group(
          `rotate(${i * 45} 64 64)`,
          path('M64 5 L77 27 H51 Z', '#F58A0B', 'stroke="#F58A0B" stroke-width="7" stroke-linejoin="round"'),
        ),
      ) +
        circle(64, 64, 39, '#F58A0B') +
        circle(64, 62, 37, 'url(#ball)') +
        shine('M37 58 Q40 42 54 36', 8),
      radial('ball', ['#FFF6A8', '#FFD23C', '#FFA51E']),
    ),
  // Two arcs between the same end points make the crescent. These points are about 87 apart, and
  // the inner radius of 50 must stay above half of that, or SVG enlarges it.
  moon: () =>
    draw(
      path(
        'M78 8 A58 58 0 1 0 120 84 A50 50 0 0 1 78 8 Z',
        'url(#sun)',
        'stroke="url(#sun)" stroke-width="6" stroke-linejoin="round"',
      ) +
        path(starPath(98, 36, 15), '#FFF3A0', 'stroke="#FFF3A0" stroke-width="5" stroke-linejoin="round"') +
        shine('M22 66 Q24 42 44 27', 8),
      SUN,
    ),
  /** A fireball that falls to the lower left. */
  comet: () =>
    draw(
      path(
        'M14 72 C26 38 60 36 74 18 L70 38 L104 4 L94 36 L124 24 L98 58 L114 56 C96 72 96 102 68 116 Z',
        'url(#blaze)',
      ) +
        path('M20 72 C34 48 60 52 80 38 L72 60 L94 48 C80 66 86 90 62 108 Z', '#FFC31F') +
        circle(44, 84, 37, '#B81D48') +
        circle(44, 83, 34, 'url(#rock)') +
        shine('M20 78 Q23 62 37 57', 8) +
        circle(58, 92, 7, '#B81D48') +
        circle(40, 104, 4.5, '#B81D48'),
      linear('blaze', ['#FFD23C', '#FF8A1E', '#F2415B']),
      radial('rock', ['#FFB06A', '#FF6A3A', '#DB2F4A']),
    ),
  flake: () => {
    // A spine to radius 55 and two twigs, which leave it at radius 29 and end at 49, turned 26
    // degrees to either side.
    const arm = (degrees: number) => {
      const at = (radius: number, turn = 0) => polar(64, 64, radius, degrees + turn).join(' ');
      return `M64 64 L${at(55)} M${at(29)} L${at(49, 26)} M${at(29)} L${at(49, -26)}`;
    };
    // Each arm begins with its own M command, so six of them, 60 degrees apart, join into one
    // valid path.
    const arms = times(6, (i) => arm(i * 60 + 30));
    // The gradient uses the drawing's own coordinates, from y = 8 to 120, so the colour depends on
    // height in the picture and not on the bounds of the path.
    return draw(
      line(arms, 'url(#ice)', 13) + circle(64, 64, 14, '#DDF6FF') + heart(64, 65, 15, '#2F9BF7'),
      '<linearGradient id="ice" gradientUnits="userSpaceOnUse" x1="0" y1="8" x2="0" y2="120"><stop offset="0" stop-color="#9BE6FF"/><stop offset=".5" stop-color="#3FA9F5"/><stop offset="1" stop-color="#1E62D0"/></linearGradient>',
    );
  },
};
