import { AudioMgr } from '@/ui/AudioMgr';
import type { ScalpelArgs } from '../bullets/swinging/Bullet_DaShouShuDao';
import { BuffType } from '../Const_Game';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Seconds from the sweep to its waves, and how far from the muzzle they begin. */
const WAVE_DELAY = 0.2;
const WAVE_START = 100;
/** Degrees between the waves, and the number of waves after which the fan repeats. */
const FAN_STEP = 10;
const FAN = 21;

/** The big scalpel: a sweep around the aim, then a fan of waves. */
export class SkillDaShouShuDao extends BaseSkill {
  static override readonly supplies: Supplies = { bullets: [27], sounds: ['atk_dao'] };

  override async onAttack(bulletId: number): Promise<void> {
    const { aim: angle, skillbuffs } = this;
    const isRedColor = skillbuffs.has(BuffType.攻击必定暴击);
    const hitTime = skillbuffs.sum(BuffType.攻击表现播放多次) || 1;
    Logic_Game.gamePlayer!.playerAttack('gongji');
    AudioMgr.playEffect('atk_dao');
    this.scheduleOnce(() => this.sendJianQi(angle, isRedColor), WAVE_DELAY);
    await this.sendBullet<ScalpelArgs>(bulletId, { angle, hitTime, isRedColor });
  }

  /** The first wave follows the aim, and the others alternate to its right and left. */
  private sendJianQi(aim: number, isRedColor: boolean): void {
    if (this.skilldata.ohtervalue.length === 0) return;
    const [bulletId, waves] = this.skilldata.ohtervalue;
    const count = waves + this.skillbuffs.sum(BuffType.指定子弹连续攻击);
    for (let i = 0; i < count; i++) {
      const place = i % FAN;
      const angle = aim + Math.ceil(place / 2) * (place % 2 === 1 ? -FAN_STEP : FAN_STEP);
      const sendPos = Logic_Math.getPolarPosition(this.sendNode.world, angle, WAVE_START);
      void this.sendBullet<ScalpelArgs>(bulletId, { sendPos, angle, isRedColor });
    }
  }
}
