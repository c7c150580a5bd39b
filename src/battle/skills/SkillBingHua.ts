/*
 * Launches one bullet per attack without pausing its slot, so the cooldown runs on during the
 * flight.
 */
import { random } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { Logic_Game } from '../Logic_Game';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Shards, thrown a little past the aim. */
export class SkillBingHua extends BaseSkill {
  static override readonly supplies: Supplies = { bullets: [3] };

  override async onAttack(bulletId: number): Promise<void> {
    Logic_Game.gamePlayer!.playerAttack('gongji');
    const side = random.next() < 0.5 ? 1 : -1;
    // An aim of 90 and a roll of 15 give 105 or 75 degrees.
    await this.sendBullet(bulletId, { angle: this.aim + side * CommonUtils.limitInteger(10, 20) });
  }
}
