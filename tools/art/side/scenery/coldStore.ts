import { ellipse, line, linear, opacity, path, rect, times } from '../shapes';
import { band, flake, scene, tiles } from './decor';

/** A cold store: an ice chute on the left, and a strip curtain that the germs come through. */
export const coldStore = () =>
  scene(
    band(0, 1334, 'url(#f)') +
      tiles(150, 1334, '#fff', 0.17, 0.07) +
      [
        [420, 420, 40],
        [660, 900, 52],
        [350, 800, 30],
        [640, 1090, 34],
      ]
        .map(([x, y, r]) => flake(x, y, r, 0.22))
        .join('') +
      path('M26 150 H150 L284 1080 Q170 1150 34 1080 Z', '#fff', opacity(0.75)) +
      path('M38 150 H138 L268 1072 Q166 1132 50 1072 Z', 'url(#c)') +
      times(9, (i) => {
        const y = 210 + i * 96,
          x = 90 + i * 8.3,
          k = 16 + i * 3;
        return line(`M${x - k} ${y} l${k} ${k * 0.6} l${k} ${-k * 0.6}`, '#fff', 5 + i * 0.6, opacity(0.22));
      }) +
      ellipse(162, 1067, 112, 46, '#fff') +
      ellipse(162, 1069, 98, 35, '#123C7A') +
      ellipse(162, 1080, 80, 21, '#1F62B8') +
      band(150, 22, '#123C7A', opacity(0.2)) +
      band(0, 150, 'url(#w)') +
      rect(250, 104, 470, 52, 14, '#16356E') +
      times(12, (i) => rect(256 + i * 38.4, 108, 35, 74 + (i % 3) * 5, 9, '#DDF6FF', opacity(0.62))) +
      rect(42, 108, 92, 48, 14, '#16356E') +
      path(
        `M0 138 H42 V150 ${times(2, () => 'l-10 26 l-11 -26 ')} Z M134 138 H250 V150 ${times(5, (i) => `l-11 ${20 + (i % 2) * 20} l-12 ${-20 - (i % 2) * 20} `)} Z M720 138 H750 V150 l-15 38 l-15 -38 Z`,
        '#fff',
      ),
    linear('f', ['#A9DDF5', '#6FB2E6']) +
      linear('c', ['#2C6FC4', '#3F93E0']) +
      linear('w', ['#2F6FC2', '#63B1F0']),
    '#1B4F9A',
  );
