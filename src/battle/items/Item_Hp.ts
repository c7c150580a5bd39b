import type { Digits } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { Rider } from './Rider';

/** The number that shows a segment's hit points. */
export class Item_Hp extends Rider {
  /** Filled by the prefab. */
  hpLabel!: Digits;
  /** The value that the label shows. */
  private shown = -1;

  init(hp: number): void {
    this.wait();
    this.show(hp);
  }

  /**
   * A living segment shows at least 1, and one whose death is due shows nothing. Most hits don't change an abbreviated
   * number, so the label is rarely rewritten.
   */
  show(hp: number): void {
    const shown = Logic_Math.grainOf(Math.ceil(hp));
    if (shown === this.shown) return;
    this.shown = shown;
    this.hpLabel.string = shown > 0 ? Logic_Math.formatBigNumber(shown) : '';
  }

  cleanHp(): void {
    NodePoolMgr.put(PoolType.item_Hp, this.node);
  }
}
