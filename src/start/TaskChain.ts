import { DOWNLOAD_FAILED } from '@/core/Downloads';
import type { ProgressMonitor } from '@/core/ProgressMonitor';

/** A start-up error with a message for the player. `key` and `args` are a translatable text. */
export class StartFailure extends Error {
  constructor(
    readonly key = DOWNLOAD_FAILED,
    readonly args: readonly string[] = [],
  ) {
    super([key, ...args].join(' '));
  }
}

export interface Task {
  /** The task's relative share of the progress bar: roughly its download in kilobytes. */
  readonly weight: number;
  /** Throws on failure, and must be safe to run again afterwards. */
  run(progress: ProgressMonitor): Promise<void>;
}

/** Tasks that run in order, because each depends on the earlier ones. */
export class TaskChain {
  private readonly remaining: { task: Task; progress: ProgressMonitor }[];
  private running: Promise<void> | null = null;

  constructor(tasks: readonly Task[], parent: ProgressMonitor) {
    this.remaining = tasks.map((task) => {
      const progress = parent.addChild();
      progress.weight = task.weight;
      return { task, progress };
    });
  }

  /** Stops at the first failure; the next call resumes at that task. Concurrent calls share one run. */
  run(): Promise<void> {
    return (this.running ??= this.runRemaining().finally(() => (this.running = null)));
  }

  private async runRemaining(): Promise<void> {
    for (; this.remaining.length > 0; this.remaining.shift()) {
      const { task, progress } = this.remaining[0];
      await task.run(progress);
      progress.complete();
    }
  }
}
