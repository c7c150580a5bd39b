import type { Digits } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { Rider } from './Rider';

/** The hit points of a segment, and the number that shows them. */
export class Item_Hp extends Rider {
  /** Filled by the prefab. */
  hpLabel!: Digits;
  hpChang = 0;
  /** The value that the label shows. */
  private shown = -1;

  init(hp: number): void {
    this.hpChang = hp;
    this.wait();
    this.write();
  }

  subHp(amount: number): void {
    this.hpChang = Math.max(0, this.hpChang - amount);
    this.write();
  }

  isDie(): boolean {
    return this.hpChang <= 0;
  }

  cleanHp(): void {
    NodePoolMgr.put(PoolType.item_Hp, this.node);
  }

  /**
   * A living segment shows at least 1, and one whose death is due shows nothing. Most hits don't change an abbreviated
   * number, so the label is rarely rewritten.
   */
  private write(): void {
    const shown = Logic_Math.grainOf(Math.ceil(this.hpChang));
    if (shown === this.shown) return;
    this.shown = shown;
    this.hpLabel.string = shown > 0 ? Logic_Math.formatBigNumber(shown) : '';
  }
}
