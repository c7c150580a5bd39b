import { DOWNLOAD_FAILED } from '@/core/Downloads';
import type { ProgressMonitor } from '@/core/ProgressMonitor';

/** Why the start can't go on, in words for the player. */
export class StartFailure extends Error {
  constructor(
    readonly key = DOWNLOAD_FAILED,
    readonly args: readonly string[] = [],
  ) {
    super([key, ...args].join(' '));
  }
}

export interface Task {
  /** Its share of the bar, against the others: about its kilobytes. */
  readonly weight: number;
  /** Fails by throwing. It may be run again after that. */
  run(progress: ProgressMonitor): Promise<void>;
}

/** Tasks of which each needs those before it. */
export class TaskChain {
  private readonly left: { task: Task; progress: ProgressMonitor }[];
  private running: Promise<void> | null = null;

  constructor(tasks: readonly Task[], whole: ProgressMonitor) {
    this.left = tasks.map((task) => {
      const progress = whole.addChild();
      progress.weight = task.weight;
      return { task, progress };
    });
  }

  /** Stops at the first failure; the next call goes on with that task. A task is never run twice at a time. */
  run(): Promise<void> {
    return (this.running ??= this.runLeft().finally(() => (this.running = null)));
  }

  private async runLeft(): Promise<void> {
    for (; this.left.length > 0; this.left.shift()) {
      const { task, progress } = this.left[0];
      await task.run(progress);
      progress.complete();
    }
  }
}
