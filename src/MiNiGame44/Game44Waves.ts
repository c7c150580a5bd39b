import { Component } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel, type Row } from '@/excel';
import { Game44Enemy, isBoss } from './Game44Enemy';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import type { Role } from './MiNiGamePlayer';

export const RESTAURANT_MUSIC = '餐厅bgm';
const BATTLE_MUSIC = '战斗bgm';
const SPAWN_INTERVAL = 1;
/** Seconds from the first tick without regular enemies to the bosses. */
const BOSS_DELAY = 5;

/**
 * The wave loop: a countdown in which to earn and hire, then a battle that lasts until the street is clear. It sits
 * on the enemy layer. Its timers also run during a pause; the enemies then wait out of sight.
 */
export class Game44Waves extends Component {
  /** Counts from 0. */
  curWave = 0;
  /** Seconds until the battle; 0 while it lasts. */
  ctTime = 0;

  private readonly waveDataAll = [...Excel.waimaizhiwangboci_all.values()];
  /** The regular enemies and the bosses that are still to come. */
  private allEnemy: Role[] = [];
  private boosEnemy: Role[] = [];

  get curWaveData(): Row<'waimaizhiwangboci'> {
    return this.waveDataAll[this.curWave];
  }

  /** Begins the countdown of the wave with that index. */
  startWave(index: number): void {
    const { hud, gameData } = mgr.Instance;
    this.unscheduleAll();
    this.curWave = index;
    const { Monsterwaves, Monsternumber } = this.curWaveData;
    const roles = Monsternumber.flatMap((count, i) =>
      Array.from({ length: count }, () => Excel.waimaizhiwangjuese(Monsterwaves[i])!),
    );
    this.allEnemy = roles.filter((role) => !isBoss(role));
    this.boosEnemy = roles.filter(isBoss);
    this.ctTime = gameData.Timeinterval;
    this.schedule(this.countDown, 1, this.ctTime - 1);
    mgr.playMusic(RESTAURANT_MUSIC);
    hud.showWave(index, this.waveDataAll.length);
    hud.showCountdown(this.ctTime);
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
    if (this.ctTime > 0) return;
    mgr.playMusic(BATTLE_MUSIC);
    this.schedule(this.createEnemyToShow, SPAWN_INTERVAL);
  }

  /** Sends two or three enemies. */
  private createEnemyToShow(): void {
    const group = this.allEnemy.splice(0, ArrayUtils.random(2, 4));
    for (const role of group) this.createEnemy(role);
    if (group.length > 0) return;
    this.unschedule(this.createEnemyToShow);
    this.scheduleOnce(this.createBoosEnemy, BOSS_DELAY);
  }

  private createBoosEnemy(): void {
    for (const role of this.boosEnemy.splice(0)) this.createEnemy(role);
  }
}
