/* The collectibles and some rarer goods, 128 x 128. */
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
import { draw, MINT, PLUM, shine, STEEL } from './canvas';
import { CORAL, SKY, SUN } from './gradients';

/**
 * The first argument is the id that fills refer to, here as `url(#wood)`. A drawing using such a
 * fill must also hand the gradient to `draw`, or the reference finds nothing.
 */
const WOOD = linear('wood', ['#FFD99A', '#F0A044', '#B9651C']);

/**
 * Each entry is a function that builds its picture when called. Shapes are joined in painting
 * order, so a later one covers an earlier one; moving a term changes what is hidden.
 */
export const collectibles = {
  // The dark ring is 17 wide and reaches 61.5 from its centre, just inside the picture. The
  // lighter ring is 9 wide and sits 2 higher, so dark edges remain on both sides. The bag goes
  // over the spokes and hides where they meet.
  airbag: () =>
    draw(
      circle(64, 65, 53, 'none', outline('#34468C', 17)) +
        circle(64, 63, 53, 'none', outline('#6A7FC2', 9)) +
        line('M14 62 H114 M64 70 V114', '#34468C', 15) +
        path(
          'M64 26 C84 20 96 34 93 49 C106 64 96 86 78 88 C68 100 50 96 45 86 C28 84 22 66 34 52 C32 34 48 22 64 26 Z',
          'url(#bag)',
          outline('#fff', 6),
        ) +
        heart(64, 62, 40, '#F7475F') +
        shine('M22 38 Q32 22 50 15', 5, 0.7),
      radial('bag', ['#FFFFFF', '#F4F8FF', '#C3D2EA']),
    ),
  // The antenna comes first because it runs down to y = 44 while the case starts at 26, which
  // hides its foot. The dark case ends at 120 and the plum one at 114, leaving an edge of 6.
  beeper: () =>
    draw(
      rect(88, 4, 11, 40, 5.5, '#5A2BC0') +
        circle(93, 9, 9, '#F7475F') +
        rect(6, 30, 116, 90, 22, '#4A1FA0') +
        rect(6, 26, 116, 88, 22, 'url(#plum)') +
        rect(18, 38, 92, 44, 10, '#0B4C60') +
        line('M24 61 H44 L51 48 L62 73 L70 61 H104', '#7CFFDC', 6) +
        rect(20, 90, 40, 14, 7, 'url(#sun)') +
        circle(84, 97, 7.5, '#fff') +
        circle(104, 97, 7.5, '#fff'),
      PLUM,
      SUN,
    ),
  // The straw starts at y = 30, behind the lid that spans 28 to 47, so it seems to come out of the
  // lid. The red bubbles need the white band beneath them to stand out.
  cola: () =>
    draw(
      line('M66 30 L74 8 L94 5', '#2F9BF7', 9) +
        path('M22 42 H106 L96 114 Q95 124 86 124 H42 Q33 124 32 114 Z', 'url(#coral)') +
        path('M24 58 H104 L101 78 H27 Z', '#fff', opacity(0.9)) +
        rect(14, 28, 100, 19, 9, '#FFFDF7') +
        rect(14, 40, 100, 7, 3.5, '#DCCDE8') +
        heart(64, 100, 28, '#fff') +
        circle(40, 68, 5, '#F7475F') +
        circle(58, 71, 4, '#F7475F') +
        circle(76, 66, 5.5, '#F7475F') +
        circle(92, 71, 3.5, '#F7475F') +
        shine('M36 84 L40 110', 5, 0.6),
      CORAL,
    ),
  // The cords are drawn first, so the canopy covers their upper ends and the pack their lower
  // ones. The white path runs up to the top and back between x = 78 and 50, which leaves the
  // middle panel coral. Its scallops repeat those of the coral canopy, so both hems have to change
  // together.
  parachuteKit: () =>
    draw(
      line('M8 54 L46 92 M44 54 L56 90 M84 54 L72 90 M120 54 L82 92', '#8FA6C6', 5) +
        path(
          'M4 56 C4 22 30 4 64 4 C98 4 124 22 124 56 Q112 48 100 56 Q88 48 78 56 Q64 48 50 56 Q40 48 28 56 Q16 48 4 56 Z',
          'url(#coral)',
        ) +
        path(
          'M28 56 C28 30 44 8 64 4 C84 8 100 30 100 56 Q88 48 78 56 Q76 20 64 4 Q52 20 50 56 Q40 48 28 56 Z',
          '#fff',
        ) +
        rect(36, 84, 56, 40, 9, 'url(#mint)') +
        rect(54, 77, 20, 12, 5, '#0E938C') +
        heart(64, 106, 27, '#fff') +
        shine('M15 38 Q20 26 30 19', 6, 0.7),
      CORAL,
      MINT,
    ),
  // Handle and spout reach into the belly, which is painted later and hides their roots. The lid
  // in turn overlaps the top of the belly, and the knob the top of the lid.
  teapot: () =>
    draw(
      line('M92 54 Q124 46 120 76 Q116 98 88 98', '#0E938C', 13) +
        path('M34 72 Q20 70 14 48 Q12 40 4 38 L16 28 Q30 34 38 56 Z', 'url(#mint)') +
        path(
          'M22 82 C22 54 40 42 64 42 C88 42 106 54 106 82 C106 108 92 120 64 120 C36 120 22 108 22 82 Z',
          'url(#mint)',
        ) +
        path('M38 46 Q42 28 64 28 Q86 28 90 46 Q64 56 38 46 Z', '#DDFBF1') +
        circle(64, 23, 10, 'url(#coral)') +
        heart(64, 84, 36, '#fff') +
        shine('M34 82 Q34 68 44 60', 7),
      MINT,
      CORAL,
    ),
  // The dome is slightly transparent, so the straw behind it shows faintly, while the cup hides
  // its lower end. Each pearl gets a glint 2 to the left and 3 up: the one at (46, 112) has it at
  // (44, 109). `join('')` is needed because adding an array to a string would put commas between
  // the items.
  bubbleTea: () =>
    draw(
      line('M60 58 L76 6', '#F7475F', 13) +
        line('M61 50 L74 9', '#FF9A94', 5) +
        path('M28 44 Q30 18 64 18 Q98 18 100 44 Z', '#E4F6FF', opacity(0.85)) +
        path('M24 46 H104 L94 114 Q92 124 84 124 H44 Q36 124 34 114 Z', 'url(#milk)') +
        [
          [46, 112],
          [62, 114],
          [78, 112],
          [53, 100],
          [70, 101],
          [85, 99],
          [43, 97],
        ]
          .map(([x, y]) => circle(x, y, 7.5, '#4A2418') + circle(x - 2, y - 3, 2, '#fff', opacity(0.8)))
          .join('') +
        rect(18, 38, 92, 14, 7, '#fff') +
        rect(18, 46, 92, 6, 3, '#C9D8EC') +
        heart(64, 74, 24, '#fff') +
        shine('M36 62 L40 86', 6, 0.7),
      linear('milk', ['#FFE4BE', '#F2B97A', '#CF8748']),
    ),
  // `as const` keeps each row a tuple, so `x` and `y` are typed as numbers and `color` as a
  // string; otherwise all three would be a mix of both. The inner glass is inset by 6 on each
  // side, and the sweets are painted over it.
  candyJar: () =>
    draw(
      rect(14, 30, 100, 94, 26, '#BDEBFF') +
        rect(20, 36, 88, 82, 21, '#EFFAFF') +
        (
          [
            [38, 102, '#F7475F'],
            [63, 104, '#FFC31F'],
            [88, 102, '#46C443'],
            [54, 84, '#2F9BF7'],
            [76, 82, '#FF74B3'],
            [43, 77, '#A259FF'],
            [89, 77, '#FF9A2E'],
            [62, 64, '#2CC9B0'],
          ] as const
        )
          .map(([x, y, color]) => circle(x, y, 13, color) + circle(x - 4, y - 5, 3.5, '#fff', opacity(0.8)))
          .join('') +
        rect(22, 20, 84, 16, 4, '#8FA6C6') +
        rect(16, 4, 96, 25, 11, 'url(#coral)') +
        shine('M28 11 H58', 6) +
        shine('M25 56 V92', 7, 0.95),
      CORAL,
    ),
  /** A salted fish with a hilt. */
  fishSword: () =>
    draw(
      group(
        'translate(64 64) rotate(45) scale(.9) translate(-64 -60)',
        path('M64 -22 C86 -4 92 34 82 84 H46 C36 34 42 -4 64 -22 Z', 'url(#steel)') +
          path('M64 -22 C86 -4 92 34 82 84 H64 Z', '#5A74A0', opacity(0.25)) +
          line('M46 16 Q64 28 82 16', '#5A74A0', 5) +
          line('M50 38 Q57 46 64 38 Q71 46 78 38 M50 56 Q57 64 64 56 Q71 64 78 56', '#5A74A0', 4) +
          path('M83 30 L102 44 L85 58 Z M45 30 L26 44 L43 58 Z', '#8FA6C6') +
          circle(56, 2, 7, '#fff') +
          circle(56, 2, 3.5, INK) +
          circle(74, 2, 7, '#fff') +
          circle(74, 2, 3.5, INK) +
          rect(32, 80, 64, 16, 8, 'url(#sun)') +
          rect(54, 94, 20, 38, 8, 'url(#coral)') +
          circle(64, 134, 11, 'url(#sun)'),
      ),
      STEEL,
      SUN,
      CORAL,
    ),
  // The third number of a seed is its angle in degrees. The rotation names the seed's own centre,
  // as in `rotate(-30 32 64)`; without it the seed would swing around the picture's corner and
  // leave its place.
  flatbread: () =>
    draw(
      circle(64, 67, 59, '#A8541A') +
        circle(64, 62, 59, 'url(#bread)') +
        line(
          'M26 34 L100 98 M52 18 L114 72 M14 62 L72 112 M102 34 L28 98 M76 18 L14 72 M114 62 L56 112',
          '#C26A1C',
          5,
          opacity(0.6),
        ) +
        [
          [64, 30, 20],
          [32, 64, -30],
          [64, 64, 70],
          [64, 96, 10],
          [96, 64, -50],
        ]
          .map(([x, y, r]) => ellipse(x, y, 7, 4.5, '#FFF6DC', `transform="rotate(${r} ${x} ${y})"`))
          .join('') +
        shine('M17 54 Q22 30 42 18', 7),
      radial('bread', ['#FFE3A0', '#F7B85A', '#DE8A30']),
    ),
  // The head covers the base of the ears. The muzzle repeats the head's lower curve from (100,
  // 106) to (28, 106), so a change to the chin must be made in both paths. Eyes and nostrils
  // mirror each other around x = 64, but both glints sit at the upper left of their eye.
  horse: () =>
    draw(
      path('M28 40 Q14 14 30 2 Q46 10 46 30 Z M100 40 Q114 14 98 2 Q82 10 82 30 Z', '#8A4C22') +
        path(
          'M64 14 C96 14 106 36 100 66 C98 82 104 92 100 106 Q92 126 64 126 Q36 126 28 106 C24 92 30 82 28 66 C22 36 32 14 64 14 Z',
          'url(#coat)',
        ) +
        path('M64 78 C92 78 104 92 100 106 Q92 126 64 126 Q36 126 28 106 C24 92 36 78 64 78 Z', '#FFE3C2') +
        path(
          'M58 2 Q74 -2 84 10 Q84 24 76 40 Q72 30 66 46 Q60 32 54 42 Q42 26 46 10 Q50 4 58 2 Z',
          '#5A2A12',
        ) +
        ellipse(44, 58, 9, 13, INK) +
        ellipse(84, 58, 9, 13, INK) +
        circle(41, 52, 4, '#fff') +
        circle(81, 52, 4, '#fff') +
        ellipse(48, 96, 5, 6, '#8A4C22') +
        ellipse(80, 96, 5, 6, '#8A4C22') +
        line('M52 111 Q64 119 76 111', '#8A4C22', 5),
      radial('coat', ['#E3A468', '#C27A3C', '#93501F']),
    ),
  // With `paint-order="stroke"` the star's fill covers the inner half of its outline, so about 4.5
  // of the 9 stays visible. The space before that attribute separates it from the previous one.
  // The ear loops end under the mask.
  mask: () =>
    draw(
      line('M22 44 C-4 44 -4 92 24 88 M106 44 C132 44 132 92 104 88', '#8FA6C6', 7) +
        path(
          'M18 38 Q40 36 64 24 Q88 36 110 38 Q116 38 115 46 L110 84 Q106 108 64 112 Q22 108 18 84 L13 46 Q12 38 18 38 Z',
          'url(#sky)',
        ) +
        line('M20 58 Q64 50 108 58 M23 90 Q64 98 105 90', '#fff', 5, opacity(0.65)) +
        path(starPath(64, 73, 19), '#FFE14D', outline('#fff', 9) + ' paint-order="stroke"') +
        shine('M28 46 Q44 44 54 38', 6),
      SKY,
    ),
  // The slots of the grille are 11 apart. The blue streams of air start above the case or to the
  // right of it, so they never cross the front.
  purifier: () =>
    draw(
      rect(20, 30, 70, 94, 20, '#8FA6C6') +
        rect(20, 26, 70, 92, 20, 'url(#shell)') +
        times(4, (i) => line(`M36 ${70 + i * 11} H74`, '#8FA6C6', 5)) +
        circle(55, 48, 13, '#0E938C') +
        circle(55, 47, 9, '#7CFFDC') +
        line(
          'M50 16 H88 Q104 16 104 7 M74 30 M98 40 H112 Q124 40 122 28 Q116 20 110 28 M98 58 H112',
          '#2F9BF7',
          8,
        ) +
        shine('M30 46 V92', 5, 1),
      linear('shell', ['#FFFFFF', '#EAF2FB', '#BFD0E6'], true),
    ),
  // The cork runs down to y = 28, where the glass and the collar cover its foot. The blue filling
  // keeps about 10 from the glass on either side, which reads as the thickness of the wall.
  bottledBreath: () =>
    draw(
      rect(48, 2, 32, 26, 8, 'url(#wood)') +
        path(
          'M46 24 H82 V42 C104 50 114 66 114 86 C114 112 96 124 64 124 C32 124 14 112 14 86 C14 66 24 50 46 42 Z',
          '#DDF6FF',
        ) +
        path(
          'M24 84 C24 62 40 54 64 54 C88 54 104 62 104 84 C104 106 90 115 64 115 C38 115 24 106 24 84 Z',
          'url(#sky)',
        ) +
        line('M36 78 H70 Q84 78 82 68 Q76 60 70 67 M36 92 H86 Q98 93 95 103 M46 105 H70', '#fff', 7) +
        rect(40, 24, 48, 12, 6, '#8BDCFF') +
        shine('M24 74 Q28 60 40 53', 6, 1),
      WOOD,
      SKY,
    ),
  // The coral upper reaches y = 98, below the sole's top edge at 90, so no gap can open between
  // them. The toe cap ends exactly on that edge.
  sneaker: () =>
    draw(
      path('M10 32 Q22 40 38 32 Q46 24 56 34 L82 62 Q118 66 122 86 V98 H8 Q2 64 10 32 Z', 'url(#coral)') +
        path('M6 90 H124 V98 Q124 112 110 112 H20 Q6 112 6 98 Z', '#fff') +
        path('M6 102 H124 Q122 114 110 114 H20 Q8 114 6 102 Z', '#B9CCE6') +
        path('M94 66 Q120 70 122 90 H92 Q86 76 94 66 Z', '#fff', opacity(0.85)) +
        line('M58 42 L46 52 M68 52 L56 62 M78 61 L66 72', '#fff', 7) +
        heart(28, 68, 26, '#FFE14D') +
        shine('M18 42 Q28 44 36 40', 5, 0.7),
      CORAL,
    ),
};

/** Further currencies, and two props of the pots. */
export const supplies = {
  // The pale face lies 2 lower than the darker disc behind it and is 1 smaller, so a dark crescent
  // of 3 shows at the top and the face looks sunken.
  silver: () =>
    draw(
      circle(64, 64, 62, '#5A74A0') +
        circle(64, 60, 58, 'url(#silver)') +
        circle(64, 62, 43, '#8FA6C6') +
        circle(64, 64, 42, '#D5E3F2') +
        heart(64, 72, 50, '#7F97BA') +
        heart(64, 67, 50, '#fff') +
        shine('M16 50 A50 50 0 0 1 46 16', 9),
      linear('silver', ['#FFFFFF', '#D5E3F2', '#9DB4D2']),
    ),
  // Transforms apply from right to left: the centre moves to the origin, is scaled and turned,
  // then moves back. The tip at y = 134 lies outside the picture until then; it ends near (26,
  // 109).
  screw: () =>
    draw(
      group(
        'translate(64 64) rotate(40) scale(.84) translate(-64 -64)',
        path('M48 36 H80 V104 L64 134 L48 104 Z', 'url(#steel)') +
          line('M44 58 L84 48 M44 76 L84 66 M44 94 L84 84 M50 110 L80 101', '#5A74A0', 7) +
          rect(24, 6, 80, 36, 16, '#5A74A0') +
          rect(24, 2, 80, 34, 16, 'url(#steel)') +
          line('M48 18 H80', '#5A74A0', 8) +
          shine('M36 12 H46', 5, 1),
      ),
      STEEL,
    ),
  // The loose sheet and its weave come first, so the roll covers their left part. The nested
  // ellipses then work inwards to the blue hole.
  gauze: () =>
    draw(
      path('M56 14 H84 Q122 18 122 66 V112 Q122 122 112 122 H56 Z', 'url(#cloth)') +
        times(3, (i) => line(`M${88 + i * 11} 60 V114`, '#B9CCE6', 3)) +
        times(5, (i) => line(`M84 ${66 + i * 11} H114`, '#B9CCE6', 3)) +
        ellipse(54, 66, 50, 54, '#9DB4D2') +
        ellipse(50, 64, 46, 52, '#fff') +
        ellipse(50, 64, 31, 36, 'none', outline('#C3D2EA', 5)) +
        ellipse(50, 64, 18, 21, '#1765C4') +
        ellipse(52, 66, 13, 16, '#6CC5FF'),
      linear('cloth', ['#FFFFFF', '#F4F8FF', '#D5E0F2']),
    ),
  // The glint of a bubble scales with its radius. For (36, 34) and radius 18 it lands at (30.6,
  // 27.7) with a radius of 4.32, so small bubbles keep the same look.
  soap: () =>
    draw(
      rect(8, 52, 112, 66, 26, '#DB4A92') +
        rect(8, 44, 112, 64, 26, 'url(#bar)') +
        rect(24, 57, 80, 38, 17, 'none', outline('#fff', 5) + ' opacity=".6"') +
        heart(64, 78, 28, '#fff') +
        (
          [
            [36, 34, 18],
            [64, 22, 14],
            [90, 36, 16],
            [112, 18, 9],
          ] as const
        )
          .map(
            ([x, y, r]) =>
              circle(x, y, r, '#C9EEFF', outline('#fff', 4)) +
              circle(x - r * 0.3, y - r * 0.35, r * 0.24, '#fff'),
          )
          .join(''),
      linear('bar', ['#FFD9EA', '#FF9CC8', '#F06AAE']),
    ),
};
