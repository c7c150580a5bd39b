import type { Skeleton } from '@/engine';
import { BuffType } from '../Const_Game';
import type { BuffRow, LaunchArgs } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { BaseSkill, type Supplies } from './BaseSkill';

export interface FrostArgs extends LaunchArgs {
  /** The tank that fires the beam. Its node's first child is the muzzle. */
  tank: Skeleton;
}

const stands = (tank: Skeleton): boolean => tank.node.active && tank.animation !== 'bian';

/** Liquid nitrogen: a tank beside the hero, or two with a perk. Each beam freezes one segment. */
export class SkillChongJiBo extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['wq_yedanji'] };

  override onEnable(): void {
    const player = Logic_Game.gamePlayer!;
    player.showChongJi(player.chongji1);
  }

  override addSkillBuff(row: BuffRow | null): void {
    super.addSkillBuff(row);
    const player = Logic_Game.gamePlayer!;
    if (this.skillbuffs.has(BuffType.寒冰塔新增)) player.showChongJi(player.chongji2);
  }

  /** The first shot waits until its tank has landed. */
  override onUpdate(dt: number): void {
    if (stands(Logic_Game.gamePlayer!.chongji1)) super.onUpdate(dt);
  }

  override async onAttack(bulletId: number): Promise<void> {
    const player = Logic_Game.gamePlayer!;
    this.stopCd(bulletId, true);
    player.playerAttack('gongji');
    const count = 1 + this.skillbuffs.sum(BuffType.子弹数量增加);
    for (const tank of [player.chongji1, player.chongji2].filter(stands)) {
      for (let i = 0; i < count; i++) void this.sendBullet<FrostArgs>(bulletId, { tank });
    }
  }
}
