import { AudioMgr } from '@/ui/AudioMgr';
import type { LaunchArgs, Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { BaseSkill, type Supplies } from './BaseSkill';

export interface KnifeArgs extends LaunchArgs {
  tagNode: Segment;
  /** The index in the volley, 0 for the nearest segment. */
  index: number;
}

/** The heavy slash of a perk, which goes along the aim. */
const SLASH = 21;
const KNIVES = 9;
/** Seconds between the sounds of a volley. */
const SOUND_GAP = 0.1;

/** Scalpels: one for each of the nearest segments. */
export class SkillMinXiaoDao extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_shouji', 'atk_ldz'] };

  override async onAttack(bulletId: number): Promise<void> {
    if (bulletId === SLASH) return super.onAttack(bulletId);
    Logic_Game.gamePlayer!.playerAttack('gongji');
    const count = this.skilldata.ohtervalue[0] || KNIVES;
    Logic_Game.getFenDuanDis(this.sendNode.world, count).forEach((tagNode, index) => {
      void this.sendBullet<KnifeArgs>(bulletId, { tagNode, index });
      this.scheduleOnce(() => AudioMgr.playEffect('atk_shouji'), SOUND_GAP * index);
    });
  }

  /** A volley never comes in bursts. */
  protected override getContinueCount(): void {}
}
