import { view, type Collider, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import { BaseBullet } from '../BaseBullet';

const GROW = 'animation';
const SLAP = 'animation2';
const SPIN = 'animation3';
/** Seconds of wind-up before a slap, during which the colliders are off. */
const WIND_UP = 0.1;
const SPIN_REACH = 250;

/** A hair that grows out of the floor and slaps towards the middle of the screen. A perk lets it whip all round. */
export class Bullet_LiangGenMao extends BaseBullet {
  /** Filled by the prefab. */
  bulletAni!: Skeleton;
  collders: readonly Collider[] = [];

  private isPlaySound = false;

  override onLoad(): void {
    super.onLoad();
    this.bulletAni.onComplete = (name) => (name === GROW ? this.strike() : this.isCleanBullet());
    this.bulletAni.onEvent = (_, name) => {
      if (name === SPIN) this.whip();
    };
  }

  protected override begin(): void {
    const { node } = this;
    node.angle = 0;
    if (node.world.x <= view.width / 2) node.scaleX *= -1;
    this.isPlaySound = false;
    this.arm(false);
    this.bulletAni.setAnimation(GROW, false);
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    if (!this.isPlaySound) AudioMgr.playEffect('atk_mao2');
    this.isPlaySound = true;
  }

  private strike(): void {
    const spins = this.skill.skillbuffs.has(BuffType.攻击旋转一圈攻击);
    this.bulletAni.setAnimation(spins ? SPIN : SLAP, false);
    if (!spins) this.scheduleOnce(() => this.arm(true), WIND_UP);
  }

  private arm(hits: boolean): void {
    for (const collider of this.collders) collider.enabled = hits;
  }

  private whip(): void {
    this.hitAround(SPIN_REACH);
    AudioMgr.playEffect('atk_mao');
  }
}
