/*
 * Supplies the bodies of the helpers as SVG fragments, together with the heights at which a face
 * and a hat belong. `folkBody` looks up a kind, calls `art` with the darkest shade of the tone,
 * and adds the face, hat and hands on top. The fragments refer to their gradients only by id, so
 * they need the definitions `b` and `w` that `folkBody` puts in the same SVG. The tone reaches a
 * body through gradient `b` and the `dark` argument; other colours are fixed.
 */
import type { FolkKind } from '../../../bundles/kit/side/looks';
import { circle, cross, ellipse, line, opacity, outline, path, polar, rect, times } from './shapes';

/** The gradients that `folk.ts` defines. */
const TINTED = 'url(#b)';
/**
 * Exported because the hands, the cap and the tools use it too. `folkTool` defines this gradient
 * but not `b`, so a tool cannot use the tinted one.
 */
export const WHITE = 'url(#w)';

const shine = (d: string) => line(d, '#fff', 5, opacity(0.7));

/** A helper's body in a drawing of 128 x 128, with the ground at y = 124. */
interface FolkShape {
  /** The height of the eyes. */
  readonly y: number;
  /** Where a hat sits. */
  readonly top?: number;
  /** `dark` is the darkest shade of the tone. */
  readonly art: (dark: string) => string;
}

/**
 * The bodies end at y = 113 to 115, about ten above the ground, and cover the tops of the feet
 * that `ally` draws first. `y` also sets the hands, which `folkBody` puts 20 lower: 96 for the
 * drop. Without `top`, a hat sits at 20.
 */
export const FOLK_SHAPES: Readonly<Record<FolkKind, FolkShape>> = {
  drop: {
    top: 26,
    y: 76,
    art: () =>
      path(
        'M64 10 C76 36 100 52 100 80 C100 102 84 114 64 114 C44 114 28 102 28 80 C28 52 52 36 64 10 Z',
        TINTED,
      ) + shine('M40 62 Q46 50 54 42'),
  },
  plaster: {
    top: 14,
    y: 58,
    // Two rows of three dots above the pad and two below: i = 4 gives column 1 and row 1, so dots
    // at (64, 30) and (64, 102).
    art: (dark) =>
      rect(34, 8, 60, 106, 28, TINTED) +
      rect(34, 38, 60, 46, 6, '#FFF8EE') +
      times(
        6,
        (i) =>
          circle(52 + (i % 3) * 12, 21 + ((i / 3) | 0) * 9, 2.3, dark) +
          circle(52 + (i % 3) * 12, 93 + ((i / 3) | 0) * 9, 2.3, dark),
      ),
  },
  tablet: {
    top: 28,
    y: 70,
    // The dark disc ends at 115 and the tinted one at 109, which leaves a crescent as the tablet's
    // thickness.
    art: (dark) =>
      circle(64, 72, 43, dark) +
      circle(64, 67, 42, TINTED) +
      line('M64 29 V48', dark, 5) +
      shine('M34 52 Q40 38 52 33'),
  },
  cotton: {
    top: 26,
    y: 68,
    // The gradient is given in fractions of a shape's own box, so each puff is shaded like a
    // separate ball.
    art: () =>
      times(8, (i) => circle(...polar(64, 68, 30, i * 45), 17, TINTED)) +
      circle(64, 68, 34, '#FFE6F1') +
      circle(54, 46, 9, '#fff', opacity(0.7)),
  },
  syringe: {
    y: 68,
    // The needle takes the middle of the top, so `folkBody` moves a sprout hat to x = 42 for this
    // kind.
    art: (dark) =>
      path('M61 24 L64 0 L67 24 Z', '#9DB4D8') +
      rect(54, 20, 20, 14, 4, dark) +
      rect(36, 30, 56, 76, 16, WHITE) +
      path('M36 56 Q50 50 64 55 T92 53 V104 H36 Z', TINTED) +
      line('M78 38 h12 M82 46 h8', dark, 3) +
      rect(26, 100, 76, 13, 6.5, WHITE) +
      shine('M43 40 V52'),
  },
  soap: {
    y: 74,
    art: (dark) =>
      rect(20, 46, 88, 68, 24, dark) +
      rect(20, 42, 88, 64, 24, TINTED) +
      circle(44, 40, 14, WHITE) +
      circle(64, 33, 17, WHITE) +
      circle(84, 41, 12, WHITE) +
      circle(92, 17, 7, '#CDEFFF') +
      circle(36, 15, 5, '#CDEFFF'),
  },
  roll: {
    y: 70,
    art: (dark) =>
      path('M92 84 Q112 84 122 104 L104 114 Q100 104 90 104 Z', WHITE) +
      rect(26, 26, 76, 88, 20, WHITE) +
      path('M26 44 L102 36 V52 L26 58 Z M26 96 L102 90 V98 Q100 112 84 114 H46 Q28 112 26 96 Z', TINTED) +
      ellipse(64, 27, 38, 13, '#fff') +
      ellipse(64, 27, 24, 8, 'none', outline('#C5D3EA', 3)) +
      ellipse(64, 27, 10, 4, dark),
  },
  bottle: {
    y: 72,
    art: () =>
      rect(48, 22, 32, 20, 4, '#C4540A') +
      rect(26, 34, 76, 80, 24, TINTED) +
      rect(26, 56, 76, 42, 0, '#FFF8EE') +
      rect(40, 6, 48, 22, 8, WHITE) +
      line('M51 12 v10 M60 12 v10 M69 12 v10 M78 12 v10', '#9DB4D8', 3) +
      shine('M36 49 Q38 43 46 41'),
  },
  warmer: {
    y: 66,
    art: (dark) =>
      path('M46 8 H82 L76 32 H52 Z', TINTED) +
      rect(52, 2, 24, 10, 4, '#FFC31F') +
      rect(20, 26, 88, 88, 30, TINTED) +
      line('M38 98 H90 M46 106 H82', dark, 4, opacity(0.6)) +
      ellipse(64, 70, 33, 23, '#FFF3EA') +
      shine('M30 52 Q32 38 44 35'),
  },
  kit: {
    y: 80,
    // The yellow band, from 59 to 65, hides the seam where the tinted lid ends at 62.
    art: () =>
      path('M22 50 L4 112 H124 L106 50 Z', '#F7475F') +
      line('M48 30 V20 Q48 12 56 12 H72 Q80 12 80 20 V30', '#FFC31F', 8) +
      rect(16, 26, 96, 88, 20, WHITE) +
      path('M16 62 V46 Q16 26 36 26 H92 Q112 26 112 46 V62 Z', TINTED) +
      rect(16, 59, 96, 6, 0, '#FFC31F') +
      cross(64, 44, 12),
  },
};
