import { clock, type Alarm } from '@/engine';
import { millisSince } from '../base/millisSince';

const PING_PERIOD_MS = 3000;

interface HeartbeatTarget {
  sendPing(pingNumber: number): void;
  onTimeout(silentMillis: number): void;
}

/** Pings at a fixed period and detects a server that has stopped replying. */
export class Heartbeat {
  closeTimeoutMillis = 15_000;

  private timer: Alarm | null = null;
  private pingNumber = 0;
  private pingSentAt = 0;
  private lastAliveAt = 0;
  private unansweredPings = 0;

  constructor(private readonly target: HeartbeatTarget) {}

  start(): void {
    this.markAlive();
    this.unansweredPings = 0;
    this.timer = clock.every(PING_PERIOD_MS, () => this.tick());
    this.tick();
  }

  stop(): void {
    this.timer?.cancel();
    this.pingNumber = 0;
  }

  /** Restarts the silence timeout. */
  markAlive(): void {
    this.lastAliveAt = clock.monotonic();
  }

  /** Returns the round-trip time if this is the reply to the latest ping. */
  onPong(pingNumber: number): number | undefined {
    this.markAlive();
    this.unansweredPings = 0;
    return pingNumber === this.pingNumber ? millisSince(this.pingSentAt) : undefined;
  }

  private tick(): void {
    this.pingSentAt = clock.monotonic();
    this.target.sendPing(++this.pingNumber);
    this.unansweredPings++;
    // Elapsed time alone is not enough: a suspended app has sent no pings that could have been answered.
    const enoughPings = this.unansweredPings >= Math.ceil(this.closeTimeoutMillis / PING_PERIOD_MS);
    const silence = millisSince(this.lastAliveAt);
    if (enoughPings && silence > this.closeTimeoutMillis) this.target.onTimeout(silence);
  }
}
