import type { Component } from '@/engine';

/** A repeating shot, on a timer of `owner`. */
export class Volley {
  private seconds = 0;

  constructor(
    private readonly owner: Component,
    private readonly fire: () => void,
    private readonly minInterval: number,
  ) {}

  /** Seconds between volleys. Setting it restarts the timer, so the next volley comes one full interval later. */
  get interval(): number {
    return this.seconds;
  }

  set interval(seconds: number) {
    this.seconds = Math.max(this.minInterval, seconds);
    this.stop();
    this.owner.schedule(this.fire, this.seconds);
  }

  stop(): void {
    this.owner.unschedule(this.fire);
  }
}
