import { Component, Sprite, stopTweens, tween, type Node } from '@/engine';
import { sizeOf } from './nodes';
import { clamp } from './vectors';

export const BAR_FILLS = { friend: '#5CDB4A', enemy: '#FF5468' } as const;

const TRAIL_DELAY = 0.1;
const TRAIL_SECONDS = 0.1;

/** A life bar whose child "Bar" is the fill, and whose white child "blood_bai" trails behind each loss. */
export class HpBar extends Component {
  /** The fill's width at full life. */
  declare readonly length: number;

  private share = 1;

  /** From 0 to 1. */
  get progress(): number {
    return this.share;
  }

  set progress(share: number) {
    this.share = clamp(share, 0, 1);
    sizeOf(this.fill).width = this.width;
    // A pending call keeps its delay, so the trail also follows under constant fire.
    this.scheduleOnce(this.catchUp, TRAIL_DELAY);
  }

  /** Fills the bar at once, for a unit that comes out of its pool. */
  refill(): void {
    this.share = 1;
    sizeOf(this.fill).width = sizeOf(this.trail).width = this.length;
  }

  private get fill(): Node {
    return this.node.getChildByName('Bar')!;
  }

  private get trail(): Node {
    return this.node.getChildByName('blood_bai')!;
  }

  /** Any life at all shows as at least the fill's two end caps. */
  private get width(): number {
    const [left, , right] = this.fill.getComponent(Sprite)!.picture?.insets ?? [0, 0, 0];
    return this.share === 0 ? 0 : Math.max(left + right, this.share * this.length);
  }

  private catchUp(): void {
    const size = sizeOf(this.trail);
    stopTweens(size);
    tween(size).to(TRAIL_SECONDS, { width: this.width }).start();
  }
}
