import { circle, glow, line, linear, opacity, rect, times } from '../shapes';
import { band, jar, scene } from './decor';

/** A pharmacy counter. */
export const pharmacy = () =>
  scene(
    band(0, 330, 'url(#w)') +
      times(
        32,
        (i) =>
          rect((i % 8) * 94 + 4, (i >> 3) * 80 + 4, 86, 72, 10, '#fff', opacity(0.13)) +
          rect((i % 8) * 94 + 33, (i >> 3) * 80 + 36, 28, 8, 4, '#FFE9A8', opacity(0.4)),
      ) +
      band(318, 430, 'url(#t)') +
      band(314, 10, '#fff', opacity(0.8)) +
      times(6, (i) => line(`M0 ${370 + i * 66} H750`, '#C98F5A', 2, opacity(0.25))) +
      jar(290, 318, 1, '#FF9DB3', 0.8) +
      jar(460, 318, 0.85, '#FFD65C', 0.8) +
      band(742, 592, 'url(#c)') +
      band(734, 18, '#C98F5A') +
      band(752, 12, '#06343C', opacity(0.3)) +
      circle(375, 850, 230, 'url(#g)'),
    linear('w', ['#1E8A6E', '#5CC9A0']) +
      linear('t', ['#FFF0D2', '#F5D8A8']) +
      linear('c', ['#1C9A86', '#0B5A5E']) +
      glow('g', '#DDFBF1', 0.35),
    '#0A4440',
  );
