/*
 * Builds the figures of the mortar game: the cast with a tool chosen by star, the mortar and merge
 * effects, the clash that opens a fight, and a looping orb. The effects are lists of bones with
 * keyframes whose times are worked out against each other and against the sounds, so moving one
 * moment means moving its partners too.
 */
import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under, type FigurePiece } from '../../kit/figures';
import { beats, M } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import { castFigures, type Rank } from '../../kit/pot/cast';

/**
 * Roles with these stars hold a dropper and the others a swab. The list has three entries, as many
 * as there are bullets in the picture list.
 */
const RANGED_STARS = [1, 4, 5];

/**
 * The growth is slight: one star gives 78 and five give 86.
 */
export const sizeOf = ({ star }: Rank): number => 76 + 2 * star;

/** The mortar swallows the three roles, rattles while it grinds, and jumps as the new role comes out. */
const mortar = (): Figure =>
  fx(1.5, [
    [
      'mortar',
      [0, 0, -75, imagePart('res/mortar', 236, 156, 118, 150)],
      (bone) => M.shake(bone, 0.45, 0.55, 6),
      { sy: `0 1, ${beats([0.2, 1.1], '-.04 1, out .04 .86, .16 1.08, .3 1')}` },
    ],
  ]);

/**
 * All turns on 0.5 s, when the ring, the flash and the sparks begin together near the glow's peak.
 * Each of them lasts 0.3 s and so ends with the effect at 0.8 s. The merge sound strikes its chord
 * at the same moment.
 */
const merge = (): Figure =>
  fx(0.8, [
    [
      'glow',
      [0, 0, 20, 'glow:A6FFE0', 280, { o: 0 }],
      { o: '0 0, .4 1, .6 1, .8 0', s: '0 .3, .55 1, .8 1.4' },
    ],
    spray('bubble', 0, 0, 0, 'bubble', 9, { d: 0.6, R: 110, w: 34, a: 30, arc: 120, fall: -30 }),
    ['ring', [0, 0, 30, 'ring:FFE36B:8', 260, { o: 0 }], (bone) => M.ring(bone, 0.5, 0.3, 0.2, 1.2)],
    ['flash', [0, 0, 30, 'flash', 260, { o: 0 }], (bone) => M.flash(bone, 0.5, 0.3)],
    spray('spark', 0, 0, 30, 'spark:FFF3A0', 8, { t: 0.5, d: 0.3, R: 150, w: 40 }),
  ]);

/** A fighter of each side rushes in from its edge, `side` being -1 or 1, and bounces off the other. */
const charger = (name: string, image: string, side: number): FigurePiece => [
  name,
  [0, side * 80, 0, imagePart(image, 170, 178)],
  {
    x: `0 ${side * 460}, in .2 0, out .3 ${side * 60}, .5 ${side * 70}`,
    r: `.2 ${side * 16}, .3 ${side * -8}`,
  },
  (bone) => M.fade(bone, 0.5, 0.1),
];

/** The game plays this at half speed. */
const fightStart = (): Figure =>
  fx(0.6, [
    [
      'rays',
      [0, 0, 0, 'rays:FFE36B:12', 640, { o: 0 }],
      { o: '.18 0, .24 1, .5 1, .6 0', r: '0 0, lin .6 40' },
    ],
    charger('friend', 'res/champion', -1),
    charger('enemy', 'res/challenger', 1),
    ['flash', [0, 0, 0, 'flash', 340, { o: 0 }], (bone) => M.flash(bone, 0.19, 0.14)],
    [
      'swords',
      [0, 0, 10, imagePart('res/swords', 150, 150)],
      (bone) => [M.pop(bone, 0.2, 0.16), M.fade(bone, 0.5, 0.1)],
    ],
    spray('spark', 0, 0, 0, 'spark:FFF3A0', 8, { t: 0.2, d: 0.3, R: 240, w: 52 }),
  ]);

/**
 * The core's spin takes the same 0.4 s as the loop, so the turn closes without a jump.
 */
const orb = (): Figure =>
  fxLoop(0.4, [
    ['glow', [0, 0, 0, 'glow:FFC31F', 130]],
    ['core', [0, 0, 0, 'flash', 70], (bone) => M.spin(bone, 0.4)],
  ]);

/**
 * In fightStart the chargers touch at 0.2 s, along with the swords' pop and the sparks. At half
 * speed that is 0.4 s, where the fight sound has its thump; a new contact time needs both changed.
 */
export const figures = skeletons('MiNiGame32', {
  ...castFigures({ sizeOf, toolOf: ({ star }) => (RANGED_STARS.includes(star) ? 'dropper' : 'swab') }),
  mortar,
  merge,
  fightStart,
  orb,
});

export default under('ani/', figures);
