import { Component, tween, type Label, type Sprite } from '@/engine';
import type { UnitRow } from './field';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

const COUNT_COLORS = { ready: '#FFE36B', empty: '#C9CFE0' };

/** A unit card. It recharges, and then holds one unit until that is placed. */
export class MiNiGame46Pitch extends Component {
  declare readonly icon: Sprite;
  /** Covers the share of the recharge that is still to come. */
  declare readonly mask: Sprite;
  declare readonly numLabel: Label;

  data!: UnitRow;
  /** The number of ready units: 0 or 1. */
  amount = 0;

  initData(row: UnitRow): void {
    this.data = row;
    mgr.loadIcon(this.icon, row.img);
    this.recharge();
  }

  reduceAmount(): void {
    this.amount--;
    this.recharge();
  }

  private recharge(): void {
    this.show();
    this.mask.filled = 1;
    tween(this.mask)
      .to(this.data.refreshCd, { filled: 0 })
      .call(() => this.startCd())
      .start();
  }

  /** Runs when the recharge has ended. */
  private startCd(): void {
    this.amount++;
    this.show();
    tween(this.icon.node).to(0.1, { scale: 1.25 }).to(0.25, { scale: 1 }, { easing: 'backOut' }).start();
  }

  private show(): void {
    const isReady = this.amount > 0;
    this.mask.node.active = !isReady;
    this.numLabel.string = `x${this.amount}`;
    this.numLabel.color = isReady ? COUNT_COLORS.ready : COUNT_COLORS.empty;
  }
}
