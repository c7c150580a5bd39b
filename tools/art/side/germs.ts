/* The germs. Enemies have a dark outline in their drawing. */
import type { GermKind, GermWear } from '../../../bundles/kit/side/looks';
import { SKINS, type Skin } from '../art';
import { GERM_SHAPES, type GermShape } from './germShapes';
import {
  circle,
  ellipse,
  group,
  INK,
  inset,
  line,
  opacity,
  outline,
  path,
  polar,
  radial,
  rect,
  svg,
  svgAt,
} from './shapes';

function eyes({ x = 64, y, eyeGap = 16, eyeRadius = 13, hasOneEye }: GermShape, skin: Skin): string {
  const { rim, lo } = SKINS[skin];
  // Draws an eye around its own centre; a `side` of -1 mirrors it, so both pupils look inwards.
  // The glint is offset by `side` to cancel the mirroring and lies left of the pupil in both eyes,
  // as if lit from one direction. With r = 13 the pupils are 2.6 inwards and both glints 2.34 to
  // the left of them.
  const eye = (centre: number, r: number, side: number) => {
    const pupilX = hasOneEye ? 0 : r * 0.2;
    // The lid of a single eye is level, from 200 to 340 degrees. In a pair it reaches lower on the
    // inner side, which gives the frown. Both arcs are under 180 degrees, as the arc's large flag
    // of 0 requires.
    const [lidFrom, lidTo] = hasOneEye ? [200, 340] : [218, 352];
    return group(
      `translate(${centre} ${y}) scale(${side} 1)`,
      circle(0, 0, r, '#fff', outline(rim, 3.5)) +
        circle(pupilX, r * 0.26, r * 0.5, INK) +
        circle(pupilX - side * r * 0.18, r * 0.1, r * 0.18, '#fff') +
        path(
          `M${polar(0, 0, r, lidFrom)} A${r} ${r} 0 0 1 ${polar(0, 0, r, lidTo)} Z`,
          lo,
          outline(rim, 3.5),
        ),
    );
  };
  return hasOneEye ? eye(x, 20, 1) : eye(x - eyeGap, eyeRadius, 1) + eye(x + eyeGap, eyeRadius, -1);
}

function cheeksAndMouth(shape: GermShape, skin: Skin): string {
  // A custom mouth replaces the cheeks as well.
  if (shape.mouth) return shape.mouth(SKINS[skin]);
  const { x = 64, y, eyeGap = 16, eyeRadius = 13 } = shape;
  const { rim, cheek } = SKINS[skin];
  const cheeks = [-1, 1].map((side) =>
    ellipse(x + side * (eyeGap + 9), y + eyeRadius + 4, 6, 4, cheek, opacity(0.85)),
  );
  const mouth = shape.hasTeeth
    ? path('M-17 6 Q0 -15 17 6 Q0 10 -17 6 Z', '#7A1048', outline(rim, 3.5)) +
      path('M-12 6 l4 -9 l4 9 Z M4 6 l4 -9 l4 9 Z', '#fff')
    : path('M-9 0 l4 9 l5 -10 Z', '#fff', outline(rim, 2)) + line('M-13 1 Q-6 -4 0 -1 Q6 2 13 -2', rim, 4);
  // The mouth hangs below the eyes: 13 + 11 = 24 under their centre by default, and 32 for a
  // single eye, whose radius is 20.
  return cheeks.join('') + group(`translate(${x} ${y + (shape.hasOneEye ? 32 : eyeRadius + 11)})`, mouth);
}

/** Drawn around the top of the head. */
const HEADWEAR: Readonly<Record<string, ((rim: string) => string) | undefined>> = {
  plaster: (rim) =>
    group(
      'translate(20 12) rotate(28)',
      rect(-17, -7, 34, 14, 7, '#FFDDB8', outline(rim, 3)) + rect(-6, -5, 12, 10, 2, '#F4AC7C'),
    ),
  icebag: () =>
    ellipse(0, 4, 23, 10, '#79CEFF', outline(INK, 4)) +
    rect(-7, -10, 14, 8, 3, '#FF6B7E', outline(INK, 3.5)) +
    line('M-14 2 q4 -3 10 -3', '#fff', 3),
  crown: (rim) => path('M-19 8 l-4 -22 l13 9 l10 -13 l10 13 l13 -9 l-4 22 Z', '#FFC928', outline(rim, 4)),
};

/** A germ without its feet, 128 x 140, with the ground at y = 136. */
export function germBody(kind: GermKind, skin: Skin, wear: GermWear | '' = ''): string {
  const palette = SKINS[skin];
  const { rim, hi, base, lo } = palette;
  const shape = GERM_SHAPES[kind];
  const { x = 64, y, eyeRadius = 13, top } = shape;
  const wing = path('M40 60 C20 22 2 26 4 48 C5 62 20 72 40 72 Z', '#E9F6FF', outline(rim, 4));
  // Listed from back to front. The silhouette is drawn twice: first with a stroke of 10 in the rim
  // colour, then filled with the gradient. The second pass covers the strokes between overlapping
  // pieces, so only the 5 units outside their union remain as an outline. Missing `back` and
  // `front` drawings are undefined, which `join` turns into nothing.
  const drawing = [
    wear === 'wings' ? wing + group('translate(128 0) scale(-1 1)', wing) : '',
    shape.back?.(palette),
    `<g fill="${rim}" ${outline(rim, 10)}>${shape.shape}</g><g fill="url(#b)">${shape.shape}</g>`,
    group(
      `translate(${x - 17} ${y - eyeRadius - 9}) rotate(-28)`,
      ellipse(0, 0, 8, 4, '#fff', opacity(0.55)),
    ),
    eyes(shape, skin),
    cheeksAndMouth(shape, skin),
    shape.front?.(palette),
    group(`translate(${x} ${top})`, HEADWEAR[wear]?.(rim) ?? ''),
  ];
  // User space coordinates give all pieces of the silhouette one common light; with the default
  // units each circle or rectangle would be shaded by itself. The centre follows the eyes,
  // slightly up and to the left.
  const lighting = `gradientUnits="userSpaceOnUse" cx="${x - 4}" cy="${y - 16}" r="72"`;
  return svgAt(0, -12, 128, 140, drawing.join(''), radial('b', [hi, [0.45, base], lo], lighting));
}

/**
 * The feet are separate images, and `germ` places them before the body so that it overlaps them.
 */
export const germFoot = (skin: Skin) =>
  svg(32, 20, ellipse(16, 10, 13, 7.5, SKINS[skin].lo, outline(SKINS[skin].rim, 4.5)));

/** A standing germ in one image, 128 x 140, for cards and icons. */
export const germ = (kind: GermKind, skin: Skin, wear?: GermWear) =>
  svg(
    128,
    140,
    inset(germFoot(skin), 47, 127, 32) +
      inset(germFoot(skin), 81, 127, 32) +
      inset(germBody(kind, skin, wear), 64, 70, 128),
  );

/** The glob that germs spit, 64 x 64. */
export function glob(skin: Skin): string {
  const { rim, hi, base, lo } = SKINS[skin];
  const blob =
    'M32 6 C44 4 46 14 54 18 C62 26 56 34 57 42 C54 56 42 54 34 58 C20 60 18 52 10 46 C2 36 10 30 10 22 C14 10 24 10 32 6 Z';
  // The rotation repeats the ellipse's centre, (24, 21), so the highlight tilts in place. Move
  // both together.
  const shine = ellipse(24, 21, 8, 4.5, '#fff', 'opacity=".8" transform="rotate(-35 24 21)"');
  return svg(64, 64, path(blob, 'url(#b)', outline(rim, 5)) + shine, radial('b', [hi, base, lo]));
}
