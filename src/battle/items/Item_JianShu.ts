import { Opacity } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { abnormalType } from '../Const_Game';
import type { Chain, ChainStatus } from '../contracts';
import { PoolType } from '../PoolType';

/** The opacity that the mark loses during its last second. */
const FADE = 300;

/** The mark on the head of a slowed chain. It tracks the status itself, so any clean-up can recycle it. */
export class Item_JianShu extends ResKeeper {
  private chain: Chain | null = null;
  private slow: ChainStatus | null = null;

  init(chain: Chain): void {
    this.chain = chain;
    this.slow = chain.abnormalType.get(abnormalType.jiansu) ?? null;
    this.update();
  }

  override update(): void {
    const { chain, slow } = this;
    const head = chain?.nowHead;
    if (!head || !slow || chain.isOver || chain.abnormalType.get(abnormalType.jiansu) !== slow) {
      NodePoolMgr.put(PoolType.item_jianshu, this.node);
      return;
    }
    this.node.worldPosition = head.worldPosition;
    this.node.getComponent(Opacity)!.opacity = slow.continuetime > 0 ? 255 : 255 - FADE * (1 - slow.waittime);
  }
}
