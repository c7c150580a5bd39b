/* Spreads a tool's runs over several processes of that same tool. */
import { fork } from 'node:child_process';

export interface Batch<Task, Result> {
  readonly tasks: readonly Task[];
  /** How many processes work at a time. With 1, everything runs in this process. */
  readonly jobs: number;
  /** Its argument and its result must survive JSON. */
  run(task: Task): Promise<Result>;
  /** Called in the order of the tasks, whichever process finished first. */
  report(result: Result): void;
  summarise(results: Result[]): void;
}

const WORKER_FLAG = 'TOOL_WORKER';

/** Runs the batch. In a worker process, which is started with the same arguments, serves its parent instead. */
export async function inParallel<Task, Result>(batch: Batch<Task, Result>): Promise<void> {
  const { tasks, jobs } = batch;
  if (process.env[WORKER_FLAG]) {
    process.on('message', async (task) => process.send!(await batch.run(task as Task)));
    return;
  }
  const results: Result[] = [];
  let started = 0;
  let reported = 0;
  const work = async () => {
    const worker = jobs > 1 ? startWorker<Task, Result>() : null;
    while (started < tasks.length) {
      const index = started++;
      results[index] = await (worker ?? batch).run(tasks[index]);
      while (results[reported]) batch.report(results[reported++]);
    }
    worker?.end();
  };
  await Promise.all(Array.from({ length: Math.min(tasks.length, Math.max(1, jobs)) }, work));
  batch.summarise(results);
}

function startWorker<Task, Result>() {
  const child = fork(process.argv[1], process.argv.slice(2), { env: { ...process.env, [WORKER_FLAG]: '1' } });
  child.on('exit', (code) => code !== 0 && process.exit(1));
  return {
    run(task: Task): Promise<Result> {
      child.send(task as object);
      return new Promise((resolve) => child.once('message', (result) => resolve(result as Result)));
    },
    end: () => child.disconnect(),
  };
}
