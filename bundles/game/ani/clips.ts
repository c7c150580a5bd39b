import { ClipData, type Burst, type Figure } from '@/engine';
import { ultimates } from './ultimates';

/** Calls `CallBack(index)` on its node whenever the figure, which plays beside it, has an event of that number. */
function calls(title: string, { anims }: Figure): ClipData {
  const { len, events = [] } = anims.animation;
  return new ClipData(title, { len, keys: {}, events: events.map(([t, index]) => [t, 'CallBack', +index]) });
}

/** Movements of nodes in a battle; those of screens and cards stand in the kit. */
export const clips = {
  bandage: calls('bandage', ultimates.bullet_maxbandage()),
  spurs: calls('spurs', ultimates.bullet_maxguci()),
  /** One spur of the thirty, on a node that wears `bullet_maxguci.piece` at rest. */
  spur: new ClipData('spur', {
    len: 0.65,
    keys: {
      '': {
        sy: '0 0, out .1 1.3, .18 .94, .26 1, .5 1, in .64 0',
        o: '0 0, lin .01 1, .19 1, .27 .26, .64 0',
      },
    },
  }),
};

const bit = (name: string) => `game/ani/part/${name}`;

/** Bits that fly, for `has(Particles, { burst: bursts.card })`. */
export const bursts = {
  /** Around a card that was taken. */
  card: {
    pictures: [bit('spark:FFFFFF'), bit('plus:FFFFFF')],
    colors: [0xffe36b, 0xffffff, 0x8febd6],
    count: 22,
    life: [0.35, 0.7],
    speed: [240, 620],
    gravity: 500,
    radius: 60,
    width: [34, 8],
    spin: [-240, 240],
  },
  /** Threads of the plaster that is torn off. */
  bandage: {
    pictures: [bit('plus:FFFFFF'), bit('bit:FFC928')],
    colors: [0x8bdcff, 0xff9db3, 0xffffff],
    count: 24,
    life: [0.4, 0.8],
    speed: [200, 640],
    gravity: 700,
    width: [30, 10],
    spin: [-360, 360],
  },
} satisfies Record<string, Burst>;
