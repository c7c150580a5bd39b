import { point, type Opacity, type Point, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { BuffType } from '../../Const_Game';
import { Logic_Math } from '../../Logic_Math';
import { BaseBullet } from '../BaseBullet';

/** The roller's starting height above the muzzle. */
const ABOVE = 130;
/** The distance from its start at which a returning roller begins to fade. */
const FADES_AT = 100;

/**
 * A roller that winds up and rolls through everything until it leaves the screen. With a perk, it rolls back.
 */
export class Bullet_AnMoBang extends BaseBullet {
  /** Filled by the prefab. */
  anmobang!: Skeleton;
  op!: Opacity;

  private state: 'winding' | 'out' | 'back' = 'winding';
  private defpos: Point = point();

  override onLoad(): void {
    super.onLoad();
    this.anmobang.onComplete = (name) => {
      if (name !== 'daiji') return;
      this.state = 'out';
      this.anmobang.setAnimation('gongji', true);
    };
  }

  protected override setBulletLocation(): void {
    const { x, y } = this.skill.sendNode.world;
    this.node.worldPosition = this.defpos = point(x, y + ABOVE);
    // The skeleton points up.
    this.node.angle = this.angle - 90;
  }

  protected override begin(): void {
    this.state = 'winding';
    this.op.opacity = 255;
    this.anmobang.setAnimation('daiji', false);
    AudioMgr.playEffect('launch_amb');
  }

  override onUpdate(dt: number): void {
    if (this.state === 'winding') return;
    this.onScaleScope();
    // A roller that has grown is heavier.
    this.shot.strength = this.node.scale / this.bulletData.attackscale;
    if (this.state === 'out') this.rollOut(dt);
    else this.rollBack(dt);
  }

  private rollOut(dt: number): void {
    this.onLockAangleMove(this.angle, dt, false);
    if (!Logic_Math.isOutScreen(this.node)) return;
    if (!this.skill.skillbuffs.has(BuffType.反方向后退)) return this.isCleanBullet();
    this.state = 'back';
    this.node.angle += 180;
  }

  private rollBack(dt: number): void {
    const isNear = this.distanceTo(this.defpos) < FADES_AT;
    this.onLockAangleMove(Logic_Math.getAngle(this.defpos, this.node.world), dt, false);
    if (isNear) this.fade(this.op);
  }
}
