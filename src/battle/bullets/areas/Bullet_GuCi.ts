import type { Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import type { SkillDiLei } from '../../skills/SkillDiLei';
import { LastingBullet } from '../LastingBullet';
import { anySpot } from '../spots';

const SPLINTER = 41;

/**
 * Bone spurs that rise under a segment and damage whatever crawls over them. They sink again, or burst if
 * their own weapon has the perk; other weapons can launch them too.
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

  /** Called when the ejected bone reaches the top of its arc. */
  private burst(): void {
    this.skill.allFenLieAttack(SPLINTER, this.node);
    AudioMgr.playEffect('atk_guci');
  }
}
