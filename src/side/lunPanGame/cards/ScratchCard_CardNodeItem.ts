import type { Sprite } from '@/engine';
import { PerkCard } from './PerkCard';
import type { ScratchCard } from './ScratchCard';

/** A card that is rubbed open. */
export class ScratchCard_CardNodeItem extends PerkCard {
  /** Set by the prefab: the foil, its seal, and the seal's image for each position in the deck. */
  CardNode!: ScratchCard;
  card_mask!: Sprite;
  covers!: readonly string[];

  /** Covered cards show the player what they held. */
  override onVolley(): void {
    super.onVolley();
    this.CardNode.remove();
  }

  protected showCover(index: number): void {
    this.card_mask.path = this.covers[index];
    this.CardNode.onOpen = () => this.open();
  }
}
