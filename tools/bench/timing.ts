import { Reference } from './reference';

const reference = new Reference();

/** As multiples of the reference work's time. */
export interface Timing {
  readonly median: number;
  readonly mean: number;
  readonly p99: number;
}

interface Options {
  /** Runs before each call and is not measured. */
  before?: () => void;
}

export const median = (values: readonly number[]): number =>
  values.toSorted((a, b) => a - b)[values.length >> 1];

const WARM_UP = 300;
const ROUNDS = 5;
const CALLS = 300;
/** The reference work runs once after this many calls. */
const CALLS_PER_REFERENCE = 4;

/** How often the system has given this process's core to another program. Always 0 on Windows. */
const interruptions = (): number => process.resourceUsage().involuntaryContextSwitches;

/** Times calls in milliseconds, and leaves out those during which other programs ran. */
class Stopwatch {
  private all: number[] = [];
  private clean: number[] = [];
  private switches = 0;
  private started = 0;

  start(): void {
    this.switches = interruptions();
    this.started = performance.now();
  }

  stop(): void {
    const time = performance.now() - this.started;
    this.all.push(time);
    if (interruptions() === this.switches) this.clean.push(time);
  }

  /** Returns the times since the last call, shortest first. */
  take(): number[] {
    const times = this.clean.length > 0 ? this.clean : this.all;
    this.all = [];
    this.clean = [];
    return times.sort((a, b) => a - b);
  }
}

/** Times the measured work and the reference work in turns, so that a slow or busy machine affects both alike. */
class Measurement {
  private readonly work = new Stopwatch();
  private readonly unit = new Stopwatch();
  private readonly rounds: Timing[] = [];
  private calls = -WARM_UP;

  get isDone(): boolean {
    return this.calls === ROUNDS * CALLS;
  }

  start(): void {
    this.work.start();
  }

  stop(): void {
    this.work.stop();
    if (++this.calls % CALLS_PER_REFERENCE === 0) {
      this.unit.start();
      reference.run();
      this.unit.stop();
    }
    if (this.calls % CALLS === 0) this.endRound();
  }

  /** The median of the rounds, because noise can make a ratio too small as well as too large. */
  get result(): Timing {
    const of = (figure: keyof Timing) => median(this.rounds.map((round) => round[figure]));
    return { median: of('median'), mean: of('mean'), p99: of('p99') };
  }

  private endRound(): void {
    const times = this.work.take();
    const unit = median(this.unit.take());
    // Up to here, the code only warmed up.
    if (this.calls <= 0) return;
    this.rounds.push({
      median: median(times) / unit,
      mean: times.reduce((sum, time) => sum + time) / times.length / unit,
      p99: times[Math.floor(times.length * 0.99)] / unit,
    });
  }
}

export function timing(work: () => void, { before }: Options = {}): Timing {
  const measurement = new Measurement();
  while (!measurement.isDone) {
    before?.();
    measurement.start();
    work();
    measurement.stop();
  }
  return measurement.result;
}

/** `timing` for asynchronous work. */
export async function timingAsync(work: () => Promise<void>, { before }: Options = {}): Promise<Timing> {
  const measurement = new Measurement();
  while (!measurement.isDone) {
    before?.();
    measurement.start();
    await work();
    measurement.stop();
  }
  return measurement.result;
}

/** The milliseconds that the reference work takes at present. */
export function referenceTime(): number {
  const watch = new Stopwatch();
  for (let i = 0; i < WARM_UP; i++) reference.run();
  for (let i = 0; i < CALLS; i++) {
    watch.start();
    reference.run();
    watch.stop();
  }
  return median(watch.take());
}

/** Heap bytes in use after a full garbage collection. */
export function heap(): number {
  if (!globalThis.gc) throw new Error('Memory is measured with --expose-gc.');
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}
