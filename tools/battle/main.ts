/* Battles without a screen; README.md has the options. */
import { fork } from 'node:child_process';
import { parseArgs } from 'node:util';
import { range } from '../tables/rows';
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
    grown: { type: 'boolean' },
    runs: { type: 'string', default: '1' },
    weapons: { type: 'string' },
    'weapon-level': { type: 'string' },
    power: { type: 'string' },
    perks: { type: 'string' },
    picks: { type: 'string' },
    hand: { type: 'string' },
    late: { type: 'string' },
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
/** "3,7-9" are 3, 7, 8 and 9. */
const spans = (list: string) =>
  list.split(',').flatMap((span) => {
    const [from, to = from] = span.split('-').map(number);
    return to < from ? refuse(`"${span}" runs backwards.`) : range(from, to);
  });
const given = <T>(text: string | undefined, read: (text: string) => T) =>
  text === undefined ? undefined : read(text);

const wished: Partial<BattleOptions> = {
  difficulty: given(values.difficulty, number),
  coins: values.coins,
  grown: values.grown,
  weapons: given(values.weapons, numbers),
  weaponLevel: given(values['weapon-level'], number),
  power: given(values.power, number),
  perks: given(values.perks, (list) => (list === 'all' ? list : list === 'none' ? [] : numbers(list))),
  picks: given(values.picks, (how) =>
    how === 'best' || how === 'random' ? how : refuse(`Nobody picks "${how}".`),
  ),
  hand: given(values.hand, number),
  late: given(values.late, number),
};

/** One of the battles that were asked for. */
interface Run {
  readonly seed: number;
  readonly level?: number;
}

async function play({ seed, level }: Run): Promise<Outcome> {
  const usual = values.random ? await randomBattle(seed) : { level: 1, seed };
  const said = Object.entries({ ...wished, level }).filter(([, value]) => value !== undefined);
  return playBattle({ ...usual, ...Object.fromEntries(said) });
}

/** Another process of this tool, which plays one battle after another for this one. */
function helper(): { play: typeof play; end(): void } {
  const child = fork(process.argv[1], process.argv.slice(2), { env: { ...process.env, BATTLE_HELPER: '1' } });
  child.on('exit', (code) => code !== 0 && process.exit(1));
  return {
    play(run) {
      child.send(run);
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

/** Tells of the battles in their order, whoever played them. */
async function playAll(runs: readonly Run[], jobs: number): Promise<void> {
  const outcomes: Outcome[] = [];
  let begun = 0;
  let told = 0;
  const work = async () => {
    const other = jobs > 1 ? helper() : null;
    while (begun < runs.length) {
      const run = begun++;
      outcomes[run] = await (other?.play ?? play)(runs[run]);
      while (outcomes[told]) tell(outcomes[told++]);
    }
    other?.end();
  };
  await Promise.all(Array.from({ length: Math.min(runs.length, Math.max(1, jobs)) }, work));
  if (runs.length > 1 && !values.json) console.log(summaryOf(outcomes));
}

if (process.env.BATTLE_HELPER) process.on('message', async (run: Run) => process.send!(await play(run)));
else {
  const seeds = range(number(values.seed), number(values.seed) + number(values.runs) - 1);
  const levels = given(values.level, spans) ?? [undefined];
  await playAll(
    levels.flatMap((level) => seeds.map((seed) => ({ seed, level }))),
    number(values.jobs),
  );
}
