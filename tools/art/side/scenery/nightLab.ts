import { circle, glow, line, linear, opacity, path, rect, times } from '../shapes';
import { band, scene, tiles } from './decor';

/** A laboratory after hours, with a spill where the boss stands. */
export const nightLab = () =>
  scene(
    band(0, 1334, 'url(#f)') +
      tiles(330, 1334, '#B9FFE9', 0.09, 0.035) +
      band(0, 330, 'url(#w)') +
      [40, 150, 600, 710]
        .map(
          (x, i) =>
            circle(x, 230, 110, 'url(#g)') +
            rect(x - 36, 130, 72, 190, 30, '#0A2B3A') +
            rect(x - 29, 170 + (i % 2) * 30, 58, 142 - (i % 2) * 30, 24, '#8FE84A', opacity(0.6)) +
            rect(x - 42, 120, 84, 22, 8, '#4C7C8A') +
            rect(x - 42, 304, 84, 26, 8, '#4C7C8A') +
            times(4, (j) =>
              circle(x - 14 + ((j * 37) % 30), 222 + j * 20, 4 + (j % 2) * 3, '#EFFFC4', opacity(0.6)),
            ),
        )
        .join('') +
      band(326, 12, '#5FA3A8') +
      path(
        'M90 338 H660 C700 380 610 400 560 420 C520 450 440 430 380 446 C300 460 280 424 200 422 C110 416 50 380 90 338 Z',
        '#8FE84A',
        opacity(0.35),
      ) +
      line('M375 480 V1070', '#B9FFE9', 6, 'opacity=".3" stroke-dasharray="4 26"') +
      band(1100, 234, '#0A2B3A', opacity(0.32)),
    linear('f', ['#2B7480', '#3F9A96']) + linear('w', ['#0C2238', '#17505E']) + glow('g', '#B6F27A', 0.35),
    '#06202E',
  );
