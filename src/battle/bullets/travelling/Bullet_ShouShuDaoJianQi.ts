import type { Skeleton } from '@/engine';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';
import type { ScalpelArgs } from '../swinging/Bullet_DaShouShuDao';

/** The wave of a scalpel's sweep: it flies straight through everything. */
export class Bullet_ShouShuDaoJianQi extends BaseBullet<BaseSkill, ScalpelArgs> {
  /** Filled by the prefab. */
  ani!: Skeleton;

  protected override begin(): void {
    this.ani.setAnimation(this.otherArgs.isRedColor ? 'baoji' : 'dandao', true);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.onLockAangleMove(this.angle, dt);
    this.isOutScreen();
  }
}
