/* Measures the updates of real battles in Node. */
import { UPDATE } from '@/engine';
import { DragonNewFenDun } from '@/battle/chains/DragonNewFenDun';
import type { Figure } from '../row';
import { timingAsync } from '../timing';
import { override } from './override';
import type { StressBattle } from './StressBattle';

const SAMPLED_UPDATES = 300;

/** Mean hits per second, bullets and damage numbers: proof that the measured battle was under load. */
export async function measureLoad(battle: StressBattle, before?: () => void) {
  const load = { hits: 0, bullets: 0, numbers: 0 };
  const { beHitBy } = DragonNewFenDun.prototype;
  // Patching the prototype reaches every piece that inherits the method, and the original, taken
  // beforehand, still does the work.
  const undo = override(DragonNewFenDun.prototype, {
    beHitBy(this: DragonNewFenDun, ...args) {
      // The sample lasts 300 times `UPDATE` seconds. If that were 5 seconds, each hit would add
      // 0.2, and the sum would be hits per second.
      load.hits += 1 / (SAMPLED_UPDATES * UPDATE);
      beHitBy.apply(this, args);
    },
  });
  for (let i = 0; i < SAMPLED_UPDATES; i++) {
    before?.();
    await battle.play();
    // Each update adds a 300th of its count, so the sum ends as the mean.
    load.bullets += battle.bullets / SAMPLED_UPDATES;
    load.numbers += battle.numbers / SAMPLED_UPDATES;
  }
  // Without this, later measurements would also run through the counter.
  undo();
  return load;
}

export async function measureUpdate(battle: StressBattle, before?: () => void): Promise<Figure[]> {
  const { median, p99 } = await timingAsync(() => battle.update(), {
    before() {
      battle.steer();
      before?.();
    },
  });
  return [
    { what: 'an update', value: median, unit: 'ref', most: 2 },
    { what: 'at the 99th percentile', value: p99, unit: 'ref', most: 5 },
  ];
}
