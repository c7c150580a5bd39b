/* The skills. Most are the main battle's ultimates; a storm's events are its hits. */
import type { Figure } from '@/engine';
import { beams } from '../../game/ani/beams';
import { storms } from '../../game/ani/storms';
import { ultimates } from '../../game/ani/ultimates';
import { fx, fxLoop, spray, type Figures } from '../../kit/figures';
import { M, swing } from '../../kit/moves';

/**
 * Takes the figure's first animation and returns a copy with only that one, its events replaced by
 * one `hit` per given time. Any further animations are dropped, and the figure passed in stays as
 * it was. The animation keeps its name, so whoever plays the storm must still use the original
 * one. A figure without animations makes the destructuring throw.
 */
function hittingAt(figure: Figure, ...times: number[]): Figure {
  const [[name, motion]] = Object.entries(figure.anims);
  return { ...figure, anims: { [name]: { ...motion, events: times.map((time) => M.say(time, 'hit')) } } };
}

/**
 * The moment, in seconds, when the strike of `cloud` lands. The ring, the smoke, the flash and the
 * `hit` event read it, but the tracks written as text repeat it: the beam is fully visible at .65
 * and the satellite recoils from .65 on. Change those numbers along with this one.
 */
const STRIKE = 0.65;

/** A satellite drops one mushroom cloud. */
const cloud = (): Figure =>
  fx(
    1.8,
    [
      ['zone', [0, 0, 0, 'zone:FFC31F', 1000, { o: 0 }], (bone) => M.ring(bone, STRIKE, 0.5, 0.2, 1.4)],
      [
        'aim',
        [0, 0, 0, 'aim', 300, { o: 0 }],
        { s: '.1 2.2, in .5 .9, .6 1', r: '0 0, .7 90', o: '.1 0, .3 1, .62 1, .7 0' },
      ],
      [
        'beam',
        [0, 0, 260, 'beam:FFC31F:FFE878:110', 0, { r: -90, sx: 2.6, o: 0 }],
        { o: '.62 0, .65 1, .78 1, .9 0' },
      ],
      spray('smoke', 0, 0, 0, ['puff:FFD65C:.7', 'puff:F58A0B:.7'], 8, {
        t: STRIKE,
        d: 1,
        R: 190,
        w: 210,
        up: 50,
        fall: -90,
        spin: 30,
        flat: 0.5,
      }),
      [
        'satellite',
        [0, 0, 280, 'i/satellite+', 170],
        { y: '0 300, out .4 0, .65 0, out .75 30, 1.3 0, in 1.8 300', o: '0 0, .15 1, 1.6 1, 1.8 0' },
      ],
      ['star', [0, 0, 0, 'star', 380, { o: 0 }], (bone) => M.flash(bone, STRIKE, 0.2)],
    ],
    { events: [M.say(STRIKE, 'hit')] },
  );

/**
 * The lasers and `hairStorm` are taken over unchanged, with whatever events they already have.
 * Only the two storms wrapped in `hittingAt` get their hits here.
 */
export const skills = {
  laser: beams['bullet_jiguang.jiguang'],
  strongLaser: beams['bullet_jiguang.jiguang1'],
  // Four hits, 0.2 seconds apart. The times count from the start of the animation, so they must be
  // moved if the storm's own timing changes.
  tadpoleStorm: () => hittingAt(storms.bullet_maxkedou(), 2.5, 2.7, 2.9, 3.1),
  hairStorm: ultimates.bullet_maxliangmao,
  tabletStorm: () => hittingAt(storms.bullet_maxyaopian(), 1.5, 1.7, 1.9),
  cloud,
  // The tail hangs on `body` although it is listed before it. It swings against the body, starting
  // at -24 while the body starts at 7, and both swings last as long as the loop, so the repeat has
  // no jump.
  tadpole: () =>
    fxLoop(0.3, [
      ['tail', ['body', -20, 0, 'tadtail+', 70], { r: swing(0.3, -24, 24) }],
      ['body', [0, 0, 0, 'tadpole+', 66], { r: swing(0.3, 7, -7) }],
    ]),
  // The flame is not attached to the tablet, so it keeps pointing the same way while the tablet
  // spins.
  tablet: () =>
    fxLoop(0.4, [
      ['flame', [0, -10, 0, 'flame', 84, { r: 90 }], { sy: swing(0.4, 1, 1.35, 2) }],
      ['tablet', [0, 0, 0, 'tablet+', 84], (bone) => M.spin(bone, 0.4)],
    ]),
  // The trail only stretches and the blade only shifts by 2 either way, both in step with the 0.3
  // second loop. The flight itself has to come from the node that carries the skeleton.
  scalpel: () =>
    fxLoop(0.3, [
      ['trail', [0, -170, 0, 'trail:8BDCFF', 200], { sx: swing(0.3, 0.9, 1.1) }],
      ['blade', [0, -220, 0, 'scalpel+', 48, { r: -90 }], { y: swing(0.3, -2, 2) }],
    ]),
} satisfies Figures;
