import { Component, Label, stopTweens, tween } from '@/engine';
import { Logic_Game } from '../Logic_Game';

/** Counts the coins that arrive in the coin dungeon. */
export class CoinCounter extends Component {
  static readonly parts = { coinCount: Label };
  declare readonly coinCount: Label;

  /** What is shown, on its way to what has arrived. */
  private readonly shown = { value: 0 };
  private nowhavecoin = 0;
  private nowaddcoin = 0;
  private isPulsing = false;

  /** Shares that arrive while it is counting are counted as one. */
  addCoin(amount: number): void {
    this.nowaddcoin += amount;
    const { shown } = this;
    const sum = this.nowhavecoin + this.nowaddcoin;
    stopTweens(shown);
    tween(shown, this.node)
      .to(
        0.2,
        { value: sum },
        { onUpdate: ({ value }) => (this.coinCount.string = String(Math.floor(value))) },
      )
      .call(() => {
        this.nowaddcoin = 0;
        Logic_Game.havecoint = this.nowhavecoin = Math.floor(sum);
      })
      .start();
    this.pulse();
  }

  private pulse(): void {
    if (this.isPulsing) return;
    this.isPulsing = true;
    tween(this.node)
      .to(0.1, { scale: 1.2 })
      .to(0.1, { scale: 1 })
      .call(() => (this.isPulsing = false))
      .start();
  }
}
