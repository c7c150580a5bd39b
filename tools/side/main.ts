/*
 * Plays one round for each pair of chosen game and seed, and prints the outcomes. The options come
 * first, since the tasks, the seeds and the column width derive from them. `inParallel` gets the
 * tasks and three callbacks: `play` turns a task into a report, `report` prints it, and
 * `summarise` condenses each game's rounds when several seeds were played.
 */
import { median } from '../battle/summary';
import { inParallel } from '../inParallel';
import { readOptions, refuse, requireNames, wholeNumber } from '../options';
import { range } from '../tables/rows';
import { playRound, type RoundOutcome } from './playRound';
import type { RoundOptions } from './Round';
import { BOTS } from './SideBot';
import { SoundLog } from './SoundLog';

const known = [...BOTS.keys()];
const { values, names } = readOptions({
  usage: 'npm run side -- <game>...',
  about: 'Plays side games and dungeons headless, with a bot. See tools/side/README.md.',
  names: { Games: known },
  options: {
    all: { help: 'plays every game' },
    seed: { takes: wholeNumber(), example: '7', initial: 1, help: 'the first random seed' },
    runs: { takes: wholeNumber(1), example: '20', initial: 1, help: 'the number of seeds' },
    jobs: { takes: wholeNumber(1), example: '8', initial: 1, help: 'the number of processes' },
    idle: { help: 'the bot never touches the screen' },
    difficulty: { takes: wholeNumber(1, 5), example: '2', initial: 1, help: "a dungeon's difficulty" },
    sounds: { help: 'lists how often each sound effect was requested and heard' },
    json: { help: 'prints one line per round: game, seed, result, seconds, progress, errors' },
  },
});

const games = values.all ? known : names;
if (games.length === 0) refuse(`Name a game, or use --all. The games are: ${known.join(', ')}.`);
requireNames('game', games, known);
/**
 * Needs at least one game, as `Math.max()` of nothing is -Infinity.
 */
const nameWidth = Math.max(...games.map((game) => game.length));

type Report = RoundOutcome & { readonly sounds?: readonly string[] };

async function play(options: RoundOptions): Promise<Report> {
  if (!values.sounds) return playRound(options);
  // Started ahead of the round, so that the log can cover its opening too.
  const log = await SoundLog.start();
  const outcome = await playRound(options);
  return { ...outcome, sounds: log.lines(outcome.seconds) };
}

/**
 * `problems` and `sounds` are split off, so `outcome` holds just the six fields that --json
 * prints. Problems go to stderr, which keeps stdout at one JSON line per round.
 */
function report({ problems, sounds = [], ...outcome }: Report): void {
  const { game, seed, result, seconds, progress, errors } = outcome;
  const line = [
    game.padEnd(nameWidth),
    `seed ${String(seed).padStart(3)}`,
    result.padEnd(7),
    `${seconds.toFixed(0).padStart(4)} s`,
    `progress ${String(Math.round(progress)).padStart(3)}`,
    `errors ${errors}`,
  ];
  console.log(values.json ? JSON.stringify(outcome) : [line.join('  '), ...sounds].join('\n'));
  for (const problem of problems) console.error(problem);
  // Setting the code instead of exiting lets the remaining rounds run. A loss or timeout alone
  // leaves it unchanged.
  if (errors > 0) process.exitCode = 1;
}

function summaryOf(game: string, outcomes: RoundOutcome[]): string {
  const wins = outcomes.filter(({ result }) => result === 'win').length;
  const progress = median(outcomes.map((outcome) => Math.round(outcome.progress)));
  const seconds = median(outcomes.map((outcome) => outcome.seconds));
  return `${game}: ${wins} of ${outcomes.length} won, median progress ${progress}, median ${seconds} s`;
}

/**
 * Both bounds count: --seed 7 --runs 3 gives 7, 8 and 9.
 */
const seeds = range(values.seed, values.seed + values.runs - 1);
const { idle, difficulty } = values;

await inParallel({
  tasks: games.flatMap((game) => seeds.map((seed) => ({ game, seed, idle, difficulty }))),
  jobs: values.jobs,
  run: play,
  report,
  summarise(outcomes) {
    // A summary would break up the JSON lines, and one seed leaves nothing to condense.
    if (values.json || seeds.length < 2) return;
    for (const game of games) {
      const own = outcomes.filter((outcome) => outcome.game === game);
      console.log(summaryOf(game, own));
    }
  },
});
