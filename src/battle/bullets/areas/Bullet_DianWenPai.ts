import type { Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import { BaseBullet } from '../BaseBullet';
import { anySpot } from '../spots';

/** The radius of the first and the second slam. */
const REACH = [150, 200];

/** A swatter that slams down on a random segment and its surroundings, twice with a perk. */
export class Bullet_DianWenPai extends BaseBullet {
  /** Filled by the prefab. */
  sp!: Skeleton;

  private slams = 0;

  override onLoad(): void {
    super.onLoad();
    this.sp.onEvent = () => this.hitAround(REACH[this.slams++]);
    this.sp.onComplete = () => this.isCleanBullet();
  }

  protected override begin(): void {
    const spot = anySpot();
    if (!spot) return this.isCleanBullet();
    this.node.worldPosition = spot;
    this.node.angle = 0;
    this.slams = 0;
    const twice = this.skill.skillbuffs.has(BuffType.蚊拍二次伤害);
    this.sp.setAnimation(twice ? 'animation2' : 'animation1', false);
    AudioMgr.playEffect('wq_dianwenpai');
  }

  override onUpdate(): void {
    this.onScaleScope();
  }
}
