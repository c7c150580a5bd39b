import type { Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { BuffType } from '../Const_Game';
import { LastingBullet } from './LastingBullet';

const BOLT = 3;
/** Degrees that it spins at each update. */
const SPIN = 5;

/**
 * A shard that flies a fixed way, rests there, and hurts in its rhythm all that touch it. While it rests, perks
 * let it throw bolts and smaller shards (`isFenLie`), one of each every second.
 */
export class Bullet_BingHua extends LastingBullet {
  /** Filled by the prefab. */
  rotationNode!: Node;

  private way = 0;
  private untilThrow = 0;
  private bolts = 0;
  private shards = 0;

  protected override begin(): void {
    super.begin();
    const { attackscope } = this.bulletData;
    const { isFenLie } = this.otherArgs;
    const { skillbuffs } = this.skill;
    this.way = isFenLie ? attackscope / 2 : attackscope;
    this.untilThrow = 0;
    this.bolts = isFenLie ? 0 : (skillbuffs.first(BuffType.攻击释放其他攻击)?.value[0] ?? 0);
    this.shards = isFenLie ? 0 : (skillbuffs.first(BuffType.子弹击中分裂效果)?.value[0] ?? 0);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.rotationNode.angle += SPIN;
    if (this.movedis <= this.way) this.onLockAangleMove(this.angle, dt, false);
    else {
      this.stay(dt);
      if (this.isover) return;
      this.untilThrow -= dt;
      if (this.untilThrow <= 0) this.throwSome();
    }
    this.hitTouched(dt);
  }

  private throwSome(): void {
    this.untilThrow += 1;
    if (this.bolts-- > 0) this.throwOne(BOLT);
    if (this.shards-- > 0) this.throwOne(this.bulletId);
  }

  private throwOne(bulletId: number): void {
    const angle = CommonUtils.limitInteger(0, 360);
    void this.skill.launch(bulletId, { sendPos: this.node.worldPosition, angle, isFenLie: true });
  }
}
