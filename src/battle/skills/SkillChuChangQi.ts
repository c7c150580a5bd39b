import type { Point } from '@/engine';
import type { LaunchArgs, Segment } from '../contracts';
import { BaseSkill, type Supplies } from './BaseSkill';

export interface JumpArgs extends LaunchArgs {
  /** The segment struck last. The lightning stays on that chain. */
  startFendDuan: Segment;
  /** The jumps still to go, this one included. */
  tanshecount: number;
  /** Which jump this is, from 1. */
  attenuationCount: number;
}

const JUMP = 28;

/** The defibrillator: a bolt, from which lightning jumps on along the chain. */
export class SkillChuChangQi extends BaseSkill {
  static override readonly supplies: Supplies = { bullets: [JUMP], sounds: ['atk_ccy'] };

  sendLineLeiBullet(startFendDuan: Segment, sendPos: Point, tanshecount: number, attenuationCount = 1): void {
    void this.sendBullet<JumpArgs>(JUMP, { sendPos, startFendDuan, tanshecount, attenuationCount });
  }
}
