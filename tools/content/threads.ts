/* Units are made side by side, each thread taking the next one that is left. */
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { parentPort, Worker } from 'node:worker_threads';

/** What a thread answers to a job: an error's text, or nothing. */
type Answer = string | null;

/** Does the jobs in threads that run `entry`; `done` hears of each in its own time. */
export async function inThreads<Job>(
  entry: string,
  jobs: readonly Job[],
  done: (job: Job, error: Answer) => Promise<void>,
): Promise<void> {
  const left = [...jobs];
  const count = Math.min(jobs.length, Math.max(1, availableParallelism() - 1));
  const work = async (): Promise<void> => {
    const thread = new Worker(entry);
    try {
      for (let job = left.shift(); job; job = left.shift()) {
        thread.postMessage(job);
        const [answer] = (await once(thread, 'message')) as [Answer];
        await done(job, answer);
      }
    } finally {
      await thread.terminate();
    }
  };
  await Promise.all(Array.from({ length: count }, work));
}

/** The thread's side. */
export function answerJobs<Job>(work: (job: Job) => Promise<void>): void {
  parentPort!.on('message', (job: Job) => {
    const tell = (answer: Answer) => parentPort!.postMessage(answer);
    work(job).then(
      () => tell(null),
      (error: Error) => tell(error.message),
    );
  });
}
