import { Component, type Point } from '@/engine';
import { isSameLife, type Target } from './Fighter';
import type { MiNiGameMgr } from './MiNiGameMgr';
import { sizeOf } from './nodes';
import { distance, makeAngle, stepTowards } from './vectors';

export interface Shot {
  readonly mgr: MiNiGameMgr;
  readonly target: Target;
  readonly damage: number;
  /** Pixels per second. */
  readonly speed: number;
}

/**
 * A `Fighter`'s bullet, drawn pointing up. It flies to where its target stood, and hits on the first overlap or on
 * arrival, even if the target has walked on. A target that has died meanwhile takes no damage.
 */
export class AimedShot extends Component {
  private shot!: Shot;
  private targetLife = 0;
  private goal!: Point;

  launch(shot: Shot): void {
    this.shot = shot;
    this.targetLife = shot.target.life;
    this.goal = shot.target.node.worldPosition;
    this.node.angle = makeAngle(this.goal, this.node.world);
  }

  override update(dt: number): void {
    const { mgr, target, damage, speed } = this.shot;
    if (mgr.GamePause) return;
    const hasArrived = distance(this.node.world, this.goal) <= speed * dt;
    stepTowards(this.node, this.goal, speed * dt);
    const canHit = isSameLife(target, this.targetLife);
    const touches = canHit && sizeOf(this.node).worldBounds.intersects(sizeOf(target.node).worldBounds);
    if (!hasArrived && !touches) return;
    mgr.recycle(this.node);
    if (canHit) target.onHit(damage);
  }
}
