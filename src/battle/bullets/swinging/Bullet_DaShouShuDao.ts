import type { Node, Skeleton } from '@/engine';
import type { LaunchArgs } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';

export interface ScalpelArgs extends LaunchArgs {
  /** How often it sweeps. */
  hitTime?: number;
  /** The look of one that always crits. */
  isRedColor?: boolean;
}

/** Passes a second, and the degrees of each. */
const PACE = 1.9;
const SWEEP = 180;

/** The big scalpel: it sweeps half a turn from the left of the aim to its right, with a perk back and forth. */
export class Bullet_DaShouShuDao extends BaseBullet<BaseSkill, ScalpelArgs> {
  /** Filled by the prefab. The holder bears the figure and the blade that hits; a pass back is its mirror image. */
  spineFatherNode!: Node;
  daoSkeleton!: Skeleton;
  colliderNode!: Node;

  private hitTime = 0;
  /** Of the present pass, from 0 to 1. */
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
    // Lifted for a moment, so that the segment on which it turns is new to it as well.
    blade.active = false;
    this.activeBullets.clear();
    blade.active = true;
  }
}
