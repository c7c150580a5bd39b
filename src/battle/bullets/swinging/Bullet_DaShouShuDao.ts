import type { Node, Skeleton } from '@/engine';
import type { LaunchArgs } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';

export interface ScalpelArgs extends LaunchArgs {
  /** The number of sweeps. */
  hitTime?: number;
  /** The red look of guaranteed critical hits. */
  isRedColor?: boolean;
}

/** Sweeps per second, and the degrees of each. */
const PACE = 1.9;
const SWEEP = 180;

/**
 * The big scalpel, which sweeps half a turn from left to right across the aim, and back and forth with a
 * perk.
 */
export class Bullet_DaShouShuDao extends BaseBullet<BaseSkill, ScalpelArgs> {
  /**
   * Filled by the prefab. The holder carries the skeleton and the blade's collider, and is mirrored for a
   * return sweep.
   */
  spineFatherNode!: Node;
  daoSkeleton!: Skeleton;
  colliderNode!: Node;

  private hitTime = 0;
  /** The progress of the current sweep, from 0 to 1. */
  private delateTime = 0;

  protected override begin(): void {
    this.node.angle = this.angle - 90;
    this.hitTime = this.otherArgs.hitTime ?? 1;
    this.beginPass(1);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.delateTime += PACE * dt;
    if (this.delateTime < 1) this.colliderNode.angle = SWEEP * (0.5 - this.delateTime);
    else if (--this.hitTime > 0) this.beginPass(-this.spineFatherNode.scaleX);
    else this.isCleanBullet();
  }

  private beginPass(direction: number): void {
    const { colliderNode: blade } = this;
    this.delateTime = 0;
    this.spineFatherNode.scaleX = direction;
    this.daoSkeleton.setAnimation(this.otherArgs.isRedColor ? 'baoji' : 'gongji', false);
    blade.angle = SWEEP / 2;
    // Reset the contacts, so that a segment at the turning point is hit again.
    blade.active = false;
    this.activeBullets.clear();
    blade.active = true;
  }
}
