import { line, linear, opacity, rect, times } from '../shapes';
import { band, scene } from './decor';

/** An exercise hall with five lanes between y = 210 and 900. */
export const gym = () =>
  scene(
    band(0, 1334, '#B9713A') +
      band(0, 190, 'url(#w)') +
      times(5, (i) => band(20 + i * 32, 8, '#fff', opacity(0.1))) +
      times(
        5,
        (i) =>
          rect(15 + i * 144, 190, 144, 740, 0, i % 2 ? '#EFBE7C' : '#F9D598') +
          times(12, (j) =>
            line(
              `M${15 + i * 144 + (j % 3) * 48} ${250 + j * 57 + (i % 2) * 20} h48`,
              '#B9713A',
              2,
              opacity(0.2),
            ),
          ) +
          times(2, (j) => line(`M${63 + i * 144 + j * 48} 190 V930`, '#B9713A', 2, opacity(0.14))) +
          times(2, (j) => line(`M${63 + i * 144} ${860 - j * 30} l24 -20 l24 20`, '#fff', 9, opacity(0.5))),
      ) +
      times(6, (i) => rect(12 + i * 144, 190, 6, 740, 0, '#fff', opacity(0.9))) +
      line('M15 555 H735', '#fff', 5, 'opacity=".6" stroke-dasharray="14 14"') +
      band(930, 404, 'url(#m)'),
    linear('w', ['#4A2F86', '#7B55B8']) + linear('m', ['#3E9BFF', '#1A55BD']),
    '#6B3514',
  );
