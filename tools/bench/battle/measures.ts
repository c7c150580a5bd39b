/* The updates of real battles, measured in Node. */
import { UPDATE } from '@/engine';
import { DragonNewFenDun } from '@/battle/chains/DragonNewFenDun';
import type { Figure } from '../row';
import { timingAwaited } from '../timing';
import { change } from './change';
import type { Siege } from './Siege';

const COUNTED = 300;

/** What goes on in it, on average: a measure of an empty field would say nothing. */
export async function loadOf(siege: Siege, before?: () => void) {
  const load = { hits: 0, bullets: 0, numbers: 0 };
  const { beHitBy } = DragonNewFenDun.prototype;
  const undo = change(DragonNewFenDun.prototype, {
    beHitBy(this: DragonNewFenDun, ...args) {
      load.hits += 1 / (COUNTED * UPDATE);
      beHitBy.apply(this, args);
    },
  });
  for (let i = 0; i < COUNTED; i++) {
    before?.();
    await siege.play();
    load.bullets += siege.bullets / COUNTED;
    load.numbers += siege.numbers / COUNTED;
  }
  undo();
  return load;
}

export async function updateOf(siege: Siege, before?: () => void): Promise<Figure[]> {
  const { median, p99 } = await timingAwaited(() => siege.update(), {
    before() {
      siege.steer();
      before?.();
    },
  });
  return [
    { what: 'an update', value: median, unit: 'ms', most: 2 },
    { what: 'at the 99th percentile', value: p99, unit: 'ms', most: 5 },
  ];
}
