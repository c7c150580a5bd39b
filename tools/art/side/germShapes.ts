/*
 * Describes what sets the germ kinds apart: a silhouette, the places of the face and headwear, and
 * optional extra drawings. `germBody` turns an entry into a picture by drawing `back`, the
 * silhouette, the eyes, the mouth and cheeks, `front` and the headwear, in that order. The extras
 * are functions because their colours come from the skin, which is known only then. Positions left
 * out get their defaults in `germs.ts`, where several functions repeat them and must agree.
 */
import type { GermKind } from '../../../bundles/kit/side/looks';
import { SKINS, type Skin } from '../art';
import { circle, ellipse, group, line, opacity, outline, path, polar, rect, starPath, times } from './shapes';

type Palette = (typeof SKINS)[Skin];

/** A germ's body in a drawing of 128 x 128, with the ground at y = 124. */
export interface GermShape {
  /** Unfilled shapes; their union gets the skin's gradient and outline. */
  readonly shape: string;
  /** The point between the eyes. */
  readonly x?: number;
  readonly y: number;
  /** Where a hat sits. */
  readonly top: number;
  /**
   * Half the distance between the eyes, 16 by default. The sneeze has 20, which puts its eyes at x
   * = 44 and 84, on its two bumps. The cheeks move with it.
   */
  readonly eyeGap?: number;
  /**
   * 13 by default. A single eye is always drawn with radius 20, but this still places the cheeks
   * and the highlight on the head.
   */
  readonly eyeRadius?: number;
  readonly hasOneEye?: boolean;
  /**
   * Has no effect on a kind with its own `mouth`.
   */
  readonly hasTeeth?: boolean;
  /**
   * Drawn behind the body, which hides the inner ends of horns, feelers and legs.
   */
  readonly back?: (skin: Palette) => string;
  /**
   * Drawn over the body and the face, but under the headwear.
   */
  readonly front?: (skin: Palette) => string;
  /** Replaces the usual mouth and cheeks. */
  readonly mouth?: (skin: Palette) => string;
}

export const GERM_SHAPES: Readonly<Record<GermKind, GermShape>> = {
  knob: {
    shape:
      circle(64, 68, 39) +
      times(7, (i) => {
        // The seven knobs run from 160 to 160 + 6 × 36.7 = 380.2 degrees, clockwise over the top,
        // so the underside stays free for the feet.
        const a = 160 + i * 36.7,
          [x, y] = polar(64, 68, 52, a);
        // The stem is drawn at the right and turned to the knob's angle. It spans 34 to 50 from
        // the centre, overlapping both the body, of radius 39, and the knob, which begins at 44.5;
        // a gap would split the outline.
        return circle(x, y, 7.5) + group(`rotate(${a} 64 68)`, rect(98, 64.5, 16, 7, 0));
      }),
    y: 64,
    top: 26,
  },
  rod: {
    shape: rect(35, 22, 58, 90, 29) + ellipse(27, 80, 10, 7) + ellipse(101, 80, 10, 7),
    y: 56,
    hasOneEye: true,
    top: 22,
    // Drawing a line of 10 and then one of 4 over it leaves a border of 3 on both sides.
    back: (skin) =>
      ['M52 26 Q40 16 46 7', 'M64 24 Q58 14 66 6', 'M76 26 Q88 20 85 9']
        .map((d) => line(d, skin.rim, 10) + line(d, skin.crest, 4))
        .join(''),
  },
  drip: {
    shape: path(
      'M88 14 C96 22 84 30 86 38 C102 48 104 66 104 84 C104 96 116 98 114 106 C110 116 88 112 64 112 C40 112 18 116 14 106 C12 98 24 96 24 82 C24 44 50 6 88 14 Z',
    ),
    y: 66,
    top: 24,
    front: () =>
      circle(88, 94, 11, '#D9FFEE', `fill-opacity=".85" ${outline('#1FA67C', 3)}`) +
      circle(84, 90, 3, '#fff'),
  },
  puff: {
    shape: circle(64, 72, 36) + times(9, (i) => circle(...polar(64, 70, 34, i * 40 - 90), 15)),
    y: 66,
    top: 22,
    // The stalks lean inwards, ending halfway to the middle: the one from x = 40 ends at 52.
    back: (skin) =>
      [
        [40, 14],
        [88, 12],
      ]
        .map(
          ([x, y]) =>
            line(`M${x} ${y} L${(x + 64) / 2} 40`, skin.rim, 6) +
            circle(x, y, 7.5, skin.crest, outline(skin.rim, 4)),
        )
        .join(''),
  },
  sneeze: {
    shape: ellipse(64, 80, 47, 33) + circle(44, 46, 19) + circle(84, 46, 19),
    y: 47,
    eyeGap: 20,
    top: 28,
    // Draws the cheeks itself, because a custom mouth suppresses the usual ones.
    mouth: (skin) =>
      ellipse(32, 78, 8, 5.5, skin.cheek) +
      ellipse(96, 78, 8, 5.5, skin.cheek) +
      line('M42 94 q7 -7 14 -2 t16 0 t14 2', skin.rim, 4.5) +
      circle(78, 79, 9, '#D9FFEE', `fill-opacity=".9" ${outline('#1FA67C', 3)}`) +
      ellipse(64, 69, 13, 10, '#FF6B6B', outline(skin.rim, 4)) +
      ellipse(59, 65, 5, 2.5, '#fff', opacity(0.85)),
  },
  burr: { shape: path(starPath(64, 64, 56, 10, 0.68)), y: 60, top: 22, hasTeeth: true },
  twin: {
    shape: circle(64, 82, 33) + circle(76, 31, 22),
    y: 78,
    eyeGap: 14,
    eyeRadius: 11,
    top: 10,
    // A small second face for the upper ball; the usual eyes and mouth go on the lower one.
    front: (skin) =>
      circle(69, 30, 3.6, skin.rim) +
      circle(84, 31, 3.6, skin.rim) +
      line('M72 41 Q77 37 82 42', skin.rim, 3),
  },
  gem: {
    shape: path('M64 10 L104 32 V74 L64 96 L24 74 V32 Z') + rect(48, 88, 32, 22, 6),
    y: 52,
    top: 14,
    back: (skin) =>
      ['M50 98 L22 92 L10 116', 'M78 98 L106 92 L118 116']
        .map((d) => line(d, skin.rim, 11) + line(d, skin.crest, 4))
        .join(''),
    front: (skin) =>
      line('M28 33 L64 27 L100 33 M64 14 V27', skin.hi, 3, opacity(0.8)) +
      rect(44, 96, 40, 9, 4.5, skin.crest, outline(skin.rim, 3)),
  },
  grub: {
    shape: circle(52, 46, 33) + circle(58, 88, 25) + circle(88, 98, 17) + circle(108, 86, 11),
    x: 52,
    y: 43,
    eyeGap: 14,
    eyeRadius: 11.5,
    top: 14,
    back: (skin) =>
      path(
        'M28 28 Q16 16 24 4 Q30 14 42 16 Z M76 28 Q88 16 80 4 Q74 14 62 16 Z',
        skin.horn,
        outline(skin.rim, 4.5),
      ),
    // The scarf is drawn here rather than in `shape`, so that it keeps its own colour instead of
    // the skin's gradient.
    front: (skin) =>
      line('M34 78 Q54 90 76 76', skin.rim, 11) +
      line('M34 78 Q54 90 76 76', '#FFE6C9', 6) +
      line('M80 88 Q86 98 80 108', skin.rim, 3, opacity(0.6)),
  },
  brute: {
    shape:
      path('M64 20 C98 20 108 50 106 80 C104 106 88 113 64 113 C40 113 24 106 22 80 C20 50 30 20 64 20 Z') +
      ellipse(19, 68, 11, 20) +
      ellipse(109, 68, 11, 20),
    y: 52,
    eyeRadius: 12,
    top: 20,
    hasTeeth: true,
    back: (skin) =>
      path(
        'M34 36 Q16 26 22 6 Q30 20 48 22 Z M94 36 Q112 26 106 6 Q98 20 80 22 Z',
        skin.horn,
        outline(skin.rim, 5),
      ),
    front: (skin) =>
      ellipse(64, 99, 22, 10, skin.hi, opacity(0.6)) +
      circle(18, 88, 13, skin.base, outline(skin.rim, 5)) +
      circle(110, 88, 13, skin.base, outline(skin.rim, 5)),
  },
};
