/*
 * Adds each arrival to a running total at once, while the label catches up in a short tween and
 * the node pulses.
 */
import { Component, Label, stopTweens, tween } from '@/engine';
import { withParts } from '@/ui/withParts';

/** Counts the coins that arrive in the coin dungeon. */
export class CoinCounter extends withParts(Component, { coinCount: Label }) {
  /** The displayed value, tweened towards `arrived`. */
  private readonly shown = { value: 0 };
  private arrived = 0;
  private iscale = false;

  addCoin(amount: number): void {
    this.arrived += amount;
    stopTweens(this.shown);
    // Continues from the value on display: with 5 shown and 12 arrived, it counts from 5 to 12.
    tween(this.shown, this.node)
      .to(
        0.2,
        { value: this.arrived },
        { onUpdate: ({ value }) => (this.coinCount.string = String(Math.floor(value))) },
      )
      .start();
    this.pulse();
  }

  /**
   * Coins landing during a pulse don't start another.
   */
  private pulse(): void {
    if (this.iscale) return;
    this.iscale = true;
    tween(this.node)
      .to(0.1, { scale: 1.2 })
      .to(0.1, { scale: 1 })
      .call(() => (this.iscale = false))
      .start();
  }
}
