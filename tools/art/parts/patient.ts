/* Parts of the patient, a plush toy. Its ears make it a bear, rabbit, cat or mouse. */
import { INK, rad } from '../art';
import { piece, stops, type Drawings } from './piece';

/**
 * Draws the toy as separate pieces: body, arm, head, eyes and tear, each in its own small
 * coordinates. Body, arm and head take the same two fur colours, light then dark, and need the
 * same values to look like one animal. The ears are bare shapes without a fill; `toyHead` picks
 * one pair by name and colours it.
 */
const EARS = {
  bear: '<circle cx="24" cy="36" r="17"/><circle cx="96" cy="36" r="17"/>',
  rabbit:
    '<path d="M30 52 C14 20 22 0 34 2 C48 4 50 30 48 46 Z M90 52 C106 20 98 0 86 2 C72 4 70 30 72 46 Z"/>',
  mouse: '<circle cx="27" cy="31" r="25"/><circle cx="93" cy="31" r="25"/>',
  cat: '<path d="M18 60 L14 16 Q16 12 22 14 L54 36 Z M102 60 L106 16 Q104 12 98 14 L66 36 Z"/>',
};

export const patient = {
  // The two feet come first, so the body covers their upper part. The pale cloth and its green
  // cross keep their colours whatever the fur.
  toyBody: (c = 'F2C48D', d = 'C98545') =>
    piece(
      `<ellipse cx="26" cy="74" rx="17" ry="10" fill="#${d}"/><ellipse cx="70" cy="74" rx="17" ry="10" fill="#${d}"/><path d="M48 6 C76 6 84 34 80 56 C77 74 64 78 48 78 C32 78 19 74 16 56 C12 34 20 6 48 6 Z" fill="url(#b)"/><path d="M26 34 H70 M26 34 Q22 60 34 72 H62 Q74 60 70 34" fill="#DDFBF1"/><path d="M43 42 H53 V50 H61 V60 H53 V68 H43 V60 H35 V50 H43 Z" fill="#2CC9B0"/>`,
      rad('b', [
        [0, '#' + c],
        [1, '#' + d],
      ]),
    ),
  // The arm is a single vertical line with a thick stroke. Its bounding box has no width, and SVG
  // does not paint a gradient measured by such a box, so this one uses fixed coordinates: x 6 to
  // 30 spans the stroke, which runs from 6.5 to 27.5.
  toyArm: (c = 'F2C48D', d = 'C98545') =>
    piece(
      '<path d="M17 48 V16" stroke="url(#a)" stroke-width="21" stroke-linecap="round"/>',
      `<linearGradient id="a" gradientUnits="userSpaceOnUse" x1="6" y1="0" x2="30" y2="0">${stops([
        [0, '#' + c],
        [1, '#' + d],
      ])}</linearGradient>`,
    ),
  // The ears are drawn in the dark colour before the head, which hides their lower ends. The light
  // colour holds up to 0.6 of the gradient and darkens only towards the rim. The plaster is turned
  // about a point near its own centre.
  toyHead: (c = 'F2C48D', d = 'C98545', ears = 'bear') => {
    return piece(
      `<g fill="#${d}">${EARS[ears as keyof typeof EARS]}</g><path d="M60 26 C96 26 110 48 108 72 C106 100 84 110 60 110 C36 110 14 100 12 72 C10 48 24 26 60 26 Z" fill="url(#h)"/><ellipse cx="60" cy="86" rx="22" ry="16" fill="#fff" opacity=".75"/><ellipse cx="60" cy="78" rx="7" ry="5" fill="${INK}"/><ellipse cx="28" cy="82" rx="10" ry="7" fill="#FF8FA0" opacity=".7"/><ellipse cx="92" cy="82" rx="10" ry="7" fill="#FF8FA0" opacity=".7"/><g transform="rotate(-20 84 40)"><rect x="66" y="33" width="36" height="15" rx="7.500" fill="#FFDDB8"/><rect x="77" y="33" width="14" height="15" fill="#F4AC7C"/></g>`,
      rad('h', [
        [0, '#' + c],
        [0.6, '#' + c],
        [1, '#' + d],
      ]),
    );
  },
  // The head has no eyes of its own, so this part has to be laid over it. Both highlights are
  // shifted the same way, 2.5 left and 5 up, as from one lamp.
  toyEyes: () =>
    piece(
      `<ellipse cx="10" cy="15" rx="8" ry="11" fill="${INK}"/><ellipse cx="54" cy="15" rx="8" ry="11" fill="${INK}"/><circle cx="7.500" cy="10" r="3.600" fill="#fff"/><circle cx="51.500" cy="10" r="3.600" fill="#fff"/>`,
    ),
  tear: () =>
    piece(
      '<path d="M8 1 C10 8 15 11 15 15 A7 6.500 0 0 1 1 15 C1 11 6 8 8 1 Z" fill="#6FD0FF"/><circle cx="5.500" cy="15" r="2" fill="#fff"/>',
    ),
} satisfies Drawings;
