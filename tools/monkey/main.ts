/*
 * Plays visits of the game in child processes and reports what went wrong. The same script serves
 * both ends: started by hand, it reads the options and plays either one saved plan or a whole
 * round; started by fork, it plays the plan it receives and sends the report back as a message.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { setPlatform } from '@/engine';
import { clearStage } from '../battle/stage';
import { jsonFile, listOf, readOptions, requireNames, text, wholeNumber } from '../options';
import { destinations } from './places';
import type { VisitPlan, VisitReport } from './plan';
import { playRound } from './round';
import { summaryOf } from './summary';
import { Visit } from './Visit';

const FAILED_VISITS = '.cache/monkey';

const { values } = readOptions({
  usage: 'npm run monkey --',
  about:
    'Plays the whole game headless with random touches, reloads and failures. See tools/monkey/README.md.',
  options: {
    touches: { takes: wholeNumber(1), example: '2000', initial: 50_000, help: 'the length of the round' },
    seed: { takes: wholeNumber(), example: '7', initial: 1, help: 'the same seed gives the same round' },
    only: {
      takes: listOf(text),
      example: '"battle,hub 17"',
      help: 'concentrates on these modes, named as in the summary',
    },
    replay: {
      takes: jsonFile<VisitPlan>(),
      example: 'visit.json',
      help: 'repeats one failed visit, from the file that its report names',
    },
  },
});

/** A misspelt mode would leave the monkey in the hall for the whole round. */
async function requireModes(names: readonly string[]): Promise<void> {
  await clearStage();
  setPlatform({ devTools: true });
  const modes = destinations().map(({ name }) => name);
  requireNames('mode', names, modes);
}

/** Each visit gets a process of its own, so that nothing but the storage survives a reload. */
async function visitInNewProcess(plan: VisitPlan): Promise<VisitReport> {
  // No arguments are passed on, so the child's own readOptions falls back to the defaults, and the
  // check for process.send makes it wait for a plan.
  const child = fork(process.argv[1]);
  // A child that crashes sends no report, so the wait for its message would never be fulfilled. A
  // kill by signal gives the code null, which counts as a failure too.
  child.on('exit', (code) => code !== 0 && process.exit(1));
  child.send(plan);
  const [report] = (await once(child, 'message')) as [VisitReport];
  // The child's listener for messages keeps it running until the channel closes.
  child.disconnect();
  if (process.stdout.isTTY) process.stdout.write('.');
  if (report.problem) {
    const file = `${FAILED_VISITS}/${plan.seed}.json`;
    mkdirSync(FAILED_VISITS, { recursive: true });
    writeFileSync(file, JSON.stringify(plan));
    console.error(`${report.problem}\nAfter ${report.seconds.toFixed(2)} s. Repeat with --replay ${file}\n`);
    // Sets the code without exiting, so that a round goes on to its next visit.
    process.exitCode = 1;
  }
  return report;
}

if (process.send) {
  process.on('message', async (plan: VisitPlan) => process.send!(await new Visit(plan).play()));
} else if (values.replay) {
  const { problem } = await visitInNewProcess(values.replay);
  if (!problem) console.log('No problem.');
} else {
  const { only, seed, touches } = values;
  if (only) await requireModes(only);
  console.log(`\n${summaryOf(await playRound({ only, seed, touches, visit: visitInNewProcess }))}`);
}
