/* The nurse and her cannon. The player's side has no dark outline; `sticker` adds the white one. */
import { nursePieces } from './nursePieces';
import { assemble, heart, lin, piece, svg, type Piece } from './svg';

/**
 * Sends x to 204 - x, so the flip turns about x = 102, the middle of the trunk: the raised hand at
 * x = 184 lands at x = 20. The definitions pass through unchanged, which lets assemble merge them
 * with those of the unflipped arm.
 */
const mirrored = ({ body, defs }: Piece) =>
  piece(`<g transform="translate(204 0) scale(-1 1)">${body}</g>`, defs);

/* The nurse, 214 x 274. */
export function hero(pose: 'ready' | 'cheer' | 'lift' = 'ready') {
  const { foot, armLift, armUp, armDown, trunk, eyes, brows, grin, laugh, cap } = nursePieces;
  // All three pairs are built and the pose picks one. Only ready mixes two different arms; the
  // others pair an arm with its own mirror image.
  const arms = {
    ready: [armDown(), armUp()],
    cheer: [armUp(), mirrored(armUp())],
    lift: [armLift(), mirrored(armLift())],
  }[pose];
  // The laugh stands in for both brows and grin, so lift keeps the face of ready.
  const expression = pose === 'cheer' ? [laugh()] : [brows(), grin()];
  // Later pieces cover earlier ones: the trunk hides the shoulder ends of the arms and the tops of
  // the feet, and the face and cap go over it.
  return assemble(214, 274, [foot(), foot('128'), ...arms, trunk(), eyes(), ...expression, cap()]);
}

/* The pill-bottle cannon, 120 x 220, pointing up. Its pivot is (60, 184). */
export function gun() {
  // The clip keeps the loose pills 8 inside the bottle's sides. The pill at x = 92 would otherwise
  // reach about x = 106, right to the edge of the glass.
  const defs =
    lin(
      'am2',
      [
        [0, '#FFD27A'],
        [0.3, '#FFAE3B'],
        [0.75, '#F07F14'],
        [1, '#BF4F06'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    lin(
      'm',
      [
        [0, '#FFFFFF'],
        [0.45, '#F3F8FF'],
        [1, '#A9BFE0'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    lin(
      'lb',
      [
        [0, '#FFFFFF'],
        [0.6, '#FFF8EE'],
        [1, '#E8CDBB'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    `<clipPath id="in"><rect x="22" y="48" width="76" height="126" rx="16"/></clipPath>`;
  // Drawn around its own middle, so (x, y) is the pill's centre and r turns it in place. Colour c
  // fills the whole capsule, then d covers the half from 0 to 19.
  const pl = (x: number, y: number, r: number, c: string, d: string) =>
    `<g transform="translate(${x} ${y}) rotate(${r})"><rect x="-19" y="-9" width="38" height="18" rx="9" fill="${c}"/><path d="M0 -9 H10 A9 9 0 0 1 10 9 H0 Z" fill="${d}"/><rect x="-12" y="-6" width="22" height="4" rx="2" fill="#fff" opacity=".6"/></g>`;
  // The pills lie on the solid amber, and the weak orange sheet after them tints them as if seen
  // through glass. The label must follow that sheet to stay white.
  return svg(
    120,
    220,
    `<rect x="14" y="40" width="92" height="142" rx="24" fill="url(#am2)"/>
     <g clip-path="url(#in)">${pl(40, 66, 20, '#FF4E63', '#FFF3E4')}${pl(78, 62, -38, '#2CC9B0', '#FFF3E4')}${pl(60, 84, 8, '#FFE14D', '#FF4E63')}${pl(30, 90, -60, '#3E9BFF', '#fff')}${pl(92, 88, 60, '#FF74B3', '#fff')}</g>
     <rect x="14" y="40" width="92" height="142" rx="24" fill="#FFA22E" opacity=".22"/>
     <rect x="14" y="98" width="92" height="62" fill="url(#lb)"/>${heart(60, 129, 50, '#F7475F')}
     <rect x="22" y="50" width="9" height="44" rx="4.500" fill="#fff" opacity=".75"/>
     <rect x="20" y="8" width="80" height="38" rx="14" fill="url(#m)"/><path d="M34 18 V38 M46 18 V38 M58 18 V38 M70 18 V38 M82 18 V38" stroke="#9DB4D8" stroke-width="4" stroke-linecap="round" opacity=".7"/><ellipse cx="60" cy="13" rx="30" ry="7" fill="#3A2566"/>
     <rect x="4" y="168" width="112" height="30" rx="15" fill="url(#m)"/><rect x="14" y="173" width="88" height="7" rx="3.500" fill="#fff"/>`,
    defs,
  );
}
