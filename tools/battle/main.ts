/* Battles without a screen; README.md has the options. */
import { fork } from 'node:child_process';
import { parseArgs } from 'node:util';
import type { BattleOptions } from './Fight';
import { playBattle, type Outcome } from './play';
import { randomBattle } from './randomBattle';
import { lineOf, summaryOf } from './tell';

const { values } = parseArgs({
  options: {
    level: { type: 'string' },
    seed: { type: 'string', default: '1' },
    difficulty: { type: 'string' },
    coins: { type: 'boolean' },
    runs: { type: 'string', default: '1' },
    weapons: { type: 'string' },
    'weapon-level': { type: 'string' },
    power: { type: 'string' },
    perks: { type: 'string' },
    picks: { type: 'string' },
    hand: { type: 'string' },
    random: { type: 'boolean', default: false },
    jobs: { type: 'string', default: '1' },
    json: { type: 'boolean', default: false },
  },
});

function refuse(why: string): never {
  console.error(`${why} tools/battle/README.md has the options.`);
  process.exit(2);
}

const number = (text: string) =>
  /^\d*\.?\d+$/.test(text) ? Number(text) : refuse(`"${text}" is no number.`);
const numbers = (list: string) => list.split(',').map(number);
const given = <T>(text: string | undefined, read: (text: string) => T) =>
  text === undefined ? undefined : read(text);

const wished: Partial<BattleOptions> = {
  level: given(values.level, number),
  difficulty: given(values.difficulty, number),
  coins: values.coins,
  weapons: given(values.weapons, numbers),
  weaponLevel: given(values['weapon-level'], number),
  power: given(values.power, number),
  perks: given(values.perks, (list) => (list === 'all' ? list : list === 'none' ? [] : numbers(list))),
  picks: given(values.picks, (how) =>
    how === 'best' || how === 'random' ? how : refuse(`Nobody picks "${how}".`),
  ),
  hand: given(values.hand, number),
};

async function play(seed: number): Promise<Outcome> {
  const usual = values.random ? await randomBattle(seed) : { level: 1, seed };
  const said = Object.entries(wished).filter(([, value]) => value !== undefined);
  return playBattle({ ...usual, ...Object.fromEntries(said) });
}

/** Another process of this tool, which plays one seed after another for this one. */
function helper(): { play: typeof play; end(): void } {
  const child = fork(process.argv[1], process.argv.slice(2), { env: { ...process.env, BATTLE_HELPER: '1' } });
  child.on('exit', (code) => code !== 0 && process.exit(1));
  return {
    play(seed) {
      child.send(seed);
      return new Promise((played) => child.once('message', (outcome) => played(outcome as Outcome)));
    },
    end: () => child.disconnect(),
  };
}

function tell(outcome: Outcome): void {
  console.log(values.json ? JSON.stringify({ ...outcome, killed: undefined }) : lineOf(outcome));
  for (const problem of outcome.problems) console.error(problem);
  if (outcome.errors > 0) process.exitCode = 1;
}

/** Tells of the battles in the order of their seeds, whoever played them. */
async function playAll(first: number, runs: number, jobs: number): Promise<void> {
  const outcomes: Outcome[] = [];
  let begun = 0;
  let told = 0;
  const work = async () => {
    const other = jobs > 1 ? helper() : null;
    while (begun < runs) {
      const run = begun++;
      outcomes[run] = await (other?.play ?? play)(first + run);
      while (outcomes[told]) tell(outcomes[told++]);
    }
    other?.end();
  };
  await Promise.all(Array.from({ length: Math.min(runs, Math.max(1, jobs)) }, work));
  if (runs > 1 && !values.json) console.log(summaryOf(outcomes));
}

if (process.env.BATTLE_HELPER) process.on('message', async (seed: number) => process.send!(await play(seed)));
else await playAll(number(values.seed), number(values.runs), number(values.jobs));
