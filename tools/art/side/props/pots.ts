/* Props of the two merge games. */
import { head, hero, SKINS, type Skin } from '../../art';
import {
  circle,
  ellipse,
  group,
  heart,
  inset,
  line,
  linear,
  opacity,
  outline,
  path,
  radial,
  rect,
  svg,
  TONES,
} from '../shapes';

/** A pharmacist's mortar, 260 x 170. */
export const mortar = () =>
  svg(
    260,
    170,
    group('rotate(38 196 50)', rect(182, -14, 28, 100, 14, 'url(#w)')) +
      rect(80, 146, 100, 22, 11, '#9DB4D8') +
      path('M14 56 H246 C246 124 196 156 130 156 C64 156 14 124 14 56 Z', 'url(#w)') +
      ellipse(130, 56, 122, 28, '#fff') +
      ellipse(130, 58, 106, 19, 'url(#m)') +
      heart(130, 118, 46, '#F7475F') +
      line('M38 90 Q46 116 70 130', '#fff', 8),
    radial('w', TONES.white) + linear('m', ['#0E938C', '#8FEBD6']),
  );

/** A brewing kettle, 340 x 270. */
export const kettle = () =>
  svg(
    340,
    270,
    line('M44 116 C-4 100 -4 172 48 168 M296 116 C344 100 344 172 292 168', '#C4540A', 14) +
      rect(84, 232, 34, 36, 12, '#9A4300') +
      rect(222, 232, 34, 36, 12, '#9A4300') +
      path('M52 70 C4 170 60 252 170 252 C280 252 336 170 288 70 Z', 'url(#c)') +
      ellipse(170, 66, 140, 42, '#FFE3A8') +
      ellipse(170, 68, 120, 30, 'url(#m)') +
      line('M110 70 Q170 46 226 66 Q180 88 146 70', '#fff', 5, opacity(0.55)) +
      line('M58 134 Q56 180 88 210', '#fff', 10, opacity(0.5)),
    radial('c', TONES.amber) + linear('m', ['#12A89A', '#A6FFE0']),
  );

/** The player's base, 200 x 230. */
export const clinic = () =>
  svg(
    200,
    230,
    rect(18, 70, 164, 158, 16, 'url(#w)') +
      path('M4 84 Q0 70 14 60 L90 8 Q100 2 110 8 L186 60 Q200 70 196 84 Z', 'url(#r)') +
      circle(100, 52, 23, '#fff') +
      heart(100, 52, 34, '#F7475F') +
      path('M52 228 V158 Q52 108 100 108 Q148 108 148 158 V228 Z', '#2CC9B0') +
      path('M62 228 V160 Q62 118 100 118 Q138 118 138 160 V228 Z', '#0A5F6E') +
      inset(hero('cheer'), 102, 178, 80) +
      rect(10, 216, 180, 13, 6, '#B4C6E4'),
    linear('w', ['#fff', '#FFEBD6']) + linear('r', TONES.red),
  );

/** The germs' base, 200 x 230. */
export const den = (skin: Skin) => {
  // One lookup colours the whole building: the rim shade serves the stalks, the outlines and the
  // doorway, the crest shade fills the knobs, and the other three shades make the body's gradient,
  // its shine and its spots. The same skin key also goes to head() further down, so the germ in
  // the doorway matches its house. Replacing only this lookup would leave that germ in its old
  // colours.
  const s = SKINS[skin];
  // Shapes are painted in the order in which they are joined, so the stalks come first and the
  // body then hides their lower ends. A row holds the knob's centre and then the stalk's foot:
  // [40, 44, 62, 70] gives a line from (40, 44) to (62, 70) with a knob of radius 10 at (40, 44).
  // A foot has to stay inside the body's outline, or its cut end would show. The doorway runs from
  // x = 40 to 160 and ends at y = 224 like the body, and the head is added last with a size of
  // 118, just under that opening's 120.
  return svg(
    200,
    230,
    [
      [40, 44, 62, 70],
      [76, 14, 84, 50],
      [132, 14, 120, 50],
      [168, 48, 140, 76],
    ]
      .map(
        ([x, y, u, v]) =>
          line(`M${x} ${y} L${u} ${v}`, s.rim, 9) + circle(x, y, 10, s.crest, outline(s.rim, 5)),
      )
      .join('') +
      path(
        'M10 224 C0 190 18 170 16 130 C14 70 50 22 100 22 C150 22 186 70 184 130 C182 170 200 190 190 224 Z',
        'url(#d)',
        outline(s.rim, 7),
      ) +
      ellipse(58, 66, 16, 9, s.hi, 'opacity=".8" transform="rotate(-42 58 66)"') +
      circle(110, 52, 8, s.lo) +
      circle(164, 116, 7, s.lo) +
      circle(34, 130, 6, s.lo) +
      path('M40 224 V160 Q40 92 100 92 Q160 92 160 160 V224 Z', s.rim) +
      inset(head(skin, ['icebag', 'snot']), 100, 164, 118),
    radial('d', [s.hi, s.base, s.lo]),
  );
};

/** The panel behind the stock icons, 730 x 250. */
export const tray = () =>
  svg(730, 250, rect(3, 3, 724, 244, 34, '#082846', `fill-opacity=".45" ${outline('#fff', 6)}`));

/** The mat on which an army waits, 345 x 384. */
export const mat = (rim: string, top: string, bottom: string) =>
  svg(345, 384, rect(2.5, 2.5, 340, 379, 28, 'url(#m)', outline(rim, 5)), linear('m', [top, bottom]));

/** A white flag of gauze on a swab, 260 x 260. The pole's foot is at the bottom centre. */
export const whiteFlag = () =>
  svg(
    260,
    260,
    rect(124, 30, 12, 226, 6, '#2A97E8') +
      path(
        'M136 48 Q168 30 196 50 T254 48 V132 Q224 152 196 132 T136 132 Z',
        'url(#w)',
        outline('#9DB4D8', 5),
      ) +
      line('M156 74 Q176 66 196 80 T236 82 M156 104 Q176 96 196 110 T236 112', '#C9D6EC', 5) +
      ellipse(130, 26, 17, 23, 'url(#w)', outline('#9DB4D8', 4)),
    radial('w', TONES.white),
  );

/** A wooden stirring spoon with its bowl hidden in the brew, 24 x 130. */
export const spoon = () =>
  svg(24, 130, rect(4, 2, 16, 126, 8, '#E8B070', outline('#9A4300', 4)) + line('M10 14 V70', '#FFE3A8', 3));
