import type { Opacity, Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import type { LaunchArgs } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';

export interface HammerArgs extends LaunchArgs {
  /** Mirrored: the swab stands at the left edge and strikes to the right. */
  isScale?: boolean;
}

const FADE = 0.1;

/** A giant swab that comes down like a hammer from an edge of the screen. */
export class Bullet_BangZhi_chui extends BaseBullet<BaseSkill, HammerArgs> {
  /** Filled by the prefab. */
  ani!: Skeleton;
  uiopacity!: Opacity;

  override onLoad(): void {
    super.onLoad();
    this.ani.onComplete = () => this.fadeAway(this.uiopacity, FADE);
  }

  protected override begin(): void {
    this.node.angle = 0;
    if (this.otherArgs.isScale) this.node.scaleX *= -1;
    this.uiopacity.opacity = 255;
    this.ani.setAnimation('animation', false);
    AudioMgr.playEffect('atk_gun');
  }
}
