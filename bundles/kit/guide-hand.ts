import type { Figure } from '@/engine';
import { fxLoop } from './figures';
import { M } from './moves';

/** The tutorial hand. Its origin is the fingertip, and it presses at 0.45 s. */
export const guideHand = (): Figure =>
  fxLoop(1.2, [
    ['ring', [0, 0, 0, 'ring:FFE36B:10', 90, { o: 0 }], (n) => M.ring(n, 0.45, 0.55, 0.3, 1.4)],
    [
      'hand',
      [0, 0, 0, 'hand+', 100],
      {
        x: '0 16, .3 22, in .45 0, .6 2, 1.2 16',
        y: '0 -16, .3 -24, in .45 0, .6 -2, 1.2 -16',
        r: '0 0, .3 5, in .45 -4, .7 0',
        s: '0 1, .3 1.06, in .45 .92, .65 1.02, .8 1',
      },
    ],
  ]);
