import { view, type Point } from '@/engine';
import type { BulletRow } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { BaseSkill, type Supplies } from './BaseSkill';

/** How far towers keep from the sides of the screen, and from the hero. */
const MARGIN = 20;
const CLEAR = 100;

/**
 * The range of heights relative to the hero where towers land: in front, or all around if the hero is in the
 * middle.
 */
function ground({ attackscope }: BulletRow): [low: number, high: number] {
  const depth = attackscope - CLEAR;
  return Logic_Game.isPlayerInMiddle ? [-depth / 2 - CLEAR, depth / 2 + CLEAR] : [CLEAR, CLEAR + 2 * depth];
}

/** Towers with beams between them. The hero places them without an attack animation. */
export class SkillYiLiao extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['launch_ylt'] };

  override async onAttack(bulletId: number): Promise<void> {
    this.stopCd(bulletId, true);
    await this.sendBullet(bulletId, { angle: this.aim });
  }

  /** A position in the bullet layer's space. */
  landingPlace(tower: BulletRow): Point {
    const side = view.width / 2 - MARGIN;
    const { y } = Logic_Game.gamePlayer!.node;
    const [low, high] = ground(tower);
    return Logic_Math.getRandomPositionInRect(-side, side, y + low, y + high);
  }
}
