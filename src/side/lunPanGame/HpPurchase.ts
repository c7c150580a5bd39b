import { Component, type Label } from '@/engine';
import type { HealthBar } from './HealthBar';

export interface HpOffer {
  /** In HP. */
  readonly price: number;
  /** The price as the button shows it. */
  readonly caption: string;
  /** How often it can be bought before the button hides. */
  readonly limit: number;
  readonly onBought: () => void;
}

/** A button that sells an extra for HP. */
export class HpPurchase extends Component {
  /** Set by the prefab. */
  costBlood!: Label;
  health!: HealthBar;

  private current!: HpOffer;
  private bought = 0;

  override onLoad(): void {
    this.node.on('click', this.buy, this);
  }

  offer(offer: HpOffer): void {
    this.current = offer;
    this.bought = 0;
    this.costBlood.string = offer.caption;
    this.node.active = offer.limit > 0;
  }

  private buy(): void {
    const { price, limit, onBought } = this.current;
    if (!this.health.pay(price)) return;
    this.node.active = ++this.bought < limit;
    onBought();
  }
}
