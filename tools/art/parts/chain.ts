/* Parts of the chain: the pieces of the head, which faces down, and the body and tail. */
import { body, headPieces, rad, tail, type Skin } from '../art';
import { piece, tones, type Drawings } from './piece';

export const chain = {
  horns: (k) => headPieces.horns(tones(k)),
  crest: (k) => headPieces.crest(tones(k)),
  skull: (k) => headPieces.skull(tones(k)),
  eye: (k) => headPieces.eye(tones(k)),
  pupil: () => headPieces.pupil(),
  mouth: (k) => headPieces.mouth(tones(k)),
  smile: (k) => headPieces.smile(tones(k)),
  snot: () => headPieces.snot(),
  thermo: () => headPieces.thermo(),
  patch: (k) => headPieces.patch(tones(k)),
  icebag: () => headPieces.icebag(),
  /*
   * The left eye's upper lid. `drop` lowers it from its resting position, and `turn` tilts it into a frown.
   */
  lid: (k, turn = '14', drop = '0') => {
    const s = tones(k);
    return piece(
      `<g clip-path="url(#l)"><g transform="translate(0 ${drop}) rotate(${turn} 76 90)"><rect x="32" y="20" width="88" height="66" fill="url(#d)"/><rect x="32" y="83" width="88" height="7" fill="${s.rim}"/></g></g>`,
      '<clipPath id="l"><circle cx="76" cy="92" r="31"/></clipPath>' +
        rad(
          'd',
          [
            [0, s.hi],
            [0.5, s.base],
            [1, s.lo],
          ],
          'cx=".5" cy=".55" r=".7"',
        ),
    );
  },
  roar: (k) => {
    const s = tones(k);
    return piece(
      `<path d="M72 182 Q84 166 104 172 Q120 178 136 172 Q156 166 168 182 Q172 220 120 222 Q68 220 72 182 Z" fill="#7A1048" stroke="${s.rim}" stroke-width="7.5" stroke-linejoin="round"/><path d="M90 212 Q120 190 150 212 Q138 219 120 219 Q102 219 90 212 Z" fill="#FF7F9C"/><path d="M82 177 l9 17 l11 -20 Z M158 177 l-9 17 l-11 -20 Z M100 219 l7 -12 l7 12 Z M126 219 l7 -12 l7 12 Z" fill="#fff"/>`,
    );
  },
  body: (k, tone = '0', band = '0') => body(k as Skin, +tone, band === '1'),
  tail: (k) => tail(k as Skin),
} satisfies Drawings;
