import { Sprite } from '@/engine';
import type { Row } from '@/excel';
import { AimedShot } from '@/side/MiNiGameCommon/AimedShot';
import { Fighter, type Target } from '@/side/MiNiGameCommon/Fighter';
import { playAnimation, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { growIn } from './motions';

export type Role = Row<'waimaizhiwangjuese'>;

/** Pixels per second. */
const WALKING_SPEED = 50;
const BULLET_SPEED = 600;
/** The values of `qishoutype` that attack with bullets: ranged defenders, ranged enemies and bosses. */
const SHOOTERS: readonly number[] = [2, 4, 5];

/** The base class of defenders and enemies, with their stats and attacks. */
export abstract class MiNiGamePlayer extends Fighter {
  data!: Role;

  protected abstract act(dt: number): void;

  override update(dt: number): void {
    if (!mgr.isHalted && !this.isDead) this.act(dt);
  }

  /** Readies a unit that has come out of its pool. `increase` multiplies its HP and attack for life. */
  protected ready(role: Role, increase: number): void {
    this.data = role;
    this.revive({
      hp: Math.floor(role.qishouHP * increase),
      attack: Math.floor(role.Atk * increase),
      reach: role.Attackrange + sizeOf(this.node).height / 2,
      cooldown: role.Atkspeed,
      speed: WALKING_SPEED,
    });
    growIn(this.node.getChildByName('player-001')!);
  }

  /** A unit that has reached its enemy stops walking, even if its attack isn't due yet. */
  protected override engage(candidate: Target | null, dt: number): boolean {
    const isInReach = super.engage(candidate, dt);
    if (isInReach && this.MosterSp.animation === 'zou') this.standStill();
    return isInReach;
  }

  protected standStill(): void {
    playAnimation(this.MosterSp, 'daiji', true);
  }

  protected override strike(target: Target): void {
    if (!SHOOTERS.includes(this.data.qishoutype)) return target.onHit(this.stats.attack);
    const bullet = mgr.spawnAt('Bullet', mgr.Instance.bullectNode, this.node.world);
    mgr.loadIcon(bullet.getComponent(Sprite)!, this.data.bulletimg);
    bullet.getComponent(AimedShot)!.launch({ mgr, target, damage: this.stats.attack, speed: BULLET_SPEED });
  }
}
