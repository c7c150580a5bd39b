import type { Burst } from '@/engine';

const bit = (name: string) => `game/ani/part/${name}`;

/** Particle bursts, for `has(Particles, { burst: bursts.card })`. */
export const bursts = {
  /** Plays around a card when it is taken. */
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
  /** Threads that fly off the giant plaster as it is pulled. */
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
