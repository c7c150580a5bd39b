/* Light effects around perk and weapon cards. */
import { fxLoop, type Figures } from '../../kit/figures';
import { each, loop, M, swing, type Bones } from '../../kit/moves';

/* Positions of the glints along a card's edges. */
const GLINTS = [
  [-116, 150],
  [116, 60],
  [-116, -90],
  [116, -170],
  [-40, 228],
  [50, -228],
] as const;

export const cards = {
  /*
   * For cards of 232 x 456: `animation` is for quality 4, `animation2` for quality 3. `cardRays` goes behind
   * a quality 4 card.
   */
  cardSpine: () => ({
    bones: {
      f4: [0, 0, 0, 'frame:FFC31F', 0, { o: 0 }],
      f3: [0, 0, 0, 'frame:B073FF', 0, { o: 0 }],
      ...each('s', GLINTS.length, (n, i): Bones => ({
        [n]: [0, GLINTS[i][0], GLINTS[i][1], 'spark:FFF3A0', 40, { o: 0, lag: i * 0.27 }],
      })),
    },
    anims: {
      animation: loop(
        1.6,
        { f4: { o: swing(1.6, 1, 0.55, 2) } },
        each('s', 6, (n) => ({ [n]: { o: '0 0, .2 1, .5 0', s: '0 .2, .25 1.2, .5 .2', r: '0 0, .5 60' } })),
      ),
      animation2: loop(2, { f3: { o: swing(2, 0.9, 0.5) } }),
    },
  }),
  /* A slanted gleam that crosses a card of quality 3. It is longer than the card, which must clip it. */
  cardSheen: () => ({
    bones: { sheen: [0, -260, 0, 'sheen', 130, { r: -16, sy: 1.15, o: 0 }] },
    anims: {
      animation: loop(2, { sheen: { x: '.2 0, 1 520', o: '.2 0, hold .21 .75, hold 1 0' } }),
    },
  }),
  cardRays: () =>
    fxLoop(3, [['rays', [0, 0, 0, 'rays:FFC31F:12', 760, { o: 0.9 }], (n) => M.spin(n, 3, 1 / 6)]]),
} satisfies Figures;
