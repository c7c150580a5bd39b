import { circle, glow, group, line, linear, opacity, path, rect, seeded, times } from '../shapes';
import { band, cloud, scene, tiles } from './decor';

/** A sugar mine with its gallery below. */
export const sugarMine = () => {
  const next = seeded(7);
  return scene(
    band(0, 260, 'url(#s)') +
      cloud(130, 150, 0.9, '#fff', 0.7) +
      cloud(590, 170, 0.7, '#fff', 0.7) +
      band(236, 580, 'url(#e)') +
      times(4, (i) =>
        path(
          `M0 ${400 + i * 110} q94 -26 188 0 t188 0 t188 0 t188 0 v46 q-94 26 -188 0 t-188 0 t-188 0 t-188 0 Z`,
          '#2E1410',
          opacity(0.14),
        ),
      ) +
      times(60, (i) =>
        group(
          `translate(${next() * 750} ${310 + next() * 470}) rotate(${next() * 180})`,
          rect(-8, -3, 16, 6, 3, ['#FF9DB3', '#FFE14D', '#8FEBD6', '#fff'][i % 4]),
          opacity(0.3),
        ),
      ) +
      path(
        `M0 228 H750 V266 ${times(10, (i) => `q-14 0 -18 ${10 + (i % 3) * 8} q-12 22 -26 0 q-4 ${-10 - (i % 3) * 8} -31 ${-10 - (i % 3) * 8} `)} Z`,
        '#FFC9DF',
      ) +
      band(220, 14, '#fff') +
      times(19, (i) => path(`M${i * 40} 220 h20 l-8 14 h-20 Z`, '#F7475F')) +
      band(800, 534, 'url(#t)') +
      times(
        4,
        (i) =>
          rect(110 + i * 200, 810, 26, 260, 8, '#fff', opacity(0.16)) +
          circle(210 + i * 200, 900, 80, 'url(#g)') +
          line(`M${210 + i * 200} 810 v70`, '#3A1C4E', 3) +
          circle(210 + i * 200, 892, 12, '#FFF3A0'),
      ) +
      band(1050, 284, 'url(#f)') +
      band(1050, 10, '#fff', opacity(0.35)) +
      tiles(1064, 1334, '#fff', 0.14, 0.05) +
      band(808, 22, '#2B1A52', opacity(0.3)) +
      band(786, 28, '#FFF3E4') +
      times(13, (i) => path(`M${i * 60 + 10} 786 h30 l-14 28 h-30 Z`, '#FFB21E')),
    linear('s', ['#7FD6F2', '#D9F7F2']) +
      linear('e', ['#8A4F32', '#52281F']) +
      linear('t', ['#5B3470', '#A9679E']) +
      linear('f', ['#F2BFC4', '#D992AE']) +
      glow('g', '#FFE9A8', 0.45),
    '#3A1620',
  );
};
