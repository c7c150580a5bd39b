/* Food and drink, 128 x 128. */
import {
  circle,
  ellipse,
  group,
  heart,
  line,
  linear,
  opacity,
  path,
  radial,
  rect,
  times,
} from '../side/shapes';
import { draw, MINT, shine } from './canvas';
import { CORAL, LEAF, SKY } from './gradients';

/**
 * The first argument is the id that fills refer to as url(#crust). A picture using that fill also
 * has to pass CRUST to `draw`, as honey, burger and cake do.
 */
const CRUST = linear('crust', ['#FFD58A', '#F0A044', '#C26A1C']);
/**
 * Serves for more than cheese: the honey's drip, the fries and the noodles are filled with it too.
 */
const CHEESE = linear('cheese', ['#FFF3A0', '#FFD23C', '#FFB01F']);

/**
 * The outline starts at the origin, so (x, y) is where the leaf is attached, and turning or
 * scaling leaves that point in place. The fill needs LEAF among the gradients of the calling
 * picture.
 */
const leaf = (x: number, y: number, degrees: number, size = 1) =>
  group(
    `translate(${x} ${y}) rotate(${degrees}) scale(${size})`,
    path('M0 0 C6 -24 30 -28 46 -18 C38 2 18 10 0 0 Z', 'url(#leaf)') +
      line('M6 -3 Q22 -8 36 -15', '#fff', 4, opacity(0.6)),
  );

/**
 * Each entry joins its shapes into one string, back to front, and hands it to `draw` with the
 * gradients its fills name. Adding a shape with a url(#...) fill means adding its gradient to the
 * same call; the pan has flat colours and passes none.
 */
export const food = {
  // The stem follows the leaf, so it covers the point where the leaf is attached.
  orange: () =>
    draw(
      circle(64, 74, 50, 'url(#o)') +
        leaf(64, 30, -4) +
        line('M64 34 Q60 24 62 14', '#9A5A1C', 8) +
        shine('M26 68 Q30 46 50 38', 9) +
        circle(92, 92, 4, '#E8680C') +
        circle(76, 106, 4, '#E8680C') +
        circle(98, 72, 4, '#E8680C'),
      radial('o', ['#FFD25C', '#FF9A1E', '#EE6A0B']),
      LEAF,
    ),
  /** A pot of royal jelly. */
  honey: () =>
    draw(
      path('M20 48 H108 C122 74 118 106 100 122 H28 C10 106 6 74 20 48 Z', 'url(#crust)') +
        path(
          'M22 38 H106 C114 52 112 64 106 66 C98 68 98 58 90 58 C82 58 84 82 74 82 C64 82 68 60 58 60 C50 60 50 72 40 72 C30 72 34 58 26 58 C16 58 16 46 22 38 Z',
          'url(#cheese)',
        ) +
        rect(16, 20, 96, 26, 12, 'url(#coral)') +
        heart(64, 100, 30, '#fff') +
        shine('M28 30 H58', 6) +
        shine('M24 78 Q22 96 32 108', 6, 0.6),
      CRUST,
      CHEESE,
      CORAL,
    ),
  // The straw comes first, so the lid hides its lower end at y 34. The slice has six ribs 60
  // degrees apart, from 0 to 300; each is 16 long from the centre (64, 90) and so stays within the
  // orange disc of radius 19.
  juice: () =>
    draw(
      line('M70 34 L77 9 L98 6', '#F7475F', 9) +
        path('M26 48 L38 28 H90 L102 48 Z', '#D6FFA8') +
        rect(26, 44, 76, 80, 10, 'url(#leaf)') +
        rect(26, 44, 76, 12, 4, '#fff', opacity(0.45)) +
        circle(64, 90, 25, '#fff') +
        circle(64, 90, 19, '#FF9A1E') +
        times(6, (i) => group(`rotate(${i * 60} 64 90)`, line('M64 90 V74', '#FFE9B0', 3.5))) +
        shine('M36 66 V108', 6, 0.6),
      LEAF,
    ),
  // Each row holds x, the top y and a tilt. Sticks turn around (x, 80), a point hidden by the
  // carton, so the tops fan out while the feet stay together. The darker strip ends at x + 13,
  // exactly the right edge of the stick. The carton has to come after the sticks to hide their
  // lower ends, which lie between y 84 and 102 before the tilt.
  fries: () =>
    draw(
      (
        [
          [28, 22, -10],
          [44, 8, -5],
          [60, 14, 2],
          [76, 4, 5],
          [90, 20, 11],
        ] as const
      )
        .map(([x, y, degrees]) =>
          group(
            `rotate(${degrees} ${x} 80)`,
            rect(x - 3, y, 16, 80, 4, 'url(#cheese)') + rect(x + 8, y + 2, 5, 76, 2, '#F09A10', opacity(0.7)),
          ),
        )
        .join('') +
        path('M18 54 Q64 82 110 54 L100 116 Q99 124 90 124 H38 Q29 124 28 116 Z', 'url(#coral)') +
        heart(64, 98, 32, '#fff') +
        shine('M29 70 L35 108', 6, 0.7),
      CHEESE,
      CORAL,
    ),
  // Stacked from the bottom bun upwards, so each layer covers the upper edge of the one below.
  // Seeds are x, y and an angle, and each turns around its own centre, so changing an angle
  // doesn't shift the seed.
  burger: () =>
    draw(
      rect(12, 92, 104, 30, 15, 'url(#crust)') +
        rect(8, 76, 112, 24, 12, '#8A3F1C') +
        path('M10 66 H118 L92 92 L70 70 Z', '#FFC31F') +
        path(
          'M6 62 Q10 54 64 54 Q118 54 122 62 Q124 74 112 74 Q102 74 98 68 Q92 78 80 76 Q70 76 66 68 Q58 78 46 76 Q36 76 32 68 Q24 76 14 74 Q4 72 6 62 Z',
          'url(#leaf)',
        ) +
        path('M10 58 C10 26 34 8 64 8 C94 8 118 26 118 58 Q118 62 112 62 H16 Q10 62 10 58 Z', 'url(#crust)') +
        [
          [52, 24, -20],
          [76, 22, 15],
          [64, 40, 0],
          [92, 38, 30],
        ]
          .map(([x, y, r]) => ellipse(x, y, 6, 4, '#FFF6DC', `transform="rotate(${r} ${x} ${y})"`))
          .join('') +
        shine('M22 46 Q26 30 40 22', 7),
      CRUST,
      LEAF,
    ),
  // The crust is two strokes along the same curve. The lighter one is 4 narrower and 3 higher,
  // which leaves about 5 units of dark edge below it. The salami slices work alike: the inner disc
  // is 2 smaller in radius and 1.5 higher, leaving 3.5 of dark at the bottom and 0.5 at the top.
  pizza: () =>
    draw(
      path('M12 34 Q64 8 116 34 L72 118 Q64 128 56 118 Z', 'url(#cheese)') +
        line('M14 32 Q64 6 114 32', '#C26A1C', 24) +
        line('M14 29 Q64 3 114 29', '#F2A84C', 20) +
        [
          [44, 56, 13],
          [84, 58, 13],
          [62, 88, 11],
        ]
          .map(
            ([x, y, r]) =>
              circle(x, y, r, '#D92B4A') +
              circle(x, y - 1.5, r - 2, '#FF5A6A') +
              circle(x - 4, y - 5, 2.5, '#fff', opacity(0.7)),
          )
          .join('') +
        line('M62 46 L68 50 M46 76 L50 82 M76 76 L72 82', '#2FA63A', 6) +
        shine('M22 25 Q40 15 62 14', 6),
      CHEESE,
    ),
  // The bowl is painted after the noodles, the egg and the foot. It starts at y 62 and so hides
  // the noodles' lower edge at y 66 and the egg's at y 65; of the foot, only the part below the
  // bowl's bottom at y 116 stays visible.
  noodles: () =>
    draw(
      line('M76 60 L98 7 M88 62 L115 13', '#B9713A', 7) +
        path('M14 66 C8 40 30 34 38 42 C44 26 72 26 76 40 C92 32 120 40 114 66 Z', 'url(#cheese)') +
        line(
          'M26 62 C24 46 40 46 42 62 M46 62 C44 40 66 40 66 62 M94 62 C94 48 104 48 106 60',
          '#F09A10',
          5,
        ) +
        ellipse(82, 52, 18, 13, '#fff') +
        circle(82, 52, 7.5, '#FF9A1E') +
        rect(42, 108, 44, 16, 6, '#1765C4') +
        path('M4 62 H124 C124 96 98 116 64 116 C30 116 4 96 4 62 Z', 'url(#sky)') +
        rect(4, 60, 120, 10, 5, '#C4F0FF') +
        heart(64, 92, 26, '#fff') +
        shine('M18 80 Q24 94 38 102', 6),
      CHEESE,
      SKY,
    ),
  // One piece is drawn around its own origin and placed twice, so an edit changes both. The
  // offsets leave a narrow gap: the upper rice ends at y 8 + 56 = 64 and the lower salmon starts
  // at y 64 + 2 = 66. The two gradients are given once for both pieces.
  sushi: () =>
    draw(
      (
        [
          [18, 8],
          [4, 64],
        ] as const
      )
        .map(([x, y]) =>
          group(
            `translate(${x} ${y})`,
            rect(6, 22, 94, 34, 15, 'url(#rice)') +
              path(
                'M2 30 C2 10 18 2 34 2 H74 C92 2 106 10 106 30 Q104 38 92 34 Q54 24 14 36 Q4 38 2 30 Z',
                'url(#salmon)',
              ) +
              line('M34 9 Q30 18 33 26 M56 7 Q52 16 55 24 M78 9 Q74 17 77 25', '#FFE0CC', 6),
          ),
        )
        .join(''),
      linear('rice', ['#FFFFFF', '#FFF9EE', '#D9CBE0']),
      linear('salmon', ['#FFA07A', '#FF6A4A', '#E23A3A']),
    ),
  // The dark copy of the box lies 8 lower than the coral one and shows as its thickness at the
  // bottom. The food isn't clipped, so it has to fit its compartment: the lowest green circle ends
  // at y 56, and its compartment at y 58.
  bento: () =>
    draw(
      rect(4, 20, 120, 100, 22, '#8E1238') +
        rect(4, 12, 120, 100, 22, 'url(#coral)') +
        rect(14, 22, 52, 80, 12, '#FFFDF7') +
        rect(72, 22, 42, 36, 10, '#7A0F3E') +
        rect(72, 64, 42, 38, 10, '#7A0F3E') +
        circle(40, 60, 13, '#D92B4A') +
        circle(36, 56, 4, '#fff', opacity(0.7)) +
        circle(84, 38, 10, '#5CCF4A') +
        circle(98, 36, 11, '#46C443') +
        circle(92, 46, 10, '#2FA63A') +
        path('M76 92 Q76 70 98 70 Q112 72 110 84 Q98 82 94 94 Q86 100 76 92 Z', '#FF9A5A') +
        line('M84 88 Q86 78 98 76', '#fff', 4, opacity(0.8)),
      CORAL,
    ),
  // The pot hides the inner half of each handle, as it begins at x 12 and ends at x 116. The
  // lighter soup is smaller but sits lower, so both soup ellipses end at y 63 and the dark one
  // shows as a shadow under the far rim.
  soup: () =>
    draw(
      rect(0, 62, 24, 18, 9, '#0E938C') +
        rect(104, 62, 24, 18, 9, '#0E938C') +
        path('M12 48 H116 V92 Q116 122 86 122 H42 Q12 122 12 92 Z', 'url(#mint)') +
        ellipse(64, 46, 54, 22, '#DDFBF1') +
        ellipse(64, 47, 45, 16, '#F58A0B') +
        ellipse(64, 50, 42, 13, '#FFB83A') +
        circle(44, 48, 8, '#F7475F') +
        circle(82, 46, 9, '#FFF3DA') +
        ellipse(64, 56, 9, 5, '#46C443') +
        heart(64, 94, 28, '#fff') +
        shine('M24 74 V92 Q25 104 34 110', 6) +
        line('M46 20 Q41 14 46 7 M66 18 Q61 12 66 5 M86 20 Q81 14 86 7', '#fff', 7),
      MINT,
    ),
  /** Fried eggs. */
  pan: () =>
    draw(
      line('M84 84 L116 116', '#8A3F0C', 22) +
        line('M82 82 L114 114', '#F2A84C', 15) +
        circle(54, 56, 50, '#2B3A78') +
        circle(54, 52, 50, '#6A7FC2') +
        circle(54, 53, 41, '#34468C') +
        path('M28 36 C40 20 60 30 70 28 C88 26 92 48 82 58 C78 78 56 84 46 74 C30 78 16 60 28 36 Z', '#fff') +
        circle(46, 48, 11, '#F58A0B') +
        circle(46, 47, 10, '#FFC31F') +
        circle(66, 58, 11, '#F58A0B') +
        circle(66, 57, 10, '#FFC31F') +
        circle(42, 43, 3, '#fff') +
        circle(62, 53, 3, '#fff'),
    ),
  // The cream band has square corners because it has to meet the straight sides of the cake at x 8
  // and x 120. The icing comes after the body to cover its slanted top edge.
  cake: () =>
    draw(
      path('M8 60 L104 34 Q120 32 120 48 V108 Q120 118 110 118 H18 Q8 118 8 108 Z', 'url(#crust)') +
        rect(8, 82, 112, 12, 0, '#fff') +
        path(
          'M8 62 L100 30 Q120 26 120 46 V66 Q112 74 104 66 Q94 80 84 68 Q74 80 62 70 Q50 80 40 70 Q28 82 18 70 Q8 74 8 62 Z',
          'url(#icing)',
        ) +
        path('M50 38 C40 14 56 10 66 12 C78 10 92 18 78 38 Q64 52 50 38 Z', 'url(#coral)') +
        path('M48 12 Q58 18 66 6 Q72 18 84 12 Q78 24 66 20 Q54 24 48 12 Z', '#46C443') +
        shine('M56 26 Q56 34 60 38', 5) +
        shine('M18 60 L40 52', 6),
      CRUST,
      CORAL,
      linear('icing', ['#FFF3F8', '#FFC2DC', '#FF8DBE']),
    ),
  // The handle comes before the cup, which hides both its ends at x 98 and x 92. The saucer starts
  // at y 112, where the cup ends; move them together.
  tea: () =>
    draw(
      line('M46 30 Q38 20 46 6 M66 30 Q58 20 66 6', '#fff', 8) +
        line('M98 58 Q124 56 122 74 Q120 92 92 92', '#0E938C', 13) +
        path('M10 44 H104 V78 Q104 112 72 112 H42 Q10 112 10 78 Z', 'url(#mint)') +
        ellipse(57, 44, 47, 15, '#DDFBF1') +
        ellipse(57, 45, 38, 9, '#B9713A') +
        heart(57, 84, 32, '#fff') +
        rect(6, 112, 104, 12, 6, '#0A7F80') +
        shine('M20 66 V80 Q21 92 30 100', 6),
      MINT,
    ),
};
