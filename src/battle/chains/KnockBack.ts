import type { DragonView } from './DragonView';

/** Seconds between a knock-back and the next step forward. */
const PAUSE = 1;

/** Pushes a whole chain back along its path, as soon as no part of it is cut off. */
export class KnockBack {
  /** From its first step to the end of the pause after it. */
  isRunning = false;

  private wished: { distance: number; step: number } | null = null;
  private waiting: (() => void)[] = [];
  private backwaitTime = 0;

  constructor(private readonly chain: DragonView) {}

  /** Replaces an earlier one; but a revive, whose end somebody waits for, gets all of its way. */
  ask(distance: number, step: number, done?: () => void): void {
    if (done) this.waiting.push(done);
    else if (this.waiting.length > 0) return;
    this.wished = { distance, step };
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

  /** Also of a chain that dies before: whoever waits must hear of it. */
  end(): void {
    this.isRunning = false;
    this.wished = null;
    const { waiting } = this;
    this.waiting = [];
    for (const done of waiting) done();
  }

  private begin(): void {
    const { chain, wished } = this;
    if (!wished || chain.breakBody.length > 0) return;
    this.wished = null;
    this.isRunning = true;
    this.backwaitTime = PAUSE;
    for (const piece of chain.dragonChain) {
      piece.backDis = wished.distance;
      piece.backspeed = wished.step;
    }
  }
}
