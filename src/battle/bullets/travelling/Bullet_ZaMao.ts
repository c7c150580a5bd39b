import { random, tween, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { Logic_Math } from '../../Logic_Math';
import { BaseBullet } from '../BaseBullet';
import type { NeedleArgs } from './Bullet_KeDou';

const NEEDLE = 23;
/** The seconds it takes to grow, and the distance it then flies. */
const GROW = 0.5;
const WAY = 500;
/** The range of degrees between needles, and the seconds over which they are launched. */
const STEPS = [10, 20] as const;
const RIPPLE = 0.2;

/** A box of needles that flies straight up or down, swells, and releases a ring of needles. */
export class Bullet_ZaMao extends BaseBullet {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  private isFlying = false;
  private hasArrived = false;

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onEvent = () => this.allFenLieAttack();
    this.skeleton.onComplete = (name) => {
      if (name === 'gongji') this.isCleanBullet();
    };
  }

  protected override begin(): void {
    this.node.angle = 0;
    this.node.scale = 0;
    this.isFlying = false;
    this.hasArrived = false;
    this.skeleton.setAnimation('daiji', true);
    tween(this.node)
      .to(GROW, { scale: this.bulletData.attackscale })
      .call(() => (this.isFlying = true))
      .start();
    AudioMgr.playEffect('atk_zhenEX');
  }

  override onUpdate(dt: number): void {
    if (!this.isFlying || this.hasArrived) return;
    this.onLockAangleMove(this.angle > 0 ? 90 : -90, dt, false);
    if (this.movedis < WAY) return;
    this.hasArrived = true;
    this.skeleton.setAnimation('gongji', false);
  }

  private allFenLieAttack(): void {
    const sendPos = this.node.worldPosition;
    for (const angle of Logic_Math.getRandomCircleAngles(...STEPS)) {
      const iswait = random.next() * RIPPLE;
      void this.skill.sendBullet<NeedleArgs>(NEEDLE, { sendPos, angle, iswait, isFenLie: true });
    }
  }
}
