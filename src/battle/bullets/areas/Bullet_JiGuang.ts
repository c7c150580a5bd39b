import { Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import type { BaseSkill } from '../../skills/BaseSkill';
import type { RayArgs } from '../../skills/SkillJiGuang';
import { LastingBullet } from '../LastingBullet';

/**
 * A ray from the muzzle across the whole field. It moves and turns with the hero, and damages all that it
 * touches.
 */
export class Bullet_JiGuang extends withParts(LastingBullet<BaseSkill, RayArgs>, {
  /** The normal and the large ray, both along y and each with its collider. */
  jiguang: Skeleton,
  jiguang1: Skeleton,
}) {
  private get shown(): Skeleton {
    return this.jiguang.node.active ? this.jiguang : this.jiguang1;
  }

  override onLoad(): void {
    super.onLoad();
    this.jiguang.onComplete = this.jiguang1.onComplete = (name) => {
      if (name === 'chuxian') this.shown.setAnimation('animation', true);
      else if (name === 'xiaoshi') this.isCleanBullet();
    };
  }

  protected override begin(): void {
    super.begin();
    const isLarge = this.skill.skillbuffs.has(BuffType.攻击体积变大);
    this.jiguang.node.active = !isLarge;
    this.jiguang1.node.active = isLarge;
    this.shown.setAnimation('chuxian', false);
    this.follow();
    AudioMgr.playEffect('atk_bcgm');
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.follow();
    this.hitTouched(dt);
    this.stay(dt);
  }

  private follow(): void {
    this.node.angle = this.skill.aim - 90 + (this.otherArgs.offangle ?? 0);
    this.node.worldPosition = this.skill.sendNode.world;
  }

  protected override onClose(): void {
    this.shown.setAnimation('xiaoshi', false);
  }
}
