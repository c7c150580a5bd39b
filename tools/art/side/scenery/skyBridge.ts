import { circle, glow, group, heart, line, linear, opacity, outline, path, rect, times } from '../shapes';
import { band, cloud, scene } from './decor';

/** A sky bridge to the emergency ward at dusk. */
export const skyBridge = () =>
  scene(
    band(0, 1334, 'url(#s)') +
      circle(96, 250, 170, 'url(#g)') +
      circle(96, 250, 54, '#FFF3C4') +
      cloud(660, 250, 1.2, '#fff', 0.5) +
      cloud(120, 330, 1.1, '#fff', 0.55) +
      [
        [-10, 560, 90],
        [70, 470, 80],
        [140, 600, 90],
        [610, 520, 80],
        [680, 420, 90],
      ]
        .map(
          ([x, y, w]) =>
            rect(x, y, w, 800, 12, '#9B62B8', opacity(0.6)) +
            times(14, (i) =>
              rect(
                x + 14 + (i % 2) * 34,
                y + 22 + (i >> 1) * 44,
                18,
                22,
                5,
                '#FFE9A8',
                opacity((i * 7) % 5 > 1 ? 0.6 : 0.15),
              ),
            ),
        )
        .join('') +
      cloud(30, 830, 1.7, '#FFD6E4', 0.85) +
      cloud(740, 720, 1.3, '#FFD6E4', 0.85) +
      cloud(-10, 1050, 1.5, '#F7B9D8', 0.9) +
      rect(150, -20, 492, 620, 24, '#B074C4') +
      times(12, (i) =>
        rect([168, 594][i % 2], 70 + (i >> 1) * 52, 30, 34, 7, '#FFE9A8', opacity(i % 3 ? 0.8 : 0.3)),
      ) +
      path('M232 130 V84 Q232 10 396 10 Q560 10 560 84 V130 Z', '#FFF3E4') +
      path('M246 130 V86 Q246 24 396 24 Q546 24 546 86 V130 Z', 'url(#t)') +
      path('M226 120 H566 L850 1110 V1334 H-60 V1110 Z', '#B0679C') +
      path('M246 120 H546 L810 1110 V1334 H-20 V1110 Z', 'url(#d)') +
      times(17, (i) => {
        const k = (i / 16) ** 1.45,
          y = 124 + k * 1180,
          j = Math.min(1, (y - 120) / 990);
        return line(`M${246 - 266 * j} ${y} H${546 + 264 * j}`, '#C98F8F', 2 + k * 3, opacity(0.3));
      }) +
      path('M470 120 H546 L810 1110 H552 Z', '#A9DDF5') +
      line('M470 120 L552 1110', '#fff', 6) +
      line('M300 120 L110 1110', '#fff', 6, 'stroke-dasharray="26 30" opacity=".7"') +
      group('', heart(150, 900, 101, '#F7475F'), opacity(0.13)) +
      [
        [236, -276],
        [556, 276],
      ]
        .map(
          ([x, d]) =>
            times(11, (i) => {
              const k = (i / 10) ** 1.3;
              return rect(
                x + d * k - 3 - k * 5,
                120 + 990 * k - 30 - k * 50,
                6 + k * 10,
                32 + k * 50,
                5,
                '#fff',
              );
            }) + path(`M${x} 86 L${x + d} 1018 v22 L${x} 95 Z`, '#F7475F', outline('#F7475F', 5)),
        )
        .join('') +
      band(1110, 224, '#C9628F', opacity(0.3)),
    linear('s', ['#FF9E8A', '#FFC48F', '#F08FB4', '#8E62C4']) +
      linear('t', ['#1F1058', '#6A3BD0']) +
      linear('d', ['#E9B9B4', '#FFEBD0']) +
      glow('g', '#FFF3C4'),
    '#6B2F86',
  );
