/*
 * Plays battles without a browser and reports how many times faster than real time they run,
 * scaled by the reference work so that machines can be compared.
 */
import { UPDATE } from '@/engine';
import { playBattle } from '../../battle/play';
import { FULL, StressBattle } from '../battle/StressBattle';
import type { Row } from '../row';
import { median, referenceTime, timingAsync } from '../timing';

const SEEDS = [1, 2, 3];

/** The median speed over several seeds. */
async function firstLevel(): Promise<number> {
  const speeds: number[] = [];
  for (const seed of SEEDS) {
    const { cost, problems } = await playBattle({ level: 1, seed });
    if (problems.length > 0) throw new Error(problems.join('\n'));
    // Multiplying by the reference time evens out the machine: a speed of 100 where the reference
    // work takes 2 ms counts as 200.
    speeds.push(cost.speed * referenceTime());
  }
  return median(speeds);
}

async function fullBattle(): Promise<number> {
  const battle = await StressBattle.begin(FULL);
  const { mean } = await timingAsync(() => battle.play());
  battle.end();
  // Each `play` counts as `UPDATE` seconds of game time, here in milliseconds, and is divided by
  // its mean cost.
  return (1000 * UPDATE) / mean;
}

export default {
  title: 'headless bot battles, as a multiple of real time where the reference work takes 1 ms',
  measure: async () => [
    { what: 'level 1', value: await firstLevel(), unit: 'x', least: 50 },
    { what: 'the full battle', value: await fullBattle(), unit: 'x', least: 8 },
  ],
} satisfies Row;
