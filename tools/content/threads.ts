/* A worker pool: each thread takes the next remaining unit. */
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { parentPort, Worker } from 'node:worker_threads';

/** A worker's reply: an error message, or null on success. */
type Reply = string | null;

/** Runs the tasks in worker threads started from `entry`, and calls `done` as each one finishes. */
export async function inThreads<Job>(
  entry: string,
  jobs: readonly Job[],
  done: (job: Job, error: Reply) => Promise<void>,
): Promise<void> {
  const left = [...jobs];
  const count = Math.min(jobs.length, Math.max(1, availableParallelism() - 1));
  const work = async (): Promise<void> => {
    const thread = new Worker(entry);
    try {
      for (let job = left.shift(); job; job = left.shift()) {
        thread.postMessage(job);
        const [answer] = (await once(thread, 'message')) as [Reply];
        await done(job, answer);
      }
    } finally {
      await thread.terminate();
    }
  };
  await Promise.all(Array.from({ length: count }, work));
}

/** The worker's side of the pool. */
export function serveJobs<Job>(work: (job: Job) => Promise<void>): void {
  parentPort!.on('message', (job: Job) => {
    const tell = (answer: Reply) => parentPort!.postMessage(answer);
    work(job).then(
      () => tell(null),
      (error: Error) => tell(error.message),
    );
  });
}
