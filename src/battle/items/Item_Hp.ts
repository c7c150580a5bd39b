import { Digits } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { withParts } from '@/ui/withParts';
import { Logic_Math } from '../Logic_Math';
import { PoolType } from '../PoolType';
import { Rider } from './Rider';

/** The number that shows a segment's hit points. */
export class Item_Hp extends withParts(Rider, { hpLabel: Digits }) {
  private hp = 0;
  /** The value that the label shows. */
  private shown = -1;

  init(hp: number): void {
    this.wait();
    this.show(hp);
  }

  /** A segment can take hundreds of hits in one update, so only its last one rewrites the label, in the next update. */
  show(hp: number): void {
    this.hp = hp;
    if (hp <= 0) this.write();
  }

  override onUpdate(): void {
    super.onUpdate();
    this.write();
  }

  /** A living segment shows at least 1, and one whose death is due shows nothing. */
  private write(): void {
    const shown = Logic_Math.grainOf(Math.ceil(this.hp));
    if (shown === this.shown) return;
    this.shown = shown;
    this.hpLabel.string = shown > 0 ? Logic_Math.formatBigNumber(shown) : '';
  }

  /** Returns the label to its pool. */
  cleanHp(): void {
    NodePoolMgr.put(PoolType.item_Hp, this.node);
  }
}
