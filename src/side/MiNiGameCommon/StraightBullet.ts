import { Component, type Collider } from '@/engine';
import type { MiNiGameMgr } from './MiNiGameMgr';

export interface Flight {
  readonly mgr: MiNiGameMgr;
  /** Pixels per second. */
  readonly speed: number;
  /** The bullet is recycled at this height of its layer. */
  readonly endY: number;
}

/** A bullet that flies straight up, except during a pause. Its targets work out the damage. */
export class StraightBullet extends Component {
  /** The bullet that a collider belongs to, if any. */
  static of(collider: Collider): StraightBullet | null {
    return collider.getComponent(StraightBullet);
  }

  private flight!: Flight;
  private hits = 0;

  launch(flight: Flight): void {
    this.flight = flight;
    this.hits = 0;
  }

  /** A target calls this after each hit. The bullet is spent on its `pierce`th. */
  countHit(pierce = 1): void {
    if (++this.hits >= pierce) this.flight.mgr.recycle(this.node);
  }

  override update(dt: number): void {
    const { mgr, speed, endY } = this.flight;
    if (mgr.GamePause) return;
    this.node.y += speed * dt;
    if (this.node.y >= endY) mgr.recycle(this.node);
  }
}
