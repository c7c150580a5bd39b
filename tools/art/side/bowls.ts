/* The shell game's crockery. */
import { ellipse, group, heart, line, linear, outline, path, radial, svg } from './shapes';
import { rim, SHADE } from './turnDesk';

/**
 * The saucer's thickness comes from stacking ellipses at falling heights: the shadow is centred at
 * y = 58, the blue side at 50 and the white top at 44, so a crescent of each lower one stays
 * visible. The shadow reaches 58 + 40 = 98, just inside the height of 100.
 */
export const saucer = () =>
  svg(
    220,
    100,
    ellipse(110, 58, 108, 40, SHADE) +
      ellipse(110, 50, 106, 41, '#A9BFE0') +
      ellipse(110, 44, 106, 40, '#fff') +
      ellipse(110, 44, 94, 33, 'none', outline('#F7475F', 5)) +
      ellipse(110, 45, 78, 25, 'url(#s)') +
      line('M110 33 V57 M96 45 H124', '#9DB4D8', 8),
    linear('s', ['#BFD3EC', '#F1F7FF']),
  );

/** An upturned bowl. When it is lifted, its hollow shows. */
export function bowl(isLifted: boolean): string {
  // Serves both as the painted bowl and as the clip path `c`, so a change here reshapes the glaze
  // with it.
  const dome =
    'M10 132 C8 72 42 36 76 30 V20 Q76 10 88 10 H112 Q124 10 124 20 V30 C158 36 192 72 190 132 C186 168 14 168 10 132 Z';
  // The glaze is drawn wider than the bowl, from x = 0 to 200, and is cut to the dome by the clip.
  // The dash pattern keeps 0.1 of every 17.1 units, which turns the white line into a row of
  // spots. The hollow comes last so that it covers the blue band; its upper edge is at 136 - 27 =
  // 109, and the heart moves up by 14 to make way.
  const glaze =
    path('M0 112 C30 148 170 148 200 112 V170 H0 Z', '#2F9BF7') +
    line('M0 124 C30 160 170 160 200 124', '#fff', 6, 'stroke-dasharray="0.1 17"') +
    path('M60 0 H140 V28 Q100 44 60 28 Z', '#2F9BF7') +
    (isLifted ? ellipse(100, 136, 90, 27, '#2F9BF7') + ellipse(100, 139, 80, 18, '#0D3B86') : '');
  return svg(
    200,
    170,
    path(dome, 'url(#b)', rim('#fff', 11)) +
      group('', glaze, 'clip-path="url(#c)"') +
      heart(100, isLifted ? 74 : 88, 54, '#F7475F') +
      line('M30 98 Q36 62 64 48', '#fff', 10),
    radial(
      'b',
      [
        [0, '#FFFFFF'],
        [0.45, '#EAF4FF'],
        [1, '#93B4E0'],
      ],
      'cx=".38" cy=".3" r=".85"',
    ) + `<clipPath id="c">${path(dome)}</clipPath>`,
  );
}

/** The kidney dish on which one icon can wait. */
export function kidneyDish(): string {
  // One outline draws the shadow, the dish and its well, so the three always match.
  const d = 'M12 52 C10 16 46 6 68 16 Q85 23 102 16 C124 6 160 16 158 52 C156 108 14 108 12 52 Z';
  // The well is the outline shrunk about (85, 54): move that point to the origin, scale, move
  // back. The left end (12, 52) lands at about (23.7, 52.4), which leaves the rim showing.
  return svg(
    170,
    112,
    group('translate(0 9)', path(d, SHADE, outline(SHADE, 8))) +
      path(d, '#DCE8F6', rim('#fff', 11)) +
      group('translate(85 54) scale(.84 .78) translate(-85 -54)', path(d, 'url(#s)')),
    linear('s', ['#7F9BC2', '#B4C9E6', '#E3EEFB']),
  );
}
