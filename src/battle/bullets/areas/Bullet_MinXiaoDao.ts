import { random, type Opacity, type Skeleton } from '@/engine';
import type { BaseSkill } from '../../skills/BaseSkill';
import type { KnifeArgs } from '../../skills/SkillMinXiaoDao';
import { BaseBullet } from '../BaseBullet';

const CUTS = 2;
/** Seconds: the longest wait for the first cut, and the pause before the next. */
const RIPPLE = 0.5;
const PAUSE = 0.2;

/** A scalpel that follows its segment invisibly, and appears for each cut. */
export class Bullet_MinXiaoDao extends BaseBullet<BaseSkill, KnifeArgs> {
  /** Filled by the prefab. */
  skeleton!: Skeleton;
  uiopic!: Opacity;

  private waitTime = 0;
  private playcount = 0;

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onEvent = () => this.cut();
    this.skeleton.onComplete = () => {
      if (--this.playcount > 0) this.lurk(PAUSE);
      else this.isCleanBullet();
    };
  }

  protected override begin(): void {
    const { tagNode, index } = this.otherArgs;
    if (!tagNode.nowTagNode) return this.isCleanBullet();
    this.node.worldPosition = tagNode.nowTagNode.world;
    // The damage ramp of a perk counts over the whole volley.
    this.shot.addAtkCount = index;
    this.playcount = CUTS;
    this.lurk(random.next() * RIPPLE);
  }

  override onUpdate(dt: number): void {
    const body = this.otherArgs.tagNode.nowTagNode;
    if (body) this.node.worldPosition = body.world;
    this.waitTime -= dt;
    if (this.waitTime <= 0) this.setAni();
  }

  private lurk(seconds: number): void {
    this.uiopic.opacity = 0;
    this.waitTime = seconds;
  }

  private setAni(): void {
    this.waitTime = Infinity;
    this.uiopic.opacity = 255;
    this.node.angle = random.next() * 360;
    this.skeleton.setAnimation('attack_1', false);
  }

  private cut(): void {
    const { tagNode } = this.otherArgs;
    tagNode.beHitBy(this);
    this.addAtkOneTagCount(tagNode);
  }
}
