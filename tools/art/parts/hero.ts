/* Parts of the nurse, in the coordinates of the full drawing, and her cannon. */
import { gun, INK } from '../art';
import { nursePieces } from '../drawings/nursePieces';
import { piece, type Drawings } from './piece';

/**
 * Adds spare eyes and mouths and the cannon to the nurse's own pieces. The faces share her
 * coordinates, with eyes at x 79 and 126 and mouths at x 103, so they can take the place of the
 * normal ones without being moved.
 */
export const hero = {
  ...nursePieces,
  // Two crosses, each reaching 11 to every side of an eye's centre at y 108.
  eyesDizzy: () =>
    piece(
      [79, 126]
        .map(
          (x) =>
            `<path d="M${x - 11} 97 L${x + 11} 119 M${x + 11} 97 L${x - 11} 119" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
        )
        .join(''),
    ),
  // The pupils sit 4 above the centre of the white, and the brows rise by 11 towards the nose,
  // which gives the frightened look.
  eyesScared: () =>
    piece(
      [79, 126]
        .map(
          (x) =>
            `<ellipse cx="${x}" cy="108" rx="16" ry="18" fill="#fff" stroke="${INK}" stroke-width="5"/><circle cx="${x}" cy="104" r="6" fill="${INK}"/>`,
        )
        .join('') +
        `<path d="M59 88 L86 77 M146 88 L119 77" stroke="${INK}" stroke-width="7" stroke-linecap="round"/>`,
    ),
  wail: () =>
    piece(
      '<path d="M82 148 Q84 126 103 126 Q122 126 124 148 Q103 142 82 148 Z" fill="#8F1046" stroke="#8F1046" stroke-width="4" stroke-linejoin="round"/><path d="M94 145 Q103 135 112 145 Q103 143 94 145 Z" fill="#FF7A93"/>',
    ),
  oh: () =>
    piece(
      '<ellipse cx="103" cy="133" rx="10" ry="12" fill="#8F1046"/><ellipse cx="103" cy="139" rx="6" ry="4.5" fill="#FF7A93"/>',
    ),
  gun: () => gun(),
} satisfies Drawings;
