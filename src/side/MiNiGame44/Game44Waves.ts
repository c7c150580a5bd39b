import { Component } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { Excel, type Row } from '@/excel';
import { rosterIds } from '@/side/MiNiGameCommon/waves';
import { Game44Enemy, isBoss } from './Game44Enemy';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import type { Role } from './MiNiGamePlayer';

export const RESTAURANT_MUSIC = '餐厅bgm';
const BATTLE_MUSIC = '战斗bgm';
/** Seconds from the last regular enemy to the bosses. */
const BOSS_DELAY = 6;

/**
 * The wave loop: a countdown in which to earn and hire, then a battle that lasts until the street is clear. It sits
 * on the enemy layer. Its clock stops during a pause, which would otherwise use up the time for earning.
 */
export class Game44Waves extends Component {
  /** Counts from 0. */
  curWave = 0;
  /** Seconds until the battle; 0 while it lasts. */
  ctTime = 0;

  private readonly waveDataAll = [...Excel.waimaizhiwangboci_all.values()];
  /** The regular enemies that are still to come, and the wave's bosses. */
  private allEnemy: Role[] = [];
  private boosEnemy: Role[] = [];
  private bossCountdown = 0;
  private untilNextSecond = 0;

  get curWaveData(): Row<'waimaizhiwangboci'> {
    return this.waveDataAll[this.curWave];
  }

  /** The enemies of the whole wave, bosses included. The game itself doesn't show this number. */
  getEnemyAllAmout(): number {
    return this.curWaveData.Monsternumber.reduce((sum, count) => sum + count, 0);
  }

  /** Begins the countdown of the wave with that index. */
  startWave(index: number): void {
    const { hud, gameData } = mgr.Instance;
    this.curWave = index;
    const { Monsterwaves, Monsternumber } = this.curWaveData;
    const roles = rosterIds(Monsternumber, Monsterwaves).map((id) => Excel.waimaizhiwangjuese(id)!);
    this.allEnemy = roles.filter((role) => !isBoss(role));
    this.boosEnemy = roles.filter(isBoss);
    this.ctTime = gameData.Timeinterval;
    this.bossCountdown = BOSS_DELAY;
    this.untilNextSecond = 1;
    mgr.playMusic(RESTAURANT_MUSIC);
    hud.showWave(index, this.waveDataAll.length);
    hud.showCountdown(this.ctTime);
  }

  override update(dt: number): void {
    if (mgr.isHalted || (this.untilNextSecond -= dt) > 0) return;
    this.untilNextSecond += 1;
    if (this.ctTime > 0) this.countDown();
    else if (this.allEnemy.length > 0) this.createEnemyToShow();
    else if (--this.bossCountdown === 0) this.createBoosEnemy();
  }

  /** The wave-end test, run whenever an enemy has left the street. */
  endIfCleared(): void {
    const root = mgr.Instance;
    if (this.node.children.length > 0 || mgr.IsGameOver) return;
    if (this.curWave === this.waveDataAll.length - 1) return root.finish(true);
    for (const defender of root.defenders.members) defender.regroup();
    this.startWave(this.curWave + 1);
  }

  createEnemy(role: Role): Game44Enemy {
    const enemy = mgr.spawn(role.Animation, this.node).getComponent(Game44Enemy)!;
    enemy.initData(role, this.curWaveData.MonsterIncrease);
    return enemy;
  }

  private countDown(): void {
    mgr.Instance.hud.showCountdown(--this.ctTime);
    if (this.ctTime === 0) mgr.playMusic(BATTLE_MUSIC);
  }

  /** Sends two or three enemies. */
  private createEnemyToShow(): void {
    for (const role of this.allEnemy.splice(0, CommonUtils.limitInteger(2, 3))) this.createEnemy(role);
  }

  private createBoosEnemy(): void {
    for (const role of this.boosEnemy) this.createEnemy(role);
  }
}
