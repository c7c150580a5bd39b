import { clock, type Point } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { SPARK } from '../bullets/BaseBullet';
import { BuffType } from '../Const_Game';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Pixels between pills that fly side by side. */
const SPACING = 30;
/** Volleys less than this many milliseconds apart count as rapid fire. */
const RAPID = 120;

/** Pills: one, a row or a fan of them, along the aim. */
export class SkillAiXin extends BaseSkill {
  static override readonly supplies: Supplies = { effects: [SPARK], sounds: ['atk_A'] };

  /** Whether a pill of the last volley may still burst into splinters. */
  private maySplit = false;
  private lastVolley = -Infinity;
  private unheard = 0;

  override async onAttack(bulletId: number): Promise<void> {
    Logic_Game.gamePlayer!.playerAttack('gongji');
    const count = 1 + this.skillbuffs.sum(BuffType.子弹数量增加);
    const fan = this.skillbuffs.first(BuffType.子弹散射);
    if (fan && count > 1) this.sanAttack(bulletId, count, fan.value[0]);
    else this.countAttack(bulletId, count);
    this.maySplit = true;
    this.sound();
  }

  /** In rapid fire only every third volley plays a sound, which would otherwise drown out everything else. */
  private sound(): void {
    const now = clock.monotonic();
    this.unheard = now - this.lastVolley < RAPID ? (this.unheard + 1) % 3 : 0;
    this.lastVolley = now;
    if (this.unheard === 0) AudioMgr.playEffect('atk_A');
  }

  private sanAttack(bulletId: number, count: number, spread: number): void {
    for (const angle of Logic_Math.calculateAngles(this.aim, count, spread))
      void this.sendBullet(bulletId, { angle });
  }

  private countAttack(bulletId: number, count: number): void {
    const { aim: angle } = this;
    const muzzle = this.sendNode.worldPosition;
    for (const sendPos of Logic_Math.calculateRotatedChildrenPositions(muzzle, count, SPACING, angle))
      void this.sendBullet(bulletId, { sendPos, angle });
  }

  /** The first pill of a volley that hits sends splinters at the segments nearest to its target. */
  onAngleAttack(bulletId: number, from: Point, count: number, hit: string): void {
    if (!this.maySplit) return;
    this.maySplit = false;
    for (const { nowTagNode } of Logic_Game.getFenDuanDis(from, count, hit)) {
      const angle = Logic_Math.getAngle(nowTagNode!.world, from);
      void this.sendBullet(bulletId, { sendPos: from, angle, isFenLie: true, isChuan: true });
    }
  }
}
