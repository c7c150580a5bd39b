/*
 * Defines two small skeletons and exports them twice: by name for the prefabs that play them, and
 * under the ani/ path as the bundle's default export. In the spinner, the height, squash, turn and
 * dots all end the 0.9 s loop in the pose they began with, the turn having reached a full 360
 * degrees, so the repeat shows no jump.
 */
import { fx, skeletons, spray, under } from '../../kit/figures';
import { loop, M } from '../../kit/moves';

/** This bundle's skeletons, for the overlays above all screens. */
export const figures = skeletons('resources', {
  /* The loading spinner: a capsule somersaults across three dots. */
  loading: () => ({
    bones: {
      d0: [0, -44, -34, 'bead:FFFFFF', 14],
      d1: [0, 0, -34, 'bead:FFFFFF', 14, { lag: 0.1 }],
      d2: [0, 44, -34, 'bead:FFFFFF', 14, { lag: 0.2 }],
      hop: [0, 0, 4],
      pill: ['hop', 0, 0, 'capsule+', 40],
    },
    anims: {
      animation: loop(
        0.9,
        {
          hop: {
            y: '0 0, .09 -7, out .38 52, in .68 0, .74 -7, .9 0',
            sy: '0 1, .09 .74, .18 1.16, .4 1, .64 1.14, .74 .74, .84 1.06, .9 1',
            sx: '0 1, .09 1.2, .18 .9, .4 1, .64 .92, .74 1.2, .84 .96, .9 1',
          },
          pill: { r: '.12 0, .66 360' },
        },
        M.key('d0 d1 d2', { y: '0 0, .3 12, .6 0', o: '0 .5, .3 1, .6 .5, .9 .5' }),
      ),
    },
  }),
  // The ring lasts 0.28 s and the spray 0.34 s, both from the start, so they are over before the
  // 0.36 s clip ends.
  clickEffectNode: () =>
    fx(0.36, [
      ['ring', [0, 0, 0, 'ring:FFFFFF:11', 70, { o: 0 }], (n) => M.ring(n, 0, 0.28, 0.3, 1.25)],
      spray('p', 0, 0, 0, ['plus:FFFFFF', 'plus:8FEBD6', 'bead:FFE36B'], 6, {
        d: 0.34,
        R: 50,
        w: 16,
        fall: 0,
        spin: 60,
      }),
    ]),
});

/**
 * The same skeletons with ani/ before their names, which is also what the bundle's picture recipe
 * reads.
 */
export default under('ani/', figures);
