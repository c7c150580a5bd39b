import { clock } from '@/engine';
import { millisSince } from '../base/millisSince';
import { Log } from '../log/Log';

const logger = Log.getLogger('LoadJob');

/** A named start-up task that runs at most once. */
export class LoadJob {
  private outcome: 'success' | 'failure' | null = null;
  private startedAt: number | null = null;
  private result: Promise<void> | null = null;

  /** A function as `label` is called on every read of `text`, for example to show progress. */
  constructor(
    private readonly label: string | (() => string),
    private readonly action: () => Promise<unknown>,
  ) {}

  get text(): string {
    return typeof this.label === 'string' ? this.label : this.label();
  }

  get isDone(): boolean {
    return this.outcome !== null;
  }

  get isSuccess(): boolean {
    return this.outcome === 'success';
  }

  get isFailure(): boolean {
    return this.outcome === 'failure';
  }

  /** Every call returns the same promise. */
  start(): Promise<void> {
    return (this.result ??= this.run());
  }

  timeSecondsSinceStarted(): number {
    return this.startedAt === null ? 0 : millisSince(this.startedAt) / 1000;
  }

  private async run(): Promise<void> {
    this.startedAt = clock.monotonic();
    try {
      await this.action();
      this.outcome = 'success';
      logger.debug(this.summary());
    } catch (reason) {
      this.outcome = 'failure';
      logger.debug(`${this.summary()}, reason is `, reason);
      throw reason;
    }
  }

  private summary(): string {
    return `LoadJob[${this.text}] ${this.outcome}, take ${this.timeSecondsSinceStarted()} seconds`;
  }
}
