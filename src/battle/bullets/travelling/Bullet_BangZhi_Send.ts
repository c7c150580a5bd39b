import { Node, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import { Logic_Math } from '../../Logic_Math';
import { LastingBullet } from '../LastingBullet';

const FIREBALL = 39;
/** Seconds that it keeps flying after its first contact, and between two pairs of fireballs. */
const COAST = 0.5;
const FIRE_GAP = 1;
/** The final slash's scale and radius. */
const SLASH_SCALE = 2;
const SLASH_RADIUS = 250;

/** A swab that spins into the chains, stops there, and periodically damages all that it touches. */
export class Bullet_BangZhi_Send extends withParts(LastingBullet, {
  /** The skeleton's two tips. */
  send1: Node,
  send2: Node,
}) {
  /** Set by the prefab. */
  skeleton!: Skeleton;

  /** True after the first contact. */
  private isattack = false;
  private coast = 0;
  /** Seconds until its next fireballs. */
  private jianxi = 0;

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onEvent = () => this.hitAround(SLASH_RADIUS);
    this.skeleton.onComplete = (name) => {
      if (name === 'gongji3') this.isCleanBullet();
    };
  }

  protected override begin(): void {
    super.begin();
    this.isattack = false;
    this.coast = COAST;
    this.jianxi = FIRE_GAP;
    this.popIn();
    this.skeleton.setAnimation('gongji2', true);
    AudioMgr.playEffect('launch_mq');
  }

  protected override onHit(): void {
    this.isattack = true;
  }

  override onUpdate(dt: number): void {
    this.hitTouched(dt);
    if (this.isover) return;
    this.onScaleScope();
    if (this.isattack) this.coast -= dt;
    if (this.isattack ? this.coast > 0 : this.movedis < this.bulletData.attackscope) {
      this.onLockAangleMove(this.angle, dt, false);
      if (Logic_Math.isOutScreen(this.node, 0)) this.colliderCleanBullet();
      return;
    }
    this.stay(dt);
    if (!this.isover && this.skill.skillbuffs.has(BuffType.棉签火球)) this.spitFire(dt);
  }

  private spitFire(dt: number): void {
    this.jianxi -= dt;
    if (this.jianxi > 0) return;
    this.jianxi += FIRE_GAP;
    for (const { worldPosition: sendPos } of [this.send1, this.send2])
      void this.skill.sendBullet(FIREBALL, { sendPos, angle: Logic_Math.getAngle(sendPos, this.node.world) });
    AudioMgr.playEffect('atk_hq');
  }

  protected override onClose(): void {
    if (!this.skill.skillbuffs.has(BuffType.棉签圆形斩)) return super.onClose();
    this.node.scale = this.bulletData.attackscale * SLASH_SCALE;
    this.skeleton.setAnimation('gongji3', false);
    AudioMgr.playEffect('atk_mq2');
  }
}
