/* Effect parts. Most take a colour as their first argument. */
import { fx, lin, rad } from '../art';
import { ACROSS, onCircle, piece, round, stops, times, tones, type Drawings } from './piece';

/**
 * Draws the light effects as pieces of SVG, each made from its arguments alone, so the same name
 * gives the same picture. Colours are hex digits without "#", and numbers come as strings that are
 * converted first. Most shapes combine a tinted layer with a white highlight or core, which keeps
 * them bright in any colour. Ids of gradients need to differ only within a piece, as `drawPart`
 * gives each piece an SVG of its own.
 */
export const light = {
  // The radius shrinks by half the stroke, so the outer edge stays at 60 for any width. At 9 the
  // band runs from 51 to 60, with a white line of 2.7 just outside its middle.
  ring: (c = 'FFFFFF', width = '9') => {
    const w = +width;
    return piece(
      `<circle cx="64" cy="64" r="${60 - w / 2}" fill="none" stroke="#${c}" stroke-width="${w}"/><circle cx="64" cy="64" r="${60 - w * 0.42}" fill="none" stroke="#fff" stroke-width="${round(w * 0.3)}" opacity=".85"/>`,
    );
  },
  // The fill grows from 6% in the centre to 40% at the rim, so that what lies inside stays
  // visible. The border's outer edge, 121 + 3, meets that of the disc at 124.
  zone: (c = 'FFFFFF') =>
    piece(
      `<circle cx="128" cy="128" r="124" fill="url(#z)"/><circle cx="128" cy="128" r="121" fill="none" stroke="#${c}" stroke-width="6" opacity=".9"/>`,
      rad(
        'z',
        [
          [0, '#' + c, 0.06],
          [0.7, '#' + c, 0.16],
          [1, '#' + c, 0.4],
        ],
        'cx=".5" cy=".5" r=".5"',
      ),
    ),
  // The opacity falls to 0 exactly at the disc's edge, so no rim is seen.
  glow: (c = 'FFFFFF') =>
    piece(
      '<circle cx="64" cy="64" r="64" fill="url(#g)"/>',
      rad(
        'g',
        [
          [0, '#' + c, 0.9],
          [0.35, '#' + c, 0.5],
          [1, '#' + c, 0],
        ],
        'cx=".5" cy=".5" r=".5"',
      ),
    ),
  // With 12 rays, one step is 30 degrees.
  rays: (c = 'FFD65C', count = '12') => {
    const angle = (2 * Math.PI) / +count;
    const at = (i: number) => onCircle(250, i * angle, 250, 250);
    // A ray is a triangle from the centre that takes 0.4 of its step: 12 degrees of light, then 18
    // of gap.
    const d = times(+count, (i) => `M250 250 L${at(i)} L${at(i + 0.4)} Z`);
    // The gradient is set in the drawing's own units, so it fades out at radius 250 around the
    // centre. By default it would follow the bounding box of the path, which changes with the
    // number of rays.
    return piece(
      `<path d="${d}" fill="url(#r)"/>`,
      `<radialGradient id="r" gradientUnits="userSpaceOnUse" cx="250" cy="250" r="250">${stops([
        [0, '#' + c, 0.95],
        [0.45, '#' + c, 0.6],
        [1, '#' + c, 0],
      ])}</radialGradient>`,
    );
  },
  spark: (c = 'FFFFFF') =>
    piece(`<path d="M32 2 Q35 29 62 32 Q35 35 32 62 Q29 35 2 32 Q29 29 32 2 Z" fill="#${c}"/>`),
  flash: () => fx.hit(),
  star: () => {
    // Twelve points, 30 degrees apart, take turns between radius 62 and 40. Each is followed by a
    // notch at radius 26, 15 degrees further on, which makes six long and six short spikes.
    const d = times(12, (i) => {
      const angle = (i * Math.PI) / 6;
      return `${i ? 'L' : 'M'}${onCircle(i % 2 ? 40 : 62, angle, 70, 70)} L${onCircle(26, angle + Math.PI / 12, 70, 70)} `;
    });
    return piece(
      `<path d="${d}Z" fill="url(#y)" stroke="#fff" stroke-width="7" stroke-linejoin="round" paint-order="stroke"/><circle cx="70" cy="70" r="19" fill="#fff"/>`,
      rad('y', [
        [0, '#fff'],
        [0.5, '#FFEB6B'],
        [1, '#FF9A2E'],
      ]),
    );
  },
  // `k` is a key for `tones`, not a hex colour as in most parts here.
  blob: (k) => {
    const s = tones(k);
    return piece(
      `<circle cx="16" cy="16" r="13" fill="${s.base}" stroke="${s.rim}" stroke-width="4"/><circle cx="12" cy="11.500" r="4" fill="#fff" opacity=".85"/>`,
    );
  },
  bead: (c = 'FFFFFF') =>
    piece(
      `<circle cx="16" cy="16" r="15" fill="#${c}"/><circle cx="11" cy="10" r="4.500" fill="#fff" opacity=".8"/>`,
    ),
  bit: (c = 'FFC928') =>
    piece(
      `<rect width="16" height="34" rx="8" fill="#${c}"/><rect x="3" y="5" width="4" height="14" rx="2" fill="#fff" opacity=".6"/>`,
    ),
  // The outline has the colour of the fill and only rounds the corners.
  plus: (c = 'FFFFFF') =>
    piece(
      `<path d="M14 2 H26 V14 H38 V26 H26 V38 H14 V26 H2 V14 H14 Z" fill="#${c}" stroke="#${c}" stroke-width="3" stroke-linejoin="round"/>`,
    ),
  drop: (c = 'FF4D5E') =>
    piece(
      `<path d="M20 2 C24 16 37 22 37 34 A17 17 0 0 1 3 34 C3 22 16 16 20 2 Z" fill="#${c}"/><path d="M10 34 Q10 42 17 44" stroke="#fff" stroke-width="5" stroke-linecap="round" fill="none" opacity=".75"/>`,
    ),
  /* A puff of cloud with a white rim and a translucent fill, so that numbers behind it stay readable. */
  puff: (c = 'FFFFFF', solid = '.42') =>
    piece(
      `<path d="M30 92 C8 92 2 66 20 56 C12 34 34 18 50 28 C60 4 96 10 94 36 C116 38 120 70 100 78 C98 98 72 102 62 90 C54 100 38 102 30 92 Z" fill="url(#p)" stroke="#fff" stroke-width="5" stroke-linejoin="round" stroke-opacity=".9"/><path d="M26 60 Q28 48 42 46 M56 26 Q64 18 76 24" stroke="#fff" stroke-width="6" stroke-linecap="round" fill="none" opacity=".9"/>`,
      rad(
        'p',
        [
          [0, '#fff', +solid * 0.5],
          [1, '#' + c, +solid],
        ],
        'cx=".45" cy=".35" r=".7"',
      ),
    ),
  dust: (c = 'FFF6E6') =>
    piece(
      `<path d="M10 50 C-2 44 4 26 16 28 C18 10 40 6 44 22 C60 20 64 42 52 50 Z" fill="#${c}"/><path d="M16 36 Q18 28 26 28" stroke="#fff" stroke-width="5" stroke-linecap="round" fill="none"/>`,
    ),
  /* The crescent behind a swung weapon: outer side up, fading towards its start on the left. */
  arc: (c = 'FFFFFF') =>
    piece(
      '<path d="M4 118 A116 116 0 0 1 236 118 Q226 120 216 112 A104 104 0 0 0 28 116 Q12 124 4 118 Z" fill="url(#a)"/><path d="M30 70 A106 106 0 0 1 226 100" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" opacity=".9"/>',
      lin(
        'a',
        [
          [0, '#' + c, 0],
          [0.55, '#' + c, 0.7],
          [1, '#fff', 1],
        ],
        ACROSS,
      ),
    ),
  /* A flying crescent, pointing along +x. */
  moon: (c = '8BDCFF') =>
    piece(
      '<path d="M6 4 C66 40 86 76 86 110 C86 144 66 180 6 216 C40 180 50 146 50 110 C50 74 40 40 6 4 Z" fill="url(#m)"/><path d="M30 36 C60 66 72 88 72 110 C72 132 60 154 30 184" fill="none" stroke="#fff" stroke-width="8" stroke-linecap="round"/>',
      lin('m', [
        [0, '#' + c, 0.2],
        [0.5, '#' + c, 1],
        [1, '#' + c, 0.2],
      ]),
    ),
  /* A shard of light rising from the ground. */
  crystal: (c = 'FF2F8E', d = 'FFC4E4') =>
    piece(
      '<path d="M25 2 L46 60 L36 146 H14 L4 60 Z" fill="url(#c)" stroke="#fff" stroke-width="4" stroke-linejoin="round"/><path d="M25 8 L18 62 L22 140" stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round" stroke-linejoin="round" opacity=".85"/>',
      lin('c', [
        [0, '#' + d],
        [1, '#' + c],
      ]),
    ),
  /* A marked strip of floor, at 35 % opacity. */
  lane: (c = 'FF2F8E') =>
    piece(
      `<rect x="4" y="4" width="252" height="632" rx="60" fill="#${c}" opacity=".22"/><rect x="7" y="7" width="246" height="626" rx="57" fill="none" stroke="#${c}" stroke-width="8" stroke-dasharray="44 22" opacity=".85"/><path d="M90 470 l40 -40 l40 40 M90 330 l40 -40 l40 40 M90 190 l40 -40 l40 40" fill="none" stroke="#fff" stroke-width="12" stroke-linecap="round" stroke-linejoin="round" opacity=".5"/>`,
    ),
  /* A long lens-shaped cut with a white core. */
  slash: (c = 'FF2F8E') =>
    piece(
      `<path d="M2 22 Q160 -16 318 22 Q160 60 2 22 Z" fill="#${c}" opacity=".85"/><path d="M24 22 Q160 4 296 22 Q160 40 24 22 Z" fill="#fff"/>`,
    ),
  /* A projectile's trail, extending to the left of its pivot. */
  trail: (c = '2EAEFF') =>
    piece(
      '<path d="M0 16 Q60 2 104 0 A16 16 0 0 1 104 32 Q60 30 0 16 Z" fill="url(#t)"/><path d="M30 16 Q70 9 106 9 A7 7 0 0 1 106 23 Q70 23 30 16 Z" fill="url(#u)"/>',
      lin(
        't',
        [
          [0, '#' + c, 0],
          [1, '#' + c, 0.95],
        ],
        ACROSS,
      ) +
        lin(
          'u',
          [
            [0, '#fff', 0],
            [1, '#fff', 1],
          ],
          ACROSS,
        ),
    ),
  /* A beam of three strokes along +x from its pivot, 100 long. Animations stretch it with `sx`. */
  beam: (c = 'FF4E8A', d = 'FF8FB5', width = '26') => {
    const w = +width;
    // `from` and `share` are fractions of the width. Each `from` is (1 - `share`) / 2, which keeps
    // the three strokes on one axis; change them together. In beams wider than 60 the middle
    // stroke turns translucent.
    const strokes = [
      { from: 0, share: 1, fill: c, opacity: 0.38 },
      { from: 0.27, share: 0.46, fill: d, opacity: w > 60 ? 0.32 : 1 },
      { from: 0.41, share: 0.18, fill: 'fff', opacity: 1 },
    ];
    return piece(
      strokes
        .map(({ from, share, fill, opacity }) => {
          // For the middle stroke of a beam 26 wide this gives about 7, 13 and 19.
          const [top, middle, low] = [from, from + share / 2, from + share].map((at) => round(w * at));
          // The left end is rounded over 5 px, while the right end at x 100 is cut straight.
          return `<path d="M100 ${top} H5 Q0 ${top} 0 ${middle} Q0 ${low} 5 ${low} H100 Z" fill="#${fill}" opacity="${opacity}"/>`;
        })
        .join(''),
    );
  },
  /* Lightning along +x; `seed` varies the zigzag. */
  zap: (c = 'FFE14D', seed = '1', length = '1300', height = '90') => {
    const [len, h] = [+length, +height];
    // The zigzag must not change between runs, so it uses its own generator in place of
    // `Math.random`. Seed 0 would stay 0 for good and give an even zigzag.
    let chance = +seed * 7919;
    // A Lehmer generator: each call stores the next state and returns it as a fraction between 0
    // and 1. For seed 1 the first state is 7919 * 16807 = 133094633, which returns about 0.062.
    // The products stay well below 2^53, so they are exact.
    const next = () => (chance = (chance * 16807) % 2147483647) / 2147483647;
    // The average distance between corners follows the height: 63 at a height of 90.
    const stride = h * 0.7;
    let d = `M0 ${h / 2}`;
    let side = 1;
    // Steps vary from 0.8 to 1.25 strides. Stopping 0.4 strides before the end avoids a tiny last
    // segment.
    for (let x = stride; x < len - stride * 0.4; x += stride * (0.8 + 0.45 * next())) {
      // Corners lie 0.12 to 0.39 of the height off the middle. With the defaults the first is at x
      // 63, y 45 + 90 * (0.12 + 0.27 * 0.062), or about 57.3. This call of `next` comes before the
      // one in the loop's step, and swapping them would change the shape for each seed.
      d += ` L${round(x)} ${round(h / 2 + side * h * (0.12 + 0.27 * next()))}`;
      side = -side;
    }
    // The line starts and ends at mid-height, whichever way the last corner went.
    d += ` L${len} ${h / 2}`;
    const stroke = (width: number, fill: string, opacity: number) =>
      `<path d="${d}" fill="none" stroke="#${fill}" stroke-width="${round(h * 0.17 * width)}" stroke-linejoin="round" stroke-linecap="round" opacity="${opacity}"/>`;
    // The same path three times, from the back: a faint halo, the coloured bolt and a thin white
    // core. At a height of 90 they are about 26, 15.3 and 6.4 wide.
    return piece(stroke(1.7, c, 0.35) + stroke(1, c, 1) + stroke(0.42, 'fff', 1));
  },
  flame: (c = 'FF8A1E', d = 'FFE14D') =>
    piece(
      `<path d="M32 2 C36 22 60 34 58 58 C57 76 45 86 32 86 C19 86 7 76 6 58 C5 46 14 40 16 26 C22 30 24 34 25 40 C30 30 34 18 32 2 Z" fill="url(#f)"/><path d="M33 42 C36 52 46 56 45 68 C44 78 39 82 32 82 C25 82 20 78 19 68 C19 60 26 56 28 50 C31 52 31 54 31 56 C34 52 34 46 33 42 Z" fill="#fff" opacity=".82"/>`,
      lin('f', [
        [0, '#' + d],
        [0.55, '#' + c],
        [1, '#F2415B'],
      ]),
    ),
  swirl: (c = '59C8E8') => {
    const at = (radius: number, angle: number) => onCircle(radius, angle, 100, 100);
    const arms = times(3, (i) => {
      // 2.094 radians is a third of a turn, so the three arms are spread evenly.
      const a = i * 2.094;
      // The curve's points move outwards from 40 to 78 to 92 while turning by up to 1.5 radians,
      // which bends each arm into a spiral.
      return `<path d="M100 100 C${at(40, a)} ${at(78, a + 0.5)} ${at(92, a + 1.5)}" fill="none" stroke="#fff" stroke-width="13" stroke-linecap="round" opacity=".75"/>`;
    });
    return piece(
      `<circle cx="100" cy="100" r="96" fill="url(#s)"/>${arms}`,
      rad(
        's',
        [
          [0, '#' + c, 0.75],
          [0.5, '#' + c, 0.4],
          [1, '#' + c, 0.22],
        ],
        'cx=".5" cy=".5" r=".5"',
      ),
    );
  },
  /* A sound wave: a wavy ring. */
  shout: (c = 'C9FF7A') => {
    // 120 points, 3 degrees apart, are enough to make the short straight segments look like a
    // curve.
    const d = times(120, (i) => {
      const a = (i * Math.PI) / 60;
      // The radius swings between 106 and 118, 14 times per turn. That number must stay whole, or
      // the ring would have a step where it closes. With the stroke of 18 the outer edge reaches
      // 127 from the centre.
      return (i ? 'L' : 'M') + onCircle(112 + 6 * Math.sin(a * 14), a, 128, 128);
    });
    return piece(
      `<path d="${d}Z" fill="none" stroke="#${c}" stroke-width="18" stroke-linejoin="round" opacity=".6"/><path d="${d}Z" fill="none" stroke="#fff" stroke-width="7" stroke-linejoin="round"/>`,
    );
  },
} satisfies Drawings;
