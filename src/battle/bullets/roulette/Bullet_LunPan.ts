import { Node, tween, type Opacity } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import { Logic_Game } from '../../Logic_Game';
import type { SkillLunPan } from '../../skills/SkillLunPan';
import { BaseBullet } from '../BaseBullet';
import { drawPrize, drawSector, type Prize } from './wheel';

/** The wheel's offset from the hero, who would otherwise hide its pointer. */
const ABOVE = 170;
const BESIDE = 175;
/** Whole turns before the last one. */
const ROUNDS = 5;
/** The seconds of each phase: growing, speeding up, slowing down, resting, glowing and fading. */
const GROW = 0.5;
const FASTER = 0.9;
const SLOWER = 2.1;
const REST = 1;
const GLOW = 0.2;
const FADE = 0.5;
/** The fraction of the rotation that happens while speeding up. */
const RUN_UP = 0.4;

/**
 * A roulette wheel. It deals no damage itself: the sector on which it stops decides what its weapon fires.
 */
export class Bullet_LunPan extends withParts(BaseBullet<SkillLunPan>, {
  /** The overlays that turn a blue sector purple or orange. */
  bian1: Node,
  bian2: Node,
  /** The glow. */
  ani: Node,
}) {
  /** Set by the prefab: the pointer. */
  selectNode!: Node;
  uiop!: Opacity;

  protected override begin(): void {
    const { node, selectNode } = this;
    const { skillbuffs } = this.skill;
    const { node: hero } = Logic_Game.gamePlayer!;
    node.worldPosition = { x: hero.world.x + (hero.x > 0 ? -BESIDE : BESIDE), y: hero.world.y + ABOVE };
    node.angle = selectNode.angle = 0;
    node.scale = 0;
    this.uiop.opacity = 255;
    this.ani.active = false;
    this.bian1.active = skillbuffs.has(BuffType.轮盘蓝色换紫色);
    this.bian2.active = skillbuffs.has(BuffType.轮盘蓝色换橙色);
    tween(node).to(GROW, { scale: 1 }, { easing: 'backOut' }).start();

    const { angle, level } = drawSector(skillbuffs);
    const prize = drawPrize(level);
    const prepared = this.skill.preparePrize(prize[0]);
    const way = 360 * ROUNDS + (angle || 360);
    tween(selectNode)
      .to(FASTER, { angle: RUN_UP * way }, { easing: 'quadIn' })
      .to(SLOWER, { angle: way }, { easing: 'quadOut' })
      .delay(REST)
      .call(() => this.payOut(prize, prepared))
      .start();
    AudioMgr.playEffect('zp_zp');
  }

  private payOut(prize: Prize, prepared: Promise<void>): void {
    this.ani.active = true;
    tween(this.uiop)
      .delay(GLOW)
      .to(FADE, { opacity: 0 })
      .call(() => {
        const { skill } = this;
        this.isCleanBullet();
        void prepared.then(() => skill.isValid && skill.sendSkill(...prize));
      })
      .start();
    AudioMgr.playEffect('zp_xuanzhong');
  }
}
