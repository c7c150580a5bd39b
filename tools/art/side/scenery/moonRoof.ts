import { circle, glow, line, linear, opacity, path, rect, seeded, starPath, times } from '../shapes';
import { band, cloud, scene } from './decor';

/** A roof under the moon. */
export const moonRoof = () => {
  const next = seeded(5);
  return scene(
    band(0, 600, 'url(#s)') +
      times(36, () =>
        path(
          starPath(next() * 750, next() * 360, 3 + next() * 6, 4, 0.35),
          '#FFF3C4',
          opacity(0.4 + next() * 0.5),
        ),
      ) +
      circle(375, 285, 190, 'url(#g)') +
      circle(375, 285, 70, '#FFF6D6') +
      line('M332 328 L418 242', '#EBD9A8', 9) +
      cloud(280, 336, 0.8, '#B9A6F2', 0.8) +
      cloud(490, 262, 0.6, '#B9A6F2', 0.7) +
      times(10, (i) => {
        const y = 370 + ((i * 37) % 70);
        return (
          rect(i * 78 - 8, y, 70, 200, 8, '#3F2F8E') +
          times(4, (j) =>
            rect(
              i * 78 + 6 + (j % 2) * 26,
              y + 16 + (j >> 1) * 32,
              14,
              18,
              4,
              '#FFE9A8',
              opacity((i + j) % 3 ? 0.15 : 0.7),
            ),
          )
        );
      }) +
      line('M0 96 Q375 190 750 96', '#E9DBFF', 3, opacity(0.7)) +
      times(9, (i) => {
        const x = 40 + i * 84,
          y = 96 + 188 * (x / 750) * (1 - x / 750);
        return (
          circle(x, y + 20, 34, 'url(#g)') +
          rect(x - 9, y, 18, 38, 9, ['#FF9DB3', '#8FEBD6', '#9FE0FF'][i % 3]) +
          path(`M${x - 9} ${y + 19} h18 v10 a9 9 0 0 1 -18 0 Z`, '#FFF3C4')
        );
      }) +
      band(500, 150, 'url(#f)') +
      band(496, 8, '#E9DBFF') +
      band(640, 694, 'url(#w)') +
      times(60, (i) =>
        rect(
          (i % 6) * 140 - (((i / 6) | 0) % 2) * 70,
          668 + ((i / 6) | 0) * 66,
          132,
          58,
          10,
          '#fff',
          opacity(0.05),
        ),
      ) +
      band(634, 22, '#8E78D6') +
      circle(375, 850, 280, 'url(#h)'),
    linear('s', ['#1C1552', '#5B3FB0', '#C478C4']) +
      linear('f', ['#B9AEEB', '#D9CFF7']) +
      linear('w', ['#4A3496', '#2B1A62']) +
      glow('g', '#FFF3C4', 0.5) +
      glow('h', '#FFC46B', 0.4),
    '#140E38',
  );
};
