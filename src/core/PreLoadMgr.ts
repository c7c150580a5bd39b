/*
 * A queue for a mode or event that preloads many files in the background, a few tasks at a time. The game itself
 * preloads little at a time and calls `ResLoader.preload`, which this queue uses too.
 */
import { fault, type Asset, type AssetType, type Progress } from '@/engine';
import { LogMgr } from './LogMgr';
import { ResLoader, type BundleLike } from './ResLoader';
import { SingletonMgr } from './SingletonMgr';

export enum PreloadTaskType {
  /** Starts immediately, regardless of the concurrency limit. */
  Priority,
  Queue,
}

export enum PreloadTaskState {
  None,
  Loading,
  Complete,
  Fail,
}

export interface PreloadTask {
  /** Unique among the tasks that are not finished. */
  readonly taskName: string;
  readonly type: PreloadTaskType;
  readonly bundle: BundleLike;
  readonly urls: string | readonly string[];
  /** Selects among several assets at one path. */
  readonly assetType?: AssetType;
  readonly progress?: Progress;
  readonly complete?: (error: unknown, assets: Asset[] | null) => void;
  /** Written by the queue. */
  state?: PreloadTaskState;
}

class PreloadQueue extends SingletonMgr {
  maxTaskCount = 3;

  /** The waiting and running tasks by name, in the order they were added. */
  private readonly _totalTasks = new Map<string, PreloadTask>();
  private running = 0;

  /** Adds a task. */
  complete(task: PreloadTask): void {
    if (this._totalTasks.has(task.taskName)) return LogMgr.error(`task ${task.taskName} already exists`);
    task.state = PreloadTaskState.None;
    this._totalTasks.set(task.taskName, task);
    if (task.type === PreloadTaskType.Priority || this.running < this.maxTaskCount) void this.run(task);
  }

  private async run(task: PreloadTask): Promise<void> {
    this.running++;
    task.state = PreloadTaskState.Loading;
    let error: unknown = null;
    const assets = await ResLoader.preload(task.bundle, task.urls, {
      type: task.assetType,
      progress: task.progress,
      failed: (why) => (error = why),
    });
    this.running--;
    this._totalTasks.delete(task.taskName);
    task.state = assets ? PreloadTaskState.Complete : PreloadTaskState.Fail;
    try {
      task.complete?.(assets ? null : (error ?? new Error('There is no such bundle')), assets);
    } catch (thrown) {
      fault(thrown, `The end of the preload "${task.taskName}"`);
    }
    const next = [...this._totalTasks.values()].find(({ state }) => state === PreloadTaskState.None);
    if (next && this.running < this.maxTaskCount) void this.run(next);
  }
}

export const PreLoadMgr = PreloadQueue.getInstance();
