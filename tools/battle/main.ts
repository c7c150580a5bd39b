/* Runs headless battles. See README.md for the options. */
import { parseArgs } from 'node:util';
import { inParallel } from '../inParallel';
import { range } from '../tables/rows';
import type { BattleOptions } from './Fight';
import { playBattle, type Outcome } from './play';
import { randomBattle } from './randomBattle';
import { lineOf, summaryOf } from './summary';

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
    offers: { type: 'boolean' },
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
  /^\d*\.?\d+$/.test(text) ? Number(text) : refuse(`"${text}" is not a number.`);
const numbers = (list: string) => list.split(',').map(number);
/** Parses "3,7-9" as 3, 7, 8 and 9. */
const spans = (list: string) =>
  list.split(',').flatMap((span) => {
    const [from, to = from] = span.split('-').map(number);
    return to < from ? refuse(`"${span}" runs backwards.`) : range(from, to);
  });
const given = <T>(text: string | undefined, read: (text: string) => T) =>
  text === undefined ? undefined : read(text);

const requested: Partial<BattleOptions> = {
  difficulty: given(values.difficulty, number),
  coins: values.coins,
  grown: values.grown,
  weapons: given(values.weapons, numbers),
  weaponLevel: given(values['weapon-level'], number),
  power: given(values.power, number),
  perks: given(values.perks, (list) => (list === 'all' ? list : list === 'none' ? [] : numbers(list))),
  picks: given(values.picks, (how) =>
    how === 'best' || how === 'random' ? how : refuse(`--picks must be "best" or "random", not "${how}".`),
  ),
  hand: given(values.hand, number),
  late: given(values.late, number),
  takesOffers: values.offers,
};

/** One requested battle. */
interface Run {
  readonly seed: number;
  readonly level?: number;
}

async function play({ seed, level }: Run): Promise<Outcome> {
  const usual = values.random ? await randomBattle(seed) : { level: 1, seed };
  const said = Object.entries({ ...requested, level }).filter(([, value]) => value !== undefined);
  return playBattle({ ...usual, ...Object.fromEntries(said) });
}

function tell(outcome: Outcome): void {
  console.log(values.json ? JSON.stringify({ ...outcome, killed: undefined }) : lineOf(outcome));
  for (const problem of outcome.problems) console.error(problem);
  if (outcome.errors > 0) process.exitCode = 1;
}

const seeds = range(number(values.seed), number(values.seed) + number(values.runs) - 1);
const levels = given(values.level, spans) ?? [undefined];
await inParallel({
  tasks: levels.flatMap((level) => seeds.map((seed) => ({ seed, level }))),
  jobs: number(values.jobs),
  run: play,
  report: tell,
  summarise(outcomes) {
    if (outcomes.length > 1 && !values.json) console.log(summaryOf(outcomes));
  },
});
