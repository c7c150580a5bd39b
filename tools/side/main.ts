/* `npm run side`; README.md describes the options and how a game joins. */
import { parseArgs } from 'node:util';
import { median } from '../battle/summary';
import { inParallel } from '../inParallel';
import { refuse, wholeNumber } from '../options';
import { range } from '../tables/rows';
import { playRound, type RoundOutcome } from './playRound';
import type { RoundOptions } from './Round';
import { BOTS } from './SideBot';
import { SoundLog } from './SoundLog';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    all: { type: 'boolean', default: false },
    seed: { type: 'string', default: '1' },
    runs: { type: 'string', default: '1' },
    difficulty: { type: 'string', default: '1' },
    idle: { type: 'boolean', default: false },
    jobs: { type: 'string', default: '1' },
    sounds: { type: 'boolean', default: false },
    json: { type: 'boolean', default: false },
  },
});

const games = values.all ? [...BOTS.keys()] : positionals;
if (games.length === 0 || !games.every((game) => BOTS.has(game))) {
  refuse(`Name a game, or use --all. The games are: ${[...BOTS.keys()].join(', ')}.`);
}
const nameWidth = Math.max(...games.map((game) => game.length));

type Report = RoundOutcome & { readonly sounds?: readonly string[] };

async function play(options: RoundOptions): Promise<Report> {
  if (!values.sounds) return playRound(options);
  const log = await SoundLog.start();
  const outcome = await playRound(options);
  return { ...outcome, sounds: log.lines(outcome.seconds) };
}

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
  if (errors > 0) process.exitCode = 1;
}

function summaryOf(game: string, outcomes: RoundOutcome[]): string {
  const wins = outcomes.filter(({ result }) => result === 'win').length;
  const progress = median(outcomes.map((outcome) => Math.round(outcome.progress)));
  const seconds = median(outcomes.map((outcome) => outcome.seconds));
  return `${game}: ${wins} of ${outcomes.length} won, median progress ${progress}, median ${seconds} s`;
}

const seeds = range(
  wholeNumber(values, 'seed'),
  wholeNumber(values, 'seed') + wholeNumber(values, 'runs') - 1,
);
const shared = { idle: values.idle, difficulty: wholeNumber(values, 'difficulty') };

await inParallel({
  tasks: games.flatMap((game) => seeds.map((seed) => ({ game, seed, ...shared }))),
  jobs: wholeNumber(values, 'jobs'),
  run: play,
  report,
  summarise(outcomes) {
    if (values.json || seeds.length < 2) return;
    for (const game of games) {
      const own = outcomes.filter((outcome) => outcome.game === game);
      console.log(summaryOf(game, own));
    }
  },
});
