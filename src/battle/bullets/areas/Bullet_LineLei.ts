import { Node, type Opacity } from '@/engine';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import type { JumpArgs, SkillChuChangQi } from '../../skills/SkillChuChangQi';
import { BaseBullet } from '../BaseBullet';
import { stretch } from '../spots';

/** The line's length at scale 1, and its scale growth per second. */
const LENGTH = 500;
const GROWTH = 39;
/** Seconds that the line stays after its strike, and how many of those it fades. */
const GLOW = 0.5;
const FADE = 0.3;
/** The fraction of damage lost per jump, and the loss that applies once that would exceed 100 %. */
const LOSS = 0.3;
const FAR_LOSS = 0.7;

/**
 * One jump of chain lightning to a random segment of the same chain. It strikes once, then launches a weaker
 * jump.
 */
export class Bullet_LineLei extends withParts(BaseBullet<SkillChuChangQi, JumpArgs>, {
  /** The line. */
  xian: Node,
  /** The ball where it ends. */
  dianqiu: Node,
}) {
  /** Set by the prefab. */
  uiop!: Opacity;

  /** Null once the jump has struck. */
  private endFendDuan: Segment | null = null;
  /** The scale at which the line reaches its target. */
  private full = 0;

  protected override begin(): void {
    const { startFendDuan, attenuationCount } = this.otherArgs;
    this.endFendDuan = this.getNoRepetition(true, 0, startFendDuan.nowParent);
    const end = this.endFendDuan?.nowTagNode?.world;
    if (!end) return this.isCleanBullet();
    const loss = this.getAttenuationValue() * attenuationCount;
    this.shot.strength = 1 - (loss > 1 ? FAR_LOSS : loss);
    this.uiop.opacity = 255;
    this.node.angle = 0;
    this.dianqiu.worldPosition = end;
    stretch(this.xian, LENGTH, end);
    this.full = this.xian.scaleX;
    this.xian.scaleX = 0;
  }

  override onUpdate(dt: number): void {
    if (!this.endFendDuan) return;
    this.xian.scaleX = Math.min(this.xian.scaleX + GROWTH * dt, this.full);
    if (this.xian.scaleX === this.full) this.strike(this.endFendDuan);
  }

  private getAttenuationValue(): number {
    return LOSS * (1 - this.skill.skillbuffs.sum(BuffType.穿透伤害衰减值缩减) / 100);
  }

  private strike(target: Segment): void {
    const { tanshecount, attenuationCount } = this.otherArgs;
    this.endFendDuan = null;
    target.beHitBy(this);
    if (tanshecount > 1)
      this.skill.sendLineLeiBullet(target, this.dianqiu.worldPosition, tanshecount - 1, attenuationCount + 1);
    this.fadeAway(this.uiop, FADE, GLOW - FADE);
  }
}
