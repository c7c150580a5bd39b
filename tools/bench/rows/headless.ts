import { UPDATE } from '@/engine';
import { playBattle } from '../../battle/play';
import { FULL, Siege } from '../battle/Siege';
import type { Row } from '../row';

const SEEDS = [1, 2, 3];
const SECONDS = 30;

/** The middle one of several battles. */
async function firstLevel(): Promise<number> {
  const speeds: number[] = [];
  for (const seed of SEEDS) {
    const { cost, problems } = await playBattle({ level: 1, seed });
    if (problems.length > 0) throw new Error(problems.join('\n'));
    speeds.push(cost.speed);
  }
  return speeds.sort((a, b) => a - b)[SEEDS.length >> 1];
}

async function fullBattle(): Promise<number> {
  const siege = await Siege.begin(FULL);
  const start = performance.now();
  for (let i = 0; i < SECONDS / UPDATE; i++) await siege.play();
  const milliseconds = performance.now() - start;
  siege.end();
  return (1000 * SECONDS) / milliseconds;
}

export default {
  title: 'battles of the bot without a screen, against real time',
  measure: async () => [
    { what: 'level 1', value: await firstLevel(), unit: 'x', least: 50 },
    { what: 'the full battle', value: await fullBattle(), unit: 'x', least: 8 },
  ],
} satisfies Row;
