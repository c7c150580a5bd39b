import type { Node } from '@/engine';
import { FlyingNumber } from '@/battle/items/FlyingNumber';
import { Logic_Math } from '@/battle/Logic_Math';

/** The damage that a segment takes, in orange. Healing is negative and green. */
export class Item_Hurt_MiNi extends FlyingNumber {
  protected readonly beside: number = 50;
  private isHealing = false;
  private onDone!: () => void;

  init(anchor: Node, value: number, onDone: (number: this) => void): void {
    this.onDone = () => onDone(this);
    this.isHealing = value < 0;
    this.launch(anchor, Math.floor(value), this.beside);
  }

  override absorb(anchor: Node, value: number): boolean {
    return value < 0 === this.isHealing && super.absorb(anchor, Math.floor(value));
  }

  protected write(value: number): void {
    this.txt_hurt.color = value < 0 ? '#18F147' : '#FF9618';
    const size = Logic_Math.formatBigNumber(Math.abs(value));
    this.txt_hurt.string = value < 0 ? `-${size}` : size;
  }

  protected onLanded(): void {
    this.onDone();
  }
}

/** A change of the player's HP: a loss in red with a minus sign, healing in green with a plus sign. */
export class Item_Hurt_MiNi2 extends Item_Hurt_MiNi {
  protected override readonly beside = 0;

  protected override write(lost: number): void {
    this.txt_hurt.color = lost > 0 ? '#E93256' : '#00FF1F';
    this.txt_hurt.string = (lost > 0 ? '-' : '+') + Math.abs(lost);
  }
}
