import { UPDATE } from '@/engine';
import { playBattle } from '../../battle/play';
import { FULL, StressBattle } from '../battle/StressBattle';
import type { Row } from '../row';
import { median } from '../timing';

const SEEDS = [1, 2, 3];
const SECONDS = 30;

/** The median speed over several seeds, as a multiple of real time. */
async function firstLevel(): Promise<number> {
  const speeds: number[] = [];
  for (const seed of SEEDS) {
    const { cost, problems } = await playBattle({ level: 1, seed });
    if (problems.length > 0) throw new Error(problems.join('\n'));
    speeds.push(cost.speed);
  }
  return median(speeds);
}

async function fullBattle(): Promise<number> {
  const battle = await StressBattle.begin(FULL);
  const start = performance.now();
  for (let i = 0; i < SECONDS / UPDATE; i++) await battle.play();
  const milliseconds = performance.now() - start;
  battle.end();
  return (1000 * SECONDS) / milliseconds;
}

export default {
  title: 'headless bot battles, as a multiple of real time',
  measure: async () => [
    { what: 'level 1', value: await firstLevel(), unit: 'x', least: 50 },
    { what: 'the full battle', value: await fullBattle(), unit: 'x', least: 8 },
  ],
} satisfies Row;
