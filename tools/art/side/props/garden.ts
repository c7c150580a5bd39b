/* Props of the herb garden. */
import {
  circle,
  group,
  INK,
  inset,
  line,
  linear,
  opacity,
  outline,
  path,
  polar,
  radial,
  rect,
  svg,
  times,
  TONES,
  type Tone,
} from '../shapes';
import { sprout } from '../folk';

/** A pill that has taken root, 80 x 90. */
export const seed = (tone: Tone = 'gold') =>
  svg(
    80,
    90,
    inset(sprout(), 40, 22, 58) +
      rect(16, 34, 48, 52, 24, 'url(#b)') +
      path('M16 60 H64 V62 A24 24 0 0 1 16 62 Z', '#FFF3E4') +
      circle(32, 52, 3.4, INK) +
      circle(48, 52, 3.4, INK) +
      line('M36 66 q4 4 8 0', INK, 2.6),
    radial('b', TONES[tone]),
  );

/** One length of the sprinkler's arm, 160 x 40. */
export const stick = () =>
  svg(
    160,
    40,
    rect(0, 10, 150, 20, 10, 'url(#p)') +
      rect(14, 13, 110, 5, 2.5, '#fff', opacity(0.7)) +
      rect(66, 6, 14, 28, 5, '#FFC31F') +
      rect(134, 2, 24, 36, 9, '#FFC31F') +
      times(3, (i) => circle(146, 11 + i * 9, 2.3, '#9A4300')),
    linear('p', TONES.blue),
  );

/** A bed of soil: the sector between two radii and two angles of a 700 x 700 drawing. */
export const bed = (r0: number, r1: number, a0: number, a1: number, stage = 0) => {
  const g = (r: number) => (11 / r) * 57.3,
    d = `M${polar(350, 350, r0 + 9, a0 + g(r0))} L${polar(350, 350, r1 - 9, a0 + g(r1))} A${r1 - 9} ${r1 - 9} 0 0 1 ${polar(350, 350, r1 - 9, a1 - g(r1))} L${polar(350, 350, r0 + 9, a1 - g(r0))} A${r0 + 9} ${r0 + 9} 0 0 0 ${polar(350, 350, r0 + 9, a0 + g(r0))} Z`,
    [a, b] = [
      ['#A9683F', '#7A4429'],
      ['#BF8047', '#8C5429'],
      ['#96605A', '#693C3E'],
    ][stage],
    m = (r0 + r1) / 2;
  return svg(
    700,
    700,
    group('translate(0 5)', path(d, b, outline(b, 14))) +
      path(d, a, outline(a, 14)) +
      [-16, 16]
        .map((k) =>
          line(
            `M${polar(350, 350, m + k, a0 + 8)} A${m + k} ${m + k} 0 0 1 ${polar(350, 350, m + k, a1 - 8)}`,
            b,
            4,
            'opacity=".45" stroke-dasharray="18 10"',
          ),
        )
        .join(''),
  );
};
