import { line, linear, opacity, outline, path, rect, times } from '../shapes';
import { band, bush, scene, tiles } from './decor';

/** The hospital canteen and the street outside. */
export const canteen = () =>
  scene(
    band(0, 460, 'url(#s)') +
      tiles(0, 460, '#fff', 0.08, 0.03) +
      times(6, (i) => rect(262 + i * 40, 120, 24, 120, 5, '#fff', opacity(0.25))) +
      line('M0 270 H750', '#FFE36B', 5, 'stroke-dasharray="30 22" opacity=".5"') +
      band(460, 874, '#FFEFD6') +
      times(120, (i) =>
        ((i % 10) + ((i / 10) | 0)) % 2
          ? rect((i % 10) * 75, 460 + ((i / 10) | 0) * 75, 75, 75, 0, '#F9C9A0', opacity(0.75))
          : '',
      ) +
      rect(285, 440, 180, 76, 12, '#F7475F', opacity(0.8)) +
      rect(297, 452, 156, 52, 8, 'none', `${outline('#fff', 3)} opacity=".7"`) +
      [
        [-10, 290],
        [470, 290],
      ]
        .map(
          ([x, w]) =>
            rect(x, 470, w, 40, 0, '#8C3A22', opacity(0.18)) +
            rect(x, 440, w, 56, 8, '#E08A54') +
            rect(x, 420, w, 24, 8, '#fff') +
            times(8, (i) =>
              path(`M${x + i * 36.25} 430 h36.25 v30 a18 14 0 0 1 -36.25 0 Z`, i % 2 ? '#fff' : '#F7475F'),
            ),
        )
        .join('') +
      bush(20, 400, 0.7, '#6FDB6E', '#2FA65A') +
      bush(730, 400, 0.7, '#6FDB6E', '#2FA65A'),
    linear('s', ['#6E7BAE', '#9AA5CF']),
    '#7A3D3A',
  );
