import { animationTime, type Skeleton } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { abnormalType, EffectType } from '../Const_Game';
import type { Bullet, Hitter, Segment } from '../contracts';
import { EffectFactory } from '../factories/EffectFactory';

export interface EffectArgs {
  /** For a status: its duration and tick interval (0 for none) in seconds, its segment and its kind. */
  continuetime?: number;
  dealytime?: number;
  tagFenDuan?: Segment;
  abnormalType?: abnormalType;
  /** For an impact: the segments that it hits, and after how many seconds (0 for at its end). */
  arrFenDuan?: readonly Segment[];
  attacktime?: number;
  /** The source of the damage. The default is the bullet, which may be on another flight by then. */
  hitter?: Hitter;
}

/**
 * A visual effect above the chains. An impact plays once at its bullet's position and may deal damage. A
 * status follows a segment, may damage it periodically, and removes itself from the segment however it is
 * recycled.
 */
export class BaseEffect extends ResKeeper {
  /** Filled by the prefab. Static marks have no skeleton. */
  skeleton: Skeleton | null = null;

  private effectType = EffectType.oneTime;
  private args: EffectArgs = {};
  private hitter: Hitter | null = null;
  private left = 0;
  private untilHit = 0;

  init(effectId: number, effectType: EffectType, bullet: Bullet, args: EffectArgs = {}): void {
    this.effectType = effectType;
    this.args = args;
    this.hitter = args.hitter ?? bullet;
    this.left = args.continuetime ?? 0;
    this.untilHit = args.dealytime ?? 0;
    const lasting = effectType === EffectType.continuous;
    this.skeleton?.setAnimation(Excel.dragoneffect(effectId)!.effectaniname, lasting);
    // A hundred statuses may show at once, so their loops share precomputed frames, each from its own start.
    if (this.skeleton) this.skeleton.behind = animationTime();
    if (lasting) return;
    this.node.worldPosition = bullet.node.worldPosition;
    if (args.attacktime) this.scheduleOnce(this.beHit, args.attacktime);
  }

  override start(): void {
    if (this.skeleton) this.skeleton.onComplete = () => this.finish();
  }

  override onDisable(): void {
    const { tagFenDuan, abnormalType: kind } = this.args;
    if (this.effectType === EffectType.continuous && kind) tagFenDuan?.removeAbnormal(kind);
  }

  /** Called when an impact's animation has ended. */
  private finish(): void {
    if (this.effectType !== EffectType.oneTime) return;
    if (!this.args.attacktime) this.beHit();
    EffectFactory.putNode(this.node);
  }

  private beHit(): void {
    for (const segment of this.args.arrFenDuan ?? []) segment.beHitBy(this.hitter!, this.args.abnormalType);
  }

  /** Statuses follow their segment. */
  override onUpdate(dt: number): void {
    if (this.effectType !== EffectType.continuous) return;
    const { tagFenDuan: segment, dealytime, abnormalType: kind } = this.args;
    const body = segment?.isDie ? null : segment?.nowTagNode;
    if (!segment || !body) {
      EffectFactory.putNode(this.node);
      return;
    }
    this.node.worldPosition = body.world;
    this.left -= dt;
    if (dealytime) {
      this.untilHit -= dt;
      if (this.untilHit <= 0) {
        this.untilHit += dealytime;
        segment.beHitBy(this.hitter!, kind);
      }
    }
    if (this.left <= 0) EffectFactory.putNode(this.node);
  }
}
