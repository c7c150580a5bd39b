/* Battle effects. */
import { heart, lin, rad, svg } from './svg';

/**
 * Both entries paint from back to front. In the spark, the inner ends of the rays are about 13
 * from the centre (45, 45) at most, so they lie under the glowing circle of radius 15. In the
 * tower, the mast stands on the foot ellipse, and the ball, which reaches down to y 67, covers the
 * top of the mast at y 52. Keep that order when changing a shape.
 */
export const fx = {
  /* A hit spark, 90 x 90. */
  hit: () =>
    svg(
      90,
      90,
      `<g fill="#fff"><path d="M45 2 L51 34 L45 40 L39 34 Z M45 88 L51 56 L45 50 L39 56 Z M2 45 L34 39 L40 45 L34 51 Z M88 45 L56 39 L50 45 L56 51 Z"/><path d="M16 16 L38 34 L34 38 Z M74 16 L52 34 L56 38 Z M16 74 L38 56 L34 52 Z M74 74 L52 56 L56 52 Z" opacity=".85"/></g><circle cx="45" cy="45" r="15" fill="url(#h)"/>`,
      rad('h', [
        [0, '#fff'],
        [0.5, '#FFF3A0'],
        [1, '#FFC928', 0],
      ]),
    ),
  /* The medical tower, 90 x 130. */
  tower: () =>
    svg(
      90,
      130,
      `<ellipse cx="45" cy="116" rx="34" ry="12" fill="url(#b)"/><path d="M37 52 H53 L58 114 H32 Z" fill="url(#m)"/><path d="M35 76 H55 M34 94 H56" stroke="#2CC9B0" stroke-width="6"/><circle cx="45" cy="36" r="31" fill="url(#g)"/>${heart(45, 38, 37, '#fff')}<ellipse cx="32" cy="19" rx="9" ry="5" fill="#fff" opacity=".7" transform="rotate(-35 32 19)"/>`,
      lin(
        'm',
        [
          [0, '#fff'],
          [1, '#A9C6E6'],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      ) +
        lin('b', [
          [0, '#E9F4FF'],
          [1, '#8FB0D8'],
        ]) +
        rad(
          'g',
          [
            [0, '#FF9DAE'],
            [0.5, '#FF4E6A'],
            [1, '#C41F50'],
          ],
          'cx=".4" cy=".32" r=".75"',
        ),
    ),
};
