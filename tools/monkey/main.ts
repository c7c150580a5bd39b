/* `npm run monkey`; README.md describes the options and the checks. */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { wholeNumber } from '../options';
import type { VisitPlan, VisitReport } from './plan';
import { playRound } from './round';
import { summaryOf } from './summary';
import { Visit } from './Visit';

const FAILED_VISITS = '.cache/monkey';

const { values } = parseArgs({
  options: {
    seed: { type: 'string', default: '1' },
    touches: { type: 'string', default: '50000' },
    only: { type: 'string' },
    replay: { type: 'string' },
  },
});

/** Each visit gets a process of its own, so that nothing but the storage survives a reload. */
async function visitInNewProcess(plan: VisitPlan): Promise<VisitReport> {
  const child = fork(process.argv[1]);
  child.on('exit', (code) => code !== 0 && process.exit(1));
  child.send(plan);
  const [report] = (await once(child, 'message')) as [VisitReport];
  child.disconnect();
  if (process.stdout.isTTY) process.stdout.write('.');
  if (report.problem) {
    const file = `${FAILED_VISITS}/${plan.seed}.json`;
    mkdirSync(FAILED_VISITS, { recursive: true });
    writeFileSync(file, JSON.stringify(plan));
    console.error(`${report.problem}\nAfter ${report.seconds.toFixed(2)} s. Repeat with --replay ${file}\n`);
    process.exitCode = 1;
  }
  return report;
}

if (process.send) {
  process.on('message', async (plan: VisitPlan) => process.send!(await new Visit(plan).play()));
} else if (values.replay) {
  const { problem } = await visitInNewProcess(JSON.parse(readFileSync(values.replay, 'utf8')) as VisitPlan);
  if (!problem) console.log('No problem.');
} else {
  const options = {
    only: values.only?.split(','),
    seed: wholeNumber(values, 'seed'),
    touches: wholeNumber(values, 'touches'),
  };
  console.log(`\n${summaryOf(await playRound({ ...options, visit: visitInNewProcess }))}`);
}
