/* Moods, effects and prizes of the side games, 128 x 128. */
import {
  circle,
  ellipse,
  group,
  heart,
  INK,
  line,
  linear,
  opacity,
  outline,
  path,
  radial,
  rect,
  starPath,
  times,
} from '../side/shapes';
import { draw, shine } from './canvas';
import { CORAL, SKY, SUN } from './gradients';

/**
 * Shared by the plain and the sparkling heart, so both keep one outline. It is symmetric about x =
 * 64, with the notch at y = 34 and the tip at 116.
 */
const HEART = 'M64 116 C16 82 4 54 14 32 C24 12 50 12 64 34 C78 12 104 12 114 32 C124 54 112 82 64 116 Z';

/**
 * Paints the common head, then the features, then the gleam over them. The dark disc and the light
 * one both start at y = 4 but end at 124 and 120, so the shade shows only towards the bottom. It
 * passes on no definitions but its own gradient, so features use flat colours.
 */
const face = (features: string) =>
  draw(
    circle(64, 64, 60, '#E07F0B') +
      circle(64, 62, 58, 'url(#face)') +
      ellipse(27, 78, 12, 8, '#FF8A6A', opacity(0.75)) +
      ellipse(101, 78, 12, 8, '#FF8A6A', opacity(0.75)) +
      features +
      shine('M18 50 Q24 28 44 18', 8),
    radial('face', ['#FFF3A0', '#FFD23C', '#FFAE1E']),
  );

/**
 * The white dot is offset by (-3, -6) whichever eye is drawn, so a pair looks lit from the same
 * side.
 */
const eye = (x: number, y: number) => ellipse(x, y, 10, 14, INK) + circle(x - 3, y - 6, 4.5, '#fff');

/**
 * The moods go through face; the other entries call draw themselves. Ids made here, such as rim,
 * acid and cloth, must differ from those of the shared gradients used in the same drawing.
 */
export const signs = {
  // The inner ends of the brows are 8 higher than the outer ones, which looks worried. The mouth
  // starts and ends at y = 98 and rises to 89 in the middle.
  unhappy: () =>
    face(eye(44, 60) + eye(84, 60) + line('M28 40 L46 32 M100 40 L82 32 M46 98 Q64 80 82 98', INK, 8)),
  // The same kind of curve the other way up: ends at y = 80, middle at 92.
  happy: () => face(eye(44, 54) + eye(84, 54) + line('M42 80 Q64 104 86 80', INK, 8)),
  // Hearts take the place of both eyes, so eye is not used. The tongue follows the mouth in order
  // to lie on it.
  delighted: () =>
    face(
      heart(42, 54, 36, '#F7475F') +
        heart(86, 54, 36, '#F7475F') +
        path('M38 78 Q64 86 90 78 Q88 108 64 108 Q40 108 38 78 Z', '#8F1046', outline('#8F1046', 4)) +
        path('M48 100 Q64 86 80 100 Q64 112 48 100 Z', '#FF7A93'),
    ),
  // Has the same body and gleam as the sparkling heart, but without the sparks.
  heart: () => draw(path(HEART, 'url(#coral)') + shine('M26 40 Q32 26 46 26', 10), CORAL),
  /** Heals. */
  sparklingHeart: () => {
    // The paint-order attribute puts the white stroke under the fill. Half of its 7 units shows
    // outside the star, and the thin points keep their full yellow width.
    const spark = (x: number, y: number, r: number) =>
      path(starPath(x, y, r, 4, 0.36), '#FFE14D', outline('#fff', 7) + ' paint-order="stroke"');
    // The sparks come last, so their white edges separate them from the red heart.
    return draw(
      path(HEART, 'url(#coral)') + shine('M26 40 Q32 26 46 26', 10) + spark(96, 30, 24) + spark(34, 88, 20),
      CORAL,
    );
  },
  /** A skill: a star that shines. */
  shiningStar: () =>
    draw(
      times(5, (i) => group(`rotate(${i * 72 + 36} 64 66)`, line('M64 8 V20', '#FFB21E', 11))) +
        path(starPath(64, 66, 46), 'url(#sun)', outline('url(#sun)', 12)) +
        shine('M64 28 L54 50 L34 53', 8),
      SUN,
    ),
  /** Rage. */
  fury: () =>
    draw(
      times(4, (i) =>
        group(
          `rotate(${i * 90} 64 64)`,
          line('M14 50 Q46 46 50 14', '#B81D48', 17) + line('M14 48 Q44 44 48 14', '#FF5A6A', 12),
        ),
      ) + shine('M18 46 Q38 42 43 26', 4),
    ),
  // The cuff and its stripe come first, and the glove overlaps the cuff's top edge. The thumb is
  // two thick strokes, 40 and 31 wide; the dark one stays visible as a rim of about 4.5 around the
  // light one.
  boxingGlove: () =>
    draw(
      rect(38, 92, 54, 32, 10, '#FFFDF7') +
        rect(38, 100, 54, 9, 0, '#2F9BF7') +
        path(
          'M38 96 C22 80 14 62 16 42 C18 16 40 4 66 4 C96 4 110 22 108 50 C108 72 98 84 94 96 Z',
          'url(#coral)',
        ) +
        line('M84 74 L104 54', '#A3173F', 40) +
        line('M85 73 L104 54', '#FF7A80', 31) +
        shine('M92 54 L100 47', 6) +
        shine('M28 46 Q30 22 54 16', 9),
      CORAL,
    ),
  /** Back to the start. */
  raceFlag: () =>
    draw(
      line('M22 12 V120', '#8A3F0C', 14) +
        line('M20 12 V118', '#F2A84C', 8) +
        `<clipPath id="cloth"><path d="M28 14 Q52 2 74 14 T120 14 V76 Q98 88 74 76 T28 76 Z"/></clipPath><g clip-path="url(#cloth)">${rect(28, 0, 96, 90, 0, '#fff')}${times(
          12,
          (i) => {
            const [column, row] = [i % 4, Math.floor(i / 4)];
            return (column + row) % 2 ? '' : rect(28 + column * 23, 6 + row * 26, 23, 26, 0, INK);
          },
        )}${path('M28 0 H52 V90 H28 Z M74 0 H98 V90 H74 Z', '#2B1A52', opacity(0.1))}</g>` +
        circle(21, 12, 10, '#FFC31F'),
    ),
  // Three faces in different blues meet at (64, 59), which makes the cube solid. The first path
  // lies under them, and its stroke of 14 shows about 7 outside as a pale, rounded edge. The seams
  // end just short of the outer corners.
  iceCube: () =>
    draw(
      path('M64 9 L113 33 V93 L64 119 L15 93 V33 Z', '#D6F4FF', outline('#D6F4FF', 14)) +
        path('M64 9 L113 33 L64 59 L15 33 Z', '#F2FCFF') +
        path('M64 59 L113 33 V93 L64 119 Z', '#2F9BF7') +
        path('M15 33 L64 59 V119 L15 93 Z', '#74CDFF') +
        line('M64 59 V117 M64 59 L111 34 M64 59 L17 34', '#D6F4FF', 6) +
        shine('M28 56 V82', 8) +
        line('M82 76 L98 67', '#9BE0FF', 7),
    ),
  /** Broken armour. */
  shield: () =>
    draw(
      path('M64 4 Q86 18 114 18 Q120 88 64 124 Q8 88 14 18 Q42 18 64 4 Z', 'url(#rim)') +
        path('M64 20 Q82 30 102 31 Q104 80 64 108 Q24 80 26 31 Q46 30 64 20 Z', 'url(#sky)') +
        path('M64 20 Q82 30 102 31 Q104 80 64 108 Z', '#0D3B86', opacity(0.3)) +
        shine('M36 42 Q36 62 45 78', 8),
      SKY,
      linear('rim', ['#FFFFFF', '#D5E3F2', '#8FA6C6']),
    ),
  /** Corrosion. */
  testTube: () =>
    draw(
      group(
        'translate(64 64) rotate(38) scale(.88) translate(-64 -62)',
        rect(42, 6, 44, 118, 22, '#E4F6FF') +
          path('M49 50 H79 V102 A15 15 0 0 1 49 102 Z', 'url(#acid)') +
          rect(49, 46, 30, 9, 4.5, '#E9FFB0') +
          circle(60, 76, 5, '#F6FFD0') +
          circle(69, 94, 6, '#F6FFD0') +
          rect(34, 0, 60, 17, 8, '#2F9BF7') +
          shine('M52 26 V42', 6, 1),
      ),
      linear('acid', ['#B6F27A', '#4FCB45', '#239447']),
    ),
  /** The flash: a doctor's torch. */
  torch: () =>
    draw(
      group(
        'translate(60 68) rotate(45) scale(.8) translate(-64 -66)',
        line('M38 12 L28 -6 M64 8 V-14 M90 12 L100 -6', '#FFC31F', 12) +
          path('M34 34 H94 L82 64 H46 Z', 'url(#sun)', outline('url(#sun)', 6)) +
          ellipse(64, 34, 32, 8, '#FFFCE0') +
          rect(46, 62, 36, 76, 12, 'url(#sky)') +
          rect(56, 78, 16, 22, 8, '#fff') +
          shine('M52 70 V122', 4, 0.6),
      ),
      SUN,
      SKY,
    ),
};
