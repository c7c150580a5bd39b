/*
 * Turns the command line into a list of battles, plays them in parallel jobs and prints the
 * results. Ids are checked before the first battle starts. Each run then combines the options
 * given by the user with defaults, or with options derived from its seed. Every outcome is
 * reported on its own, and a summary may follow.
 */
import { inParallel } from '../inParallel';
import { requireIds } from '../knownIds';
import { listOf, number, oneOf, readOptions, spans, wholeNumber, type Reader } from '../options';
import { range } from '../tables/rows';
import type { BattleOptions } from './Fight';
import { playBattle, type Outcome } from './play';
import { randomBattle } from './randomBattle';
import { lineOf, summaryOf } from './summary';

const perks: Reader<'all' | number[]> = {
  expects: '"all", "none" or ids with commas between them',
  // "none" becomes an empty list, which is not the same as omitting the option. An empty array is
  // truthy, so `Fight` still makes the bot take weapons only, and no perks are granted.
  read: (given) => (given === 'all' ? given : given === 'none' ? [] : listOf(wholeNumber(1)).read(given)),
};

const { values } = readOptions({
  usage: 'npm run battle --',
  about: 'Plays headless battles with a new player and a bot. See tools/battle/README.md.',
  options: {
    level: {
      takes: spans,
      example: '4-20,35',
      help: 'the levels; each is played with every seed (default: 1)',
    },
    difficulty: { takes: wholeNumber(0, 2), example: '1', help: '0 normal, 1 hard, 2 hell' },
    coins: { help: 'plays levels of the coin dungeon' },
    grown: {
      help: "gives the player the level's recommended power, and the weapons that `npm run career` measured there",
    },
    seed: { takes: wholeNumber(), example: '7', initial: 1, help: 'the first random seed' },
    runs: { takes: wholeNumber(1), example: '20', initial: 1, help: 'the number of seeds' },
    jobs: { takes: wholeNumber(1), example: '8', initial: 1, help: 'the number of processes' },
    weapons: {
      takes: listOf(wholeNumber(1)),
      example: '1,13',
      help: 'the equipped weapons: the player starts with the first, chests offer the others',
    },
    'weapon-level': { takes: wholeNumber(), example: '5', help: 'the level of all weapons, from 0' },
    power: { takes: number, example: '2.5', help: "multiplies the player's attack" },
    perks: {
      takes: perks,
      example: '12,40',
      help: 'perks that each weapon gets as soon as it is taken, or "all" or "none"; the bot then picks none',
    },
    picks: {
      takes: oneOf('best', 'random'),
      example: 'random',
      help: 'which of the offered cards the bot takes',
    },
    hand: { takes: number, example: '0.5', help: 'multiplies the speed of the finger' },
    late: { takes: number, example: '20', help: 'seconds before the first touch' },
    offers: { help: 'takes what is free once per battle: a revive, and all cards of the first perk chest' },
    random: { help: 'derives every omitted option from the seed: level, difficulty, weapons, power, perks' },
    json: { help: 'prints one line per battle (`Outcome` in play.ts) instead of the table and the summary' },
  },
});
const { level, coins, weapons } = values;
requireIds(coins ? 'coin level' : 'level', level);
requireIds('weapon', weapons);
// "all" is a string without ids to check.
if (Array.isArray(values.perks)) requireIds('perk', values.perks);

const requested: Partial<BattleOptions> = {
  difficulty: values.difficulty,
  // `--random` may also pick the coin dungeon, but not for a given level.
  coins: coins || (level ? false : undefined),
  grown: values.grown,
  weapons,
  weaponLevel: values['weapon-level'],
  power: values.power,
  perks: values.perks,
  picks: values.picks,
  hand: values.hand,
  late: values.late,
  takesOffers: values.offers,
};

/** One requested battle. */
interface Run {
  readonly seed: number;
  /**
   * Undefined if no level was requested; `play` then uses level 1 or the one that `randomBattle`
   * chose.
   */
  readonly level?: number;
}

async function play({ seed, level }: Run): Promise<Outcome> {
  const usual = values.random ? await randomBattle(seed) : { level: 1, seed };
  // Undefined values must go, or the spread below would overwrite the base options with them.
  // False stays: with `--random --level 4`, `coins: false` overrides a coin dungeon derived from
  // the seed.
  const said = Object.entries({ ...requested, level }).filter(([, value]) => value !== undefined);
  return playBattle({ ...usual, ...Object.fromEntries(said) });
}

function tell(outcome: Outcome): void {
  // `JSON.stringify` skips undefined properties, so the list of destroyed segments isn't printed.
  console.log(values.json ? JSON.stringify({ ...outcome, killed: undefined }) : lineOf(outcome));
  for (const problem of outcome.problems) console.error(problem);
  // Setting the exit code instead of exiting lets the remaining battles finish.
  if (outcome.errors > 0) process.exitCode = 1;
}

/**
 * Seed 7 with 3 runs gives the bounds 7 and 9.
 */
const seeds = range(values.seed, values.seed + values.runs - 1);
// Without levels, the single undefined entry still yields one run per seed. Two levels with three
// seeds make six runs, ordered by level and then by seed.
await inParallel({
  tasks: (level ?? [undefined]).flatMap((one) => seeds.map((seed) => ({ seed, level: one }))),
  jobs: values.jobs,
  run: play,
  report: tell,
  summarise(outcomes) {
    // Skipped for JSON, so that the output stays one object per line.
    if (outcomes.length > 1 && !values.json) console.log(summaryOf(outcomes));
  },
});
