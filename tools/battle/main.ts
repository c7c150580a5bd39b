/*
 * Battles without a screen: `npm run battle -- --level 1 --seed 7 [--difficulty 0] [--runs 20] [--weapons 1,13]
 * [--perks none|all|12,40] [--random] [--jobs 8] [--json]`. A new player's save, and a bot that aims and picks
 * perks. The same seed brings the same battle.
 */
import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { parseArgs } from 'node:util';
import { playBattle, type Outcome } from './play';

const { values } = parseArgs({
  options: {
    level: { type: 'string', default: '1' },
    seed: { type: 'string', default: '1' },
    difficulty: { type: 'string', default: '0' },
    runs: { type: 'string', default: '1' },
    weapons: { type: 'string' },
    perks: { type: 'string', default: 'all' },
    random: { type: 'boolean', default: false },
    jobs: { type: 'string', default: '1' },
    json: { type: 'boolean', default: false },
  },
});
const numbers = (list: string) => list.split(',').map(Number);
const perksIn = (list: string) => (list === 'none' ? [] : list === 'all' ? undefined : numbers(list));

function tell(outcome: Outcome): void {
  if (values.json) {
    console.log(JSON.stringify(outcome));
    return;
  }
  const { seed, level, result, seconds, progress, closest, errors, cost } = outcome;
  const parts = [
    `level ${level} seed ${seed}`.padEnd(18),
    result.padEnd(5),
    `${seconds} s`.padEnd(9),
    `progress ${progress} %`.padEnd(15),
    `head came ${closest} %`.padEnd(17),
    `${cost.speed} times real time`,
  ];
  console.log(parts.join(' ') + (errors > 0 ? `, ${errors} ERRORS` : ''));
}

async function playAll(seeds: readonly number[]): Promise<void> {
  for (const seed of seeds) {
    const outcome = await playBattle({
      level: Number(values.level),
      difficulty: Number(values.difficulty),
      seed,
      weapons: values.weapons ? numbers(values.weapons) : undefined,
      perks: perksIn(values.perks),
      random: values.random,
    });
    tell(outcome);
    if (outcome.errors > 0) process.exitCode = 1;
  }
}

/** Lets as many processes play as are wished for, and tells of their battles in the order of the seeds. */
async function share(seeds: readonly number[], jobs: number): Promise<void> {
  const outcomes = new Map<number, Outcome>();
  let told = 0;
  const play = async (): Promise<void> => {
    const seed = left.shift();
    if (seed === undefined) return;
    const own = process.argv.slice(2);
    const args = [...process.execArgv, process.argv[1], ...own, '--seed', `${seed}`, '--runs', '1'];
    const child = spawn(process.execPath, [...args, '--jobs', '1', '--json'], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    for await (const line of createInterface({ input: child.stdout })) {
      const outcome = JSON.parse(line) as Outcome;
      outcomes.set(outcome.seed, outcome);
      if (outcome.errors > 0) process.exitCode = 1;
    }
    for (; outcomes.has(seeds[told]); told++) tell(outcomes.get(seeds[told])!);
    await play();
  };
  const left = [...seeds];
  await Promise.all(Array.from({ length: jobs }, play));
}

const seeds = Array.from({ length: Number(values.runs) }, (_, i) => Number(values.seed) + i);
const jobs = Math.min(seeds.length, Number(values.jobs));
await (jobs > 1 ? share(seeds, jobs) : playAll(seeds));
