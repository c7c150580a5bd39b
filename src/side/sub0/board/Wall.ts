import { Digits, Label, Node, Opacity, tween } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { withParts } from '@/ui/withParts';
import { ATTR_BUFF } from '../Attributes';
import { Game0Data, type BuffData, type WallData } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import type { Ball } from './Ball';
import { BouncyBody } from './BouncyBody';

/** Seconds until an unbreakable wall gives its buff again. */
const BUFF_COOLDOWN = 0.11;
const OFFERED_SKILLS = 3;
/** The qualities up to this one have a break effect. */
export const LAST_BREAKING_QUALITY = 4;
const PULSE = { scale: 1.1, seconds: 0.1 };
/** How the caption of a collected buff floats away. */
const CAPTION = { rise: 70, scale: 1.35, seconds: 0.5, fadeSeconds: 0.3 };
/** The hit points of a skill wall make room for its mark. */
const SKILL_HP_Y = -24;

/** A round wall. One with hit points gives its buff when it breaks, one without at every touch. */
export class Wall extends withParts(BouncyBody, {
  /** Everything but the caption. */
  body: Node,
  /** The mark of a skill wall. */
  icon: Node,
  /** The mark of an unbreakable wall. */
  ammoIcon: Node,
  hpLab: Digits,
  desc: Label,
}) {
  data!: WallData;
  hp = 0;
  /** Null for a wall that offers skills instead. */
  buff: BuffData | null = null;

  /** An unbreakable wall has just given its buff. */
  private isSpent = false;
  private isScale = false;

  get isBreakable(): boolean {
    return this.data.hp > 0;
  }

  loadData(row: WallData): void {
    const offersSkills = row.selected === 1;
    this.data = row;
    this.hp = row.hp;
    this.buff = offersSkills ? null : Game0Data.buffData(ArrayUtils.shuffle(row.buffID)[0]);
    if (offersSkills) this.hpLab.node.y = SKILL_HP_Y;
    Game0Mgr.loadIcon(this.face, `wall_${row.quality}`);
    this.hpLab.string = String(row.hp);
    this.hpLab.node.active = this.isBreakable;
    this.desc.string = this.buff?.desc ?? '';
    this.icon.active = offersSkills;
    this.ammoIcon.active = !offersSkills && !this.isBreakable;
  }

  protected override onTouch(ball: Ball): void {
    super.onTouch(ball);
    if (this.isBreakable) this.subHp(ball);
    else if (!this.isSpent) {
      this.isSpent = true;
      this.scheduleOnce(() => (this.isSpent = false), BUFF_COOLDOWN);
      this.getBuff(ball);
    }
  }

  /** Only the image pulses: a growing collider would touch the departing ball again. */
  protected override bounceAnim(): void {
    super.bounceAnim();
    if (this.isScale) return;
    this.isScale = true;
    tween(this.body)
      .to(PULSE.seconds, { scale: PULSE.scale })
      .to(PULSE.seconds, { scale: 1 })
      .call(() => (this.isScale = false))
      .start();
  }

  protected override removeSelf(): void {
    this.burst();
    super.removeSelf();
  }

  private subHp(ball: Ball): void {
    this.hpLab.string = String(--this.hp);
    if (this.hp > 0) return;
    this.retire();
    this.burst();
    Game0Mgr.playCue('break');
    this.getBuff(ball);
    const { rise, scale, seconds, fadeSeconds } = CAPTION;
    tween(this.desc.node)
      .by(seconds, { y: rise, scale: scale - 1 }, { easing: 'quadOut' })
      .start();
    tween(this.getComponent(Opacity)!)
      .delay(seconds)
      .to(fadeSeconds, { opacity: 0 })
      .call(() => this.node.destroy())
      .start();
  }

  private burst(): void {
    const { quality } = this.data;
    this.body.active = false;
    if (quality <= LAST_BREAKING_QUALITY)
      Game0Mgr.ctrl.mapRect.effects.play(`boom${quality}`, this.node.world);
  }

  /** Grants the wall's buff. */
  private getBuff(ball: Ball): void {
    const { buff } = this;
    if (!buff) {
      const skills = ArrayUtils.shuffle(this.data.buffID);
      Game0Mgr.Instance.showSelectPopup(skills.slice(0, OFFERED_SKILLS));
    } else if (buff.type === ATTR_BUFF.BULLET_SPLIT) ball.split();
    else if (buff.type === ATTR_BUFF.AMMO) this.createAmmo(buff.attr);
    else Game0Mgr.battle.player.upgrade(buff);
  }

  private createAmmo(count: number): void {
    for (let i = 0; i < count; i++) Game0Mgr.ctrl.mapRect.createAmmoBall(this.node.world, count);
  }
}
