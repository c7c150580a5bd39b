import type { Node, Opacity } from '@/engine';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import type { JumpArgs, SkillChuChangQi } from '../../skills/SkillChuChangQi';
import { BaseBullet } from '../BaseBullet';
import { stretch } from '../spots';

/** How long the line is drawn, and what its scale gains in a second. */
const LENGTH = 500;
const GROWTH = 39;
/** Seconds that it is seen after its strike, and those of them in which it fades. */
const GLOW = 0.5;
const FADE = 0.3;
/** The share of harm lost with each jump, and what is lost once that would be more than all. */
const LOSS = 0.3;
const FAR_LOSS = 0.7;

/** One jump of lightning, to any segment of the same chain. It strikes once and sends the next, weaker one. */
export class Bullet_LineLei extends BaseBullet<SkillChuChangQi, JumpArgs> {
  /** Filled by the prefab: the line, and the ball where it ends. */
  xian!: Node;
  dianqiu!: Node;
  uiop!: Opacity;

  /** None once it has struck. */
  private endFendDuan: Segment | null = null;
  /** The line's scale when it is there. */
  private full = 0;

  protected override begin(): void {
    const { startFendDuan, attenuationCount } = this.otherArgs;
    this.endFendDuan = this.getNoRepetition(true, 0, startFendDuan.nowParent);
    const end = this.endFendDuan?.nowTagNode?.world;
    if (!end) return this.isCleanBullet();
    const loss = this.getAttenuationValue() * attenuationCount;
    this.strength = 1 - (loss > 1 ? FAR_LOSS : loss);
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
