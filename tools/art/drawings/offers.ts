/* The paid offers, and what the game asks of its player, 128 x 128. */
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
  rect,
  starPath,
  times,
} from '../side/shapes';
import { draw, MINT, PLUM, shine, STEEL } from './canvas';
import { memberCard } from './cards';
import { goods } from './goods';
import { CORAL, LEAF, SKY, SUN } from './gradients';

/**
 * Each entry joins shapes from back to front into one string and hands it to draw. The gradients
 * follow as further arguments: a shape filled with url(#leaf) needs LEAF there, one with
 * url(#coral) needs CORAL, and so on. When a fill changes, change that list with it, since a
 * reference to an absent id does not paint the intended colour. The order of the shapes matters as
 * much: in the money bag the coral band comes after ruffle and sack, because it covers the place
 * where they meet.
 */
export const offers = {
  /** The growth fund. */
  moneyBag: () =>
    draw(
      path(
        'M42 34 L30 10 Q44 16 52 6 Q64 16 76 6 Q84 16 98 10 L86 34 Z',
        'url(#leaf)',
        outline('#2FA63A', 5),
      ) +
        path(
          'M44 38 H84 C112 58 124 84 116 104 Q110 122 64 122 Q18 122 12 104 C4 84 16 58 44 38 Z',
          'url(#leaf)',
        ) +
        rect(36, 28, 56, 15, 7.5, 'url(#coral)') +
        inset(goods.coin(), 64, 84, 58) +
        shine('M28 72 Q18 88 24 102', 7, 0.75),
      LEAF,
      CORAL,
    ),
  // The second card follows the first in the string, so it lies on top where they overlap. No
  // gradient is passed, as this entry itself names no gradient fill.
  monthCards: () =>
    draw(inset(memberCard('q4', 0), 70, 46, 104, 12) + inset(memberCard('sky', 2), 60, 78, 112, -8)),
  /** The battle pass. */
  pass: () =>
    draw(
      group(
        'translate(64 64) rotate(14) scale(.93) translate(-64 -64)',
        path(
          'M28 4 H50 A14 14 0 0 0 78 4 H100 Q108 4 108 12 V116 Q108 124 100 124 H78 A14 14 0 0 0 50 124 H28 Q20 124 20 116 V12 Q20 4 28 4 Z',
          'url(#plum)',
        ) +
          line('M30 92 H98', '#fff', 5, 'stroke-dasharray="2 11" opacity=".8"') +
          path(starPath(64, 57, 25), 'url(#sun)', outline('url(#sun)', 7)) +
          shine('M31 20 V58', 6, 0.6) +
          line('M48 107 H80', '#fff', 7, opacity(0.8)),
      ),
      PLUM,
      SUN,
    ),
  // The band is drawn twice: the dark one ends at y = 118 and the light one at 111, so 7 units of
  // the dark one remain below as its thickness. The three red balls sit a few units above the
  // points of the outline, at x = 10, 64 and 118, and must move with them.
  crown: () =>
    draw(
      path('M10 40 L36 62 L64 16 L92 62 L118 40 L106 108 H22 Z', 'url(#sun)', outline('url(#sun)', 9)) +
        rect(18, 96, 92, 22, 9, '#F58A0B') +
        rect(18, 94, 92, 17, 8, '#FFE36B') +
        circle(10, 36, 9, '#F7475F') +
        circle(64, 13, 10, '#F7475F') +
        circle(118, 36, 9, '#F7475F') +
        heart(64, 76, 28, '#F7475F') +
        circle(34, 80, 6, '#2F9BF7') +
        circle(94, 80, 6, '#2F9BF7') +
        shine('M20 56 L24 78', 6),
      SUN,
    ),
  // The clapper comes first and spans y = 92 to 124. The brim, which ends at 106, then hides its
  // upper part, so that it seems to hang inside the bell. The knob on top is tucked under the body
  // in the same way.
  bell: () =>
    draw(
      circle(64, 108, 16, '#B85A00') +
        circle(64, 13, 10, '#F58A0B') +
        path(
          'M64 12 C94 12 102 36 102 60 C102 80 108 88 116 94 H12 C20 88 26 80 26 60 C26 36 34 12 64 12 Z',
          'url(#sun)',
        ) +
        rect(6, 88, 116, 18, 9, '#F58A0B') +
        rect(6, 86, 116, 15, 7.5, '#FFE36B') +
        heart(64, 60, 32, '#fff') +
        shine('M38 62 Q36 36 50 27', 8),
      SUN,
    ),
  /** A phone whose home screen gets the game. */
  homeScreen: () =>
    draw(
      rect(26, 2, 76, 124, 18, '#0D3B86') +
        rect(26, 0, 76, 122, 18, 'url(#sky)') +
        rect(34, 14, 60, 92, 8, '#F2FBFF') +
        times(6, (i) => {
          // Turns the running number into a grid of three columns and two rows. For i = 4 this
          // gives column 1, row 1, so the tile starts at (57, 38). The second row ends at y = 52,
          // which leaves room for the large tile of the game at y = 60.
          const [column, row] = [i % 3, Math.floor(i / 3)];
          // Adding the row shifts the colours by one in the second row: the first uses 0, 1, 2 and
          // the second 1, 2, 0. With i alone both rows would repeat the same order, and equal
          // colours would stand above each other.
          return rect(
            39 + column * 18,
            20 + row * 18,
            14,
            14,
            4.5,
            ['#FFC31F', '#8FEBD6', '#C79BFF'][(i + row) % 3],
          );
        }) +
        rect(43, 60, 42, 42, 12, 'url(#coral)') +
        heart(64, 82, 27, '#fff') +
        circle(64, 114, 4, '#fff') +
        circle(100, 98, 22, '#fff') +
        circle(100, 98, 18, 'url(#leaf)') +
        line('M100 89 V107 M91 98 H109', '#fff', 7) +
        shine('M44 7 H60', 4, 0.8),
      SKY,
      CORAL,
      LEAF,
    ),
  /** A host's own currency. */
  token: () =>
    draw(
      circle(64, 66, 60, '#103F8C') +
        circle(64, 62, 58, 'url(#sky)') +
        circle(64, 64, 43, '#1765C4') +
        path('M64 32 L92 64 L64 96 L36 64 Z', '#DDF6FF', outline('#DDF6FF', 8)) +
        path('M64 32 L92 64 H36 Z', '#fff', outline('#fff', 5)) +
        shine('M16 52 Q24 26 46 16', 8),
      SKY,
    ),
  // The dark band is 16 thick and the light one 10, drawn 2 higher, which leaves more shade on the
  // lower side. The ear pads come after both bands and after the microphone's arm, because they
  // hide the ends of these lines. Both pads have their gleam 9 from their left edge, so the light
  // agrees.
  headphones: () =>
    draw(
      line('M20 80 V62 A44 44 0 0 1 108 62 V80', '#5A2BC0', 16) +
        line('M20 78 V60 A44 44 0 0 1 108 60 V78', '#B07CFF', 10) +
        line('M108 98 Q108 118 76 118', '#8FA6C6', 7) +
        circle(72, 118, 9, '#F7475F') +
        rect(4, 66, 32, 46, 14, 'url(#plum)') +
        rect(92, 66, 32, 46, 14, 'url(#plum)') +
        shine('M13 78 V92', 6) +
        shine('M101 78 V92', 6) +
        shine('M32 46 Q40 28 58 25', 5, 0.7),
      PLUM,
    ),
  // Drawn level, then shrunk and tilted as a group about (64, 64), which ends up at (63, 66). The
  // handle comes first, so that the horn and the blue rear part cover its top. The mouth is a dark
  // ellipse with a smaller light one 2 further left, which makes the rim look thicker on the
  // right.
  megaphone: () =>
    draw(
      group(
        'translate(63 66) rotate(-14) scale(.92) translate(-64 -64)',
        path('M34 78 H58 L64 116 Q64 122 58 122 H48 Q42 122 41 116 Z', '#0D3B86') +
          path('M46 38 L104 10 V104 L46 82 Z', 'url(#coral)', outline('url(#coral)', 6)) +
          rect(6, 36, 44, 48, 14, 'url(#sky)') +
          ellipse(106, 57, 15, 50, '#8E1238') +
          ellipse(104, 57, 11, 43, '#FFD9D2') +
          heart(78, 60, 28, '#fff') +
          shine('M16 48 H34', 6),
      ),
      CORAL,
      SKY,
    ),
  // The dots stand 28 apart around the middle, x = 64. The join with an empty string is needed:
  // adding the array itself to a string would put commas between the circles.
  speech: () =>
    draw(
      path(
        'M34 12 H94 Q122 12 122 40 V62 Q122 90 94 90 H62 L34 116 L38 90 H34 Q6 90 6 62 V40 Q6 12 34 12 Z',
        'url(#mint)',
      ) +
        [36, 64, 92].map((x) => circle(x, 52, 9, '#fff')).join('') +
        shine('M20 34 Q24 24 36 23', 6),
      MINT,
    ),
};

/** The pictures of the weapons that no player can get yet. */
export const spares = {
  /** A hand of bamboo on a long handle. */
  backScratcher: () =>
    draw(
      group(
        'translate(62 66) rotate(42) scale(.78) translate(-64 -58)',
        rect(54, 44, 20, 92, 10, 'url(#wood)') +
          rect(51, 104, 26, 34, 10, 'url(#coral)') +
          line('M44 24 Q34 -6 44 -20 M64 20 V-24 M84 24 Q94 -6 84 -20', '#B9651C', 19) +
          line('M44 22 Q34 -8 44 -22 M64 18 V-26 M84 22 Q94 -8 84 -22', '#FFC878', 13) +
          path('M34 18 Q64 8 94 18 L88 46 Q78 60 64 60 Q50 60 40 46 Z', 'url(#wood)') +
          heart(64, 34, 24, '#fff') +
          shine('M60 68 V96', 4, 0.6),
      ),
      linear('wood', ['#FFD99A', '#F0A044', '#B9651C']),
      CORAL,
    ),
  /** An artificial leg with a rocket's fire. */
  rocketLeg: () =>
    draw(
      group(
        'translate(64 62) rotate(30) scale(.7) translate(-66 -50)',
        path(
          'M40 10 C30 -6 38 -18 44 -26 C48 -18 52 -20 58 -32 C66 -20 70 -22 74 -28 C82 -14 84 -2 76 10 Z',
          '#FF8A1E',
        ) +
          path('M48 8 C44 -4 52 -10 58 -18 C66 -8 72 -2 68 8 Z', '#FFE878') +
          rect(34, 4, 48, 40, 12, 'url(#coral)') +
          circle(58, 54, 15, '#5A74A0') +
          path('M44 58 H72 L70 96 H46 Z', 'url(#steel)') +
          path('M42 92 H74 Q78 104 98 108 Q112 112 110 126 H42 Z', 'url(#sky)', outline('url(#sky)', 6)) +
          rect(38, 122, 76, 11, 5, '#fff') +
          heart(58, 26, 22, '#fff') +
          circle(58, 54, 7, '#DDF1FF'),
      ),
      CORAL,
      STEEL,
      SKY,
    ),
  // The dark slab has the size of the card but lies 6 lower, so a strip of 6 shows below as the
  // card's edge. Both are inside the turned group; otherwise the edge would no longer follow the
  // tilt.
  insuranceCard: () =>
    draw(
      group(
        'rotate(-10 64 64)',
        rect(4, 26, 120, 84, 16, '#0A7F80') +
          rect(4, 20, 120, 84, 16, 'url(#mint)') +
          rect(14, 34, 42, 46, 9, '#fff') +
          heart(35, 58, 32, '#F7475F') +
          line('M68 42 H108 M68 58 H108 M68 74 H94', '#fff', 7) +
          line('M18 92 H54', '#DDFBF1', 6) +
          shine('M20 27 H60', 4, 0.8),
      ),
      MINT,
    ),
};
