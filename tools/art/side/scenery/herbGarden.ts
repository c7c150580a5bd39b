import { circle, ellipse, line, linear, opacity, outline, path, rect, seeded, svg, times } from '../shapes';
import { bush, flower } from './decor';

/** A herb garden of 750 x 1824, with the sprinkler at (375, 990). */
export const herbGarden = () => {
  const next = seeded(11);
  return svg(
    750,
    1824,
    rect(0, 0, 750, 1824, 0, 'url(#f)') +
      times(12, (i) => rect(0, i * 160, 750, 80, 0, '#fff', opacity(0.06))) +
      path('M200 0 H550 Q510 400 620 800 H130 Q240 400 200 0 Z', '#F0E0A8', opacity(0.55)) +
      times(16, (i) =>
        ellipse(270 + next() * 210, 130 + i * 33, 20 + next() * 12, 10, '#fff', opacity(0.22)),
      ) +
      times(70, () => {
        const x = next() * 750,
          y = next() * 1824;
        return line(`M${x - 7} ${y - 9} l5 9 l3 -13 l3 13 l6 -8`, '#2F9A4E', 3, opacity(0.35));
      }) +
      circle(375, 996, 356, '#2F8A4A', opacity(0.35)) +
      circle(375, 990, 352, '#E9DDB0') +
      circle(375, 990, 338, '#8FD05E') +
      circle(375, 990, 294, 'none', `${outline('#fff', 3)} stroke-dasharray="10 14" opacity=".35"`) +
      times(8, (i) => bush(i % 2 ? 745 : 5, 150 + i * 68, 1.15, '#4FC060', '#23874A')) +
      [
        [96, 230],
        [660, 330],
        [120, 520],
        [640, 600],
        [60, 690],
        [700, 720],
        [40, 1290],
        [706, 1280],
      ]
        .map(([x, y], i) => flower(x, y, i % 2 ? '#fff' : '#FFB3D1') + flower(x + 22, y + 18, '#fff'))
        .join(''),
    linear('f', ['#5FB85E', '#93DB6A', '#6FC65E']),
  );
};
