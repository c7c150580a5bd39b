/*
 * Runs one unit of either side during a wave. Each frame `update` picks the nearest opponent and
 * hands it to the inherited `engage`, and the unit walks only when that returns false. Damage goes
 * out through `strike`, at once or carried by a bullet, and the `onHurt`, `onDead` and `onGone`
 * hooks show the outcome and take the unit out of the battle. `initData` has to come first,
 * because the rest relies on the role and side it stores.
 */
import { Sprite, tween } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { AimedShot } from '@/side/MiNiGameCommon/AimedShot';
import { Fighter, type Target } from '@/side/MiNiGameCommon/Fighter';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { flashWhite, playAnimation, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import { isRanged, type Role } from './rules';

/** Pixels per second. */
const WALK_SPEED = 50;
const BULLET_SPEED = 300;
const NUMBER_MOTION = { seconds: 0.8, fromScale: 1, toScale: 1.5, rise: 100 };
/** Spreads the numbers of a unit under heavy fire. */
const NUMBER_DRIFTS = [0, -50, 50, -25, 25];
const BAR_FADE_SECONDS = 0.3;

/** A defender or a monster. */
export class MiNiGame45Player extends Fighter {
  private role!: Role;
  private isMonster = false;
  /**
   * Picks the next drift. `initData` doesn't reset it, which merely shifts where the cycle starts.
   */
  private hitsTaken = 0;

  /** A monster has one star, and is strengthened by the current wave. */
  initData(role: Role, isMonster: boolean, starLevel: number): void {
    const wave = isMonster ? mgr.Instance.getCurWaveData() : null;
    this.role = role;
    this.isMonster = isMonster;
    // Star levels count from 1 and the arrays from 0. A base HP of 100 with a `multiplier_hp` of
    // 1.5 gives 150; defenders have no wave row, so their factor is 1.
    this.revive({
      hp: role.guaiwuHP[starLevel - 1] * (wave?.multiplier_hp ?? 1),
      attack: role.Atk[starLevel - 1] * (wave?.multiplier_att ?? 1),
      reach: role.Attackrange + sizeOf(this.node).height / 2,
      cooldown: role.Atkspeed,
      speed: WALK_SPEED,
    });
    // Undoes the fade in `onDead`, in case this unit has died before.
    opacityOf(this.ProgressBarNode.node, 255);
    playAnimation(this.MosterSp, 'zou', true);
  }

  override update(dt: number): void {
    if (this.isDead || !mgr.GameStart || mgr.isHalted) return;
    const { battle, base } = mgr.Instance;
    const here = this.node.world;
    // A monster falls back to the base, so it always has a target. A defender may get none, and
    // then walks on the spot.
    const enemy = this.isMonster ? (battle.defenders.nearest(here) ?? base) : battle.monsters.nearest(here);
    if (this.engage(enemy, dt)) return;
    // Until its y drops below `pathEnd`, a monster heads straight down, even if a defender stands
    // to the side.
    if (this.isMonster && this.node.y >= battle.pathEnd)
      this.walkTowards({ x: here.x, y: here.y - WALK_SPEED }, dt);
    else if (enemy) this.walkTowards(enemy.node.world, dt);
    else playAnimation(this.MosterSp, 'zou', true);
  }

  protected override attack(target: Target): void {
    this.face(target.node.world);
    super.attack(target);
  }

  protected override strike(target: Target): void {
    const damage = this.stats.attack;
    if (!isRanged(this.role)) return target.onHit(damage);
    const bullet = mgr.spawnAt('Bullet', mgr.Instance.bullectNode, this.node.world);
    mgr.loadIcon(bullet.children[0].getComponent(Sprite)!, this.role.zidan);
    bullet.getComponent(AimedShot)!.launch({ mgr, target, damage, speed: BULLET_SPEED });
  }

  protected override onHurt(damage: number): void {
    if (this.isDead) return;
    const { hitNumbers, effects } = mgr.Instance;
    // Hits 1 to 5 drift by 0, -50, 50, -25 and 25, and the sixth starts over at 0.
    const drift = NUMBER_DRIFTS[this.hitsTaken++ % NUMBER_DRIFTS.length];
    hitNumbers.showNumber(`-${formatHit(damage)}`, this.node.world, { ...NUMBER_MOTION, drift });
    effects.play('renwu_shouji', this.node.world);
    flashWhite(this.MosterSp);
    mgr.playSound('受击');
  }

  protected override onDead(): void {
    super.onDead();
    tween(opacityOf(this.ProgressBarNode.node)).to(BAR_FADE_SECONDS, { opacity: 0 }).start();
    if (!this.isMonster) return;
    mgr.Instance.effects.play(`${this.role.prefabs}_splat`, this.node.world);
    mgr.Instance.battle.showCoins(this.role.DeathReward, this.node.world);
  }

  protected override onGone(): void {
    mgr.Instance.battle.remove(this);
  }
}
