import { Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import { LastingBullet } from '../LastingBullet';

const BOLT = 3;
/** Degrees per update. */
const SPIN = 5;

/**
 * An ice shard that flies a fixed distance, then rests and periodically damages all that it touches. With
 * perks, it throws one bolt and one smaller shard (`isFenLie`) per second while it rests.
 */
export class Bullet_BingHua extends withParts(LastingBullet, { rotationNode: Node }) {
  /** The distance to fly. */
  private movedistag = 0;
  /** Seconds until its next throw. */
  private sendmintime = 0;
  /** The bolts and shards left to throw. */
  private otheratkcount = 0;
  private fenliecount = 0;

  protected override begin(): void {
    super.begin();
    const { attackscope } = this.bulletData;
    const { isFenLie } = this.otherArgs;
    const { skillbuffs } = this.skill;
    this.movedistag = isFenLie ? attackscope / 2 : attackscope;
    this.sendmintime = 0;
    this.otheratkcount = isFenLie ? 0 : (skillbuffs.first(BuffType.攻击释放其他攻击)?.value[0] ?? 0);
    this.fenliecount = isFenLie ? 0 : (skillbuffs.first(BuffType.子弹击中分裂效果)?.value[0] ?? 0);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.rotationNode.angle += SPIN;
    if (this.movedis <= this.movedistag) this.onLockAangleMove(this.angle, dt, false);
    else {
      this.stay(dt);
      if (this.isover) return;
      this.sendmintime -= dt;
      if (this.sendmintime <= 0) this.throwSome();
    }
    this.hitTouched(dt);
  }

  private throwSome(): void {
    this.sendmintime += 1;
    if (this.otheratkcount-- > 0) this.angleAttack(BOLT);
    if (this.fenliecount-- > 0) this.angleAttack(this.bulletId);
  }

  private angleAttack(bulletId: number): void {
    const angle = CommonUtils.limitInteger(0, 360);
    void this.skill.sendBullet(bulletId, { sendPos: this.node.worldPosition, angle, isFenLie: true });
  }
}
