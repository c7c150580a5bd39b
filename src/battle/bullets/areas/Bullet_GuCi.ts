import type { Skeleton } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { BuffType } from '../../Const_Game';
import type { SkillDiLei } from '../../skills/SkillDiLei';
import { LastingBullet } from '../LastingBullet';
import { anySpot } from '../spots';

const SPLINTER = 41;

/**
 * Spurs that rise under a segment and hurt whoever crawls over them. They sink again, or burst with a perk that
 * only their own weapon has: others may launch them too.
 */
export class Bullet_GuCi extends LastingBullet<SkillDiLei> {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onEvent = () => this.burst();
    this.skeleton.onComplete = (name) => {
      if (this.isover) this.isCleanBullet();
      else if (name === 'animation') this.skeleton.setAnimation('daiji', true);
    };
  }

  protected override begin(): void {
    super.begin();
    const spot = anySpot();
    if (!spot) return this.isCleanBullet();
    this.node.worldPosition = spot;
    this.skeleton.setAnimation('animation', false);
    AudioMgr.playEffect('launch_guci');
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.hitTouched(dt);
    this.stay(dt);
  }

  protected override onClose(): void {
    const bursts = this.skill.skillbuffs.has(BuffType.爆炸碎裂);
    this.skeleton.setAnimation(bursts ? 'animation2' : 'animation3', false);
  }

  /** The bone that it has shot up is at its height. */
  private burst(): void {
    this.skill.allFenLieAttack(SPLINTER, this.node);
    AudioMgr.playEffect('atk_guci');
  }
}
