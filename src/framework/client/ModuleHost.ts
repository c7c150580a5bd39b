/*
 * Takes modules through adding, start, shutdown and removal, and runs the client's coroutines and
 * load jobs. Adding attaches a module and, once `started` is true, starts it too; removal shuts it
 * down and then detaches it. The subclass supplies the context that the hooks receive, and calls
 * the protected methods that load module data and pass on the elapsed time.
 */
import { clock } from '@/engine';
import { RuntimeException } from '../base/errors';
import type { Props } from '../base/ValueContext';
import type { Coroutine } from '../coroutine/Coroutine';
import { CoroutineExecutor, type CoroutineBody } from '../coroutine/CoroutineExecutor';
import { Log } from '../log/Log';
import type { AbstractClientModule } from './AbstractClientModule';
import { ClientModuleContainer } from './ClientModuleContainer';
import type { ClientModuleContext } from './ClientModuleContext';
import type { LoadJob } from './LoadJob';

const WATCHDOG_PERIOD_MS = 5000;
/**
 * Checked on each watchdog tick, so a job is first reported up to 5 seconds after it passes this
 * limit, then on every tick until it is done.
 */
const SLOW_JOB_SECONDS = 10;

const logger = Log.getLogger('Client');

/** The part of `AbstractClient` that runs modules, coroutines and load jobs. */
export abstract class ModuleHost {
  /** True from the end of the start-up until the shutdown. */
  started = false;

  protected readonly coroutineExecutor = new CoroutineExecutor();
  private readonly modules = new ClientModuleContainer();
  private readonly loadJobs: LoadJob[] = [];

  protected abstract createModuleContext(): ClientModuleContext;

  /** Returns false if the name is taken. After start-up, the module starts at once, without `loadData`. */
  addModule(module: AbstractClientModule): boolean {
    // The name is claimed first, so a rejected duplicate is never attached to the client.
    if (!this.modules.addModule(module)) return false;
    module.addToClient(this.createModuleContext());
    if (this.started) this.startupModule(module);
    return true;
  }

  removeModule(module: AbstractClientModule): boolean {
    if (!this.modules.removeModule(module)) return false;
    // Shutdown must come before `removeFromClient`, which sets the module's client to null, so the
    // `shutdown` hook can still use it.
    this.shutdownModule(module);
    module.removeFromClient(this.createModuleContext());
    return true;
  }

  /** `M` is not checked: it must be the class that uses this name. */
  getModule<M extends AbstractClientModule>(name: string): M | undefined {
    return this.modules.getModule(name) as M | undefined;
  }

  findModule(predicate: (module: AbstractClientModule) => boolean): AbstractClientModule | undefined {
    return this.modules.findModule(predicate);
  }

  forEachModule(visit: (module: AbstractClientModule) => void): void {
    this.modules.forEachModule(visit);
  }

  startupModule(module: AbstractClientModule): void {
    // Within `startupAllModule` this also ends the loop, leaving the later modules unstarted.
    if (module.started) throw new RuntimeException('module is started');
    module._startup(this.createModuleContext());
  }

  shutdownModule(module: AbstractClientModule): void {
    if (module.started) module._shutdown(this.createModuleContext());
  }

  startupAllModule(): void {
    this.modules.forEachModule((module) => this.startupModule(module));
  }

  shutdownAllModule(): void {
    // Reverse order: a module shuts down before those added earlier, so it can still use them in
    // its hook.
    this.modules.forEachModule((module) => this.shutdownModule(module), true);
  }

  startCoroutine(body: CoroutineBody, variables?: Props): Coroutine {
    return this.coroutineExecutor.startCoroutine(body, variables);
  }

  allCoroutines(): readonly Coroutine[] {
    return this.coroutineExecutor.allCoroutines();
  }

  addLoadJob(job: LoadJob): void {
    if (!job.isDone) this.loadJobs.push(job);
  }

  /** The jobs that are not done yet. */
  getLoadingJobs(): LoadJob[] {
    return this.loadJobs.filter((job) => !job.isDone);
  }

  allLoadingJob(): LoadJob[] {
    return this.getLoadingJobs();
  }

  /** Runs the jobs concurrently and rejects with the first failure. Slow jobs are logged, never cancelled. */
  async startAndWaitLoadJobs(): Promise<void> {
    const watchdog = clock.every(WATCHDOG_PERIOD_MS, () => this.warnOfSlowJobs());
    // The watchdog stops at the first failure too, although the other jobs keep running. Jobs stay
    // in the list, but `start` returns the same promise each time, so a second call does not run
    // them again.
    await Promise.all(this.loadJobs.map((job) => job.start())).finally(() => watchdog.cancel());
  }

  /** Loads concurrently. A failed load is logged and skipped. */
  protected async loadAllModuleData(): Promise<void> {
    const loads = this.modules.sortedModules.flatMap((module) => {
      const load = module.loadData();
      // `allSettled` is attached at once because the loop below awaits one load at a time. A load
      // that fails while an earlier one is pending would otherwise be an unhandled rejection.
      return load ? [{ name: module.name, settled: Promise.allSettled([load]) }] : [];
    });
    // Outcomes are logged in module order: if the first load takes 3 seconds and the second 1,
    // both are logged after 3.
    for (const { name, settled } of loads) {
      logger.info(`module[${name}] loadData...`);
      const [outcome] = await settled;
      if (outcome.status === 'fulfilled') logger.info(`module[${name}] loadData complete`);
      else logger.error(`module[${name}] loadData error`, outcome.reason);
    }
  }

  protected updateModules(elapsed: number): void {
    for (const module of this.modules.sortedModules) {
      // Caught per module, so one failing update does not keep the rest from theirs.
      try {
        module.timeUpdate(elapsed);
      } catch (error) {
        logger.error(`module[${module.name}] timeUpdate error`, error);
      }
    }
  }

  private warnOfSlowJobs(): void {
    for (const job of this.getLoadingJobs()) {
      // A job that has not started reports 0 seconds and is skipped.
      const seconds = job.timeSecondsSinceStarted();
      if (seconds <= SLOW_JOB_SECONDS) continue;
      logger.warn(
        `[_checkLoadJobsIncorrentLoadTime]LoadJob[${job.text}] take ${seconds} seconds, and not done yet!`,
      );
    }
  }
}
