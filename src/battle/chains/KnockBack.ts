import type { ChainCore } from './ChainCore';

/** Seconds between a knock-back and the next step forward. */
const PAUSE = 1;

/** Pushes a whole chain back along its path, as soon as no part of it is cut off. */
export class KnockBack {
  /** True from the first step back until the end of the pause that follows. */
  isRunning = false;

  private requested: { distance: number; step: number } | null = null;
  private waiting: (() => void)[] = [];
  private backwaitTime = 0;

  constructor(private readonly chain: ChainCore) {}

  /**
   * Replaces an earlier request, except that a revive's knock-back, which has a callback, is never cut short.
   */
  ask(distance: number, step: number, done?: () => void): void {
    if (done) this.waiting.push(done);
    else if (this.waiting.length > 0) return;
    this.requested = { distance, step };
    this.begin();
  }

  onUpdate(dt: number): void {
    this.begin();
    const { chain } = this;
    if (!this.isRunning || chain.breakBody.length > 0) return;
    let moving = false;
    for (const piece of chain.dragonChain) {
      piece.dragonBackDis();
      moving ||= piece.backDis > 0;
    }
    chain.removeScreenBody();
    if (moving) return;
    this.backwaitTime -= dt;
    if (this.backwaitTime <= 0) this.end();
  }

  /** Also called if the chain dies first, so that the callbacks always run. */
  end(): void {
    this.isRunning = false;
    this.requested = null;
    const { waiting } = this;
    this.waiting = [];
    for (const done of waiting) done();
  }

  private begin(): void {
    const { chain, requested } = this;
    if (!requested || chain.breakBody.length > 0) return;
    this.requested = null;
    this.isRunning = true;
    this.backwaitTime = PAUSE;
    for (const piece of chain.dragonChain) {
      piece.backDis = requested.distance;
      piece.backspeed = requested.step;
    }
  }
}
