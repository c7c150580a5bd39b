/* The dragon-worm's head, 240 x 240, facing down. Its skeletons use the same pieces as parts. */
import { SKINS, type Palette, type Skin } from './dragon';
import { assemble, INK, lin, piece, rad } from './svg';

/**
 * Each entry draws one layer on the same 240 x 240 grid, so layers can be stacked without being
 * moved. The gradient ids are short and shared by whatever ends up in one drawing, so a new piece
 * needs an id that no other piece uses, or its fill could pick up the wrong gradient. Skin colours
 * come from the Palette; entries without one look the same on each skin.
 */
export const headPieces = {
  // Only the left horn is described. The second copy goes through translate(240 0) scale(-1 1),
  // which turns x into 240 - x, so the base point at x 52 lands at x 188.
  horns: (s: Palette) => {
    // The base points (52, 92) and (68, 62) lie inside the circle of radius 41 around (76, 90)
    // that the skull draws, so a skull painted later hides where the horn ends.
    const h = `<path d="M52 92 C24 84 10 56 20 30 C22 25 28 25 30 30 C36 48 50 56 68 62 Z" fill="url(#h)" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/><path d="M26 52 l13 -6 M35 68 l13 -9" stroke="#C4854C" stroke-width="5" stroke-linecap="round" opacity=".65"/>`;
    return piece(
      `<g>${h}</g><g transform="translate(240 0) scale(-1 1)">${h}</g>`,
      lin('h', [
        [0, '#fff'],
        [0.4, s.horn],
        [1, '#D79C62'],
      ]),
    );
  },
  // The bottom corners at y 66 reach just below the skull's upper edge, so the crest has to be
  // painted before the skull to look rooted behind it.
  crest: (s: Palette) =>
    piece(
      `<path d="M96 66 Q90 36 99 30 Q108 33 112 50 Q111 14 120 10 Q129 14 128 50 Q132 33 141 30 Q150 36 144 66 Z" fill="url(#c)" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/>`,
      lin('c', [
        [0, s.crest],
        [1, s.crest2],
      ]),
    ),
  // The two rim circles come first, so the face covers their lower parts and leaves bumps at the
  // top. They have the same centres and radius as the outer circle of the eyes at 76 and 164; move
  // or resize both together.
  skull: (s: Palette) =>
    piece(
      `<circle cx="76" cy="90" r="41" fill="${s.rim}"/><circle cx="164" cy="90" r="41" fill="${s.rim}"/>
      <path d="M120 58 C176 58 214 94 214 142 C214 196 172 224 120 224 C68 224 26 196 26 142 C26 94 64 58 120 58 Z" fill="url(#g)" stroke="${s.rim}" stroke-width="8"/><ellipse cx="46" cy="148" rx="15" ry="11" fill="${s.cheek}" opacity=".9"/><ellipse cx="194" cy="148" rx="15" ry="11" fill="${s.cheek}" opacity=".9"/>
      <path d="M120 128 C160 128 184 146 184 172 C184 200 154 212 120 212 C86 212 56 200 56 172 C56 146 80 128 120 128 Z" fill="url(#m)"/><ellipse cx="103" cy="150" rx="7" ry="9" fill="${s.rim}" transform="rotate(20 103 150)"/><ellipse cx="137" cy="150" rx="7" ry="9" fill="${s.rim}" transform="rotate(-20 137 150)"/>`,
      rad(
        'g',
        [
          [0, s.hi],
          [0.4, s.base],
          [0.95, s.lo],
        ],
        'cx=".5" cy=".3" r=".78"',
      ) +
        lin('m', [
          [0, s.hi, 0.95],
          [1, s.hi, 0.25],
        ]),
    ),
  // The white is centred 5 lower than the circle behind it. The coloured ring between them is
  // therefore 10 thick at the top (y 56 to 66) and closes at the bottom, where both circles end at
  // y 124. The gradient "d" also fills the frowning lid.
  eye: (s: Palette, x = 76) =>
    piece(
      `<circle cx="${x}" cy="90" r="41" fill="${s.rim}"/><circle cx="${x}" cy="90" r="34" fill="url(#d)"/><circle cx="${x}" cy="95" r="29" fill="url(#e)"/>`,
      rad(
        'd',
        [
          [0, s.hi],
          [0.5, s.base],
          [1, s.lo],
        ],
        'cx=".5" cy=".3" r=".7"',
      ) +
        rad(
          'e',
          [
            [0, '#fff'],
            [0.72, '#fff'],
            [1, '#C3D3F0'],
          ],
          'cx=".45" cy=".42" r=".58"',
        ),
    ),
  // Here x is the pupil's own centre, not the eye's: the default 82 is the left eye's 76 moved 6
  // towards the middle. The highlights keep their offsets for either eye, so both seem lit from
  // the upper left.
  pupil: (x = 82) =>
    piece(
      `<circle cx="${x}" cy="104" r="15.5" fill="${INK}"/><circle cx="${x - 6}" cy="98" r="6" fill="#fff"/><circle cx="${x + 5}" cy="110" r="3" fill="#fff" opacity=".8"/>`,
    ),
  // The tooth is painted after the lip line and starts on it at y 190. `head` uses this mouth; the
  // smile covers the same area and would replace it, not join it.
  mouth: (s: Palette) =>
    piece(
      `<path d="M70 180 Q82 192 95 184 Q108 176 120 184 Q132 192 145 184 Q158 176 170 182" fill="none" stroke="${s.rim}" stroke-width="7.5" stroke-linecap="round"/><path d="M84 190 l8 15 l10 -17 Z" fill="#fff" stroke="${s.rim}" stroke-width="4" stroke-linejoin="round"/>`,
    ),
  // Nothing clips the tongue and the tooth, so their own points must keep them within the mouth:
  // the tongue ends at y 211 and the outline at y 212.
  smile: (s: Palette) =>
    piece(
      `<path d="M74 176 Q120 190 166 176 Q160 212 120 212 Q80 212 74 176 Z" fill="#7A1048" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/><path d="M94 203 Q120 184 146 203 Q134 211 120 211 Q106 211 94 203 Z" fill="#FF7F9C"/><path d="M90 182 l7 13 l10 -10 Z" fill="#fff"/>`,
    ),
  // The bubble's top at y 154 overlaps the left nostril around (103, 150), which makes it seem to
  // come out of there.
  snot: () =>
    piece(
      '<circle cx="98" cy="172" r="18" fill="url(#s)" stroke="#1FA67C" stroke-width="3.5"/><ellipse cx="92" cy="165" rx="5.5" ry="3.6" fill="#fff" transform="rotate(-30 92 165)"/>',
      rad(
        's',
        [
          [0, '#fff', 0.2],
          [0.6, '#C9FFE6', 0.65],
          [1, '#49CFA0', 0.95],
        ],
        'cx=".4" cy=".35" r=".7"',
      ),
    ),
  // The pivot (152, 186) is 4 units in from the left end, so that end stays at the mouth while the
  // rest swings down to the right. The far end, 72 from the pivot, lands near (212, 226), still
  // inside the 240 square.
  thermo: () =>
    piece(
      `<g transform="rotate(34 152 186)"><rect x="148" y="176" width="76" height="20" rx="10" fill="#fff" stroke="${INK}" stroke-width="6"/><rect x="160" y="183" width="46" height="6" rx="3" fill="#FF3D5A"/></g>`,
    ),
  // The transforms apply from right to left: the strip moves by (50, 4) first, which puts its
  // middle at (181, 66.5), and then turns by 24 degrees around (186, 66), almost in place.
  patch: (s: Palette) =>
    piece(
      `<g transform="rotate(-24 186 66) translate(50 4)"><rect x="100" y="50" width="62" height="25" rx="12.5" fill="#FFDDB8" stroke="${s.rim}" stroke-width="5"/><rect x="119" y="52.5" width="24" height="20" rx="4" fill="#F4AC7C"/><g fill="#C9774A"><circle cx="110" cy="62" r="2.3"/><circle cx="152" cy="62" r="2.3"/><circle cx="126" cy="58" r="2"/><circle cx="136" cy="58" r="2"/><circle cx="126" cy="67" r="2"/><circle cx="136" cy="67" r="2"/></g></g>`,
    ),
  icebag: () =>
    piece(
      `<path d="M80 52 C58 44 62 16 96 18 L144 18 C178 16 182 44 160 52 C142 62 98 62 80 52 Z" fill="#79CEFF" stroke="${INK}" stroke-width="7"/><path d="M84 46 Q120 58 156 46" stroke="#3E9BE8" stroke-width="6" fill="none" stroke-linecap="round"/><rect x="104" y="6" width="32" height="16" rx="7" fill="#FF6B7E" stroke="${INK}" stroke-width="7"/><path d="M84 32 Q92 25 106 27" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none" opacity=".9"/>`,
    ),
};

/** A frowning lid, filled with its eye's gradient. `side` is 1 for the left eye and -1 for the right one. */
const frown = (s: Palette, x: number, side: number) =>
  piece(
    `<g clip-path="url(#lid${x})"><g transform="rotate(${side * 14} ${x} 90)"><rect x="${x - 44}" y="40" width="88" height="46" fill="url(#d)"/><rect x="${x - 44}" y="83" width="88" height="7" fill="${s.rim}"/></g></g>`,
    `<clipPath id="lid${x}"><circle cx="${x}" cy="92" r="31"/></clipPath>`,
  );

/** `wear` lists any of snot, thermo, plaster and icebag. */
export function head(skin: Skin, wear = ['plaster', 'thermo', 'snot']) {
  // The whole head shares this one palette, so the lids match the eyes they cover.
  const s = SKINS[skin];
  const { horns, crest, skull, eye, pupil, mouth, snot, thermo, patch, icebag } = headPieces;
  // The lid comes last because it has to cover the top of the pupil, and it relies on the gradient
  // "d" that the eye brings along. `side` mirrors the pair: pupils go to 76 + 6 = 82 and 164 - 6 =
  // 158, and the lids tilt by 14 and -14 degrees, so that both inner ends drop.
  const eyeAt = (x: number, side: number) => [eye(s, x), pupil(x + side * 6), frown(s, x, side)];
  // The keys are the names `wear` accepts; "plaster" stands for the patch piece. Painting follows
  // the order of this object, not of `wear`, so the default list gives snot, thermo, plaster. An
  // unknown name draws nothing and a repeated one draws once.
  const worn = Object.entries({ snot, thermo, plaster: patch, icebag }).filter(([name]) =>
    wear.includes(name),
  );
  // Pieces are listed from back to front. The skull must follow the horns and crest to hide their
  // roots, and the worn things come last to lie on top of the face.
  return assemble(240, 240, [
    horns(s),
    crest(s),
    skull(s),
    ...eyeAt(76, 1),
    ...eyeAt(164, -1),
    mouth(s),
    ...worn.map(([, draw]) => draw(s)),
  ]);
}
