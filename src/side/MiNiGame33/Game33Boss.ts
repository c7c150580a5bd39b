/*
 * Runs a boss on top of the ordinary monster's walk, hits and death. A repeating timer calls
 * attack, which picks the stick or the skulls by kind; isAttacking then holds back the inherited
 * update until walkOn clears it. Arriving knocks the heroes out instead of costing life.
 */
import { Digits } from '@/engine';
import { Excel } from '@/excel';
import { playAnimation, playThen } from '@/side/MiNiGameCommon/nodes';
import { getDir, makeAngle, rotateVector } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game33Skull, Game33Stick, STICK_GROW_SECONDS } from './bossShots';
import { Game33Monster } from './Game33Monster';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

/** The boss of this kind throws a stick that stuns; the other one spits deadly skulls. */
const STICK_THROWER = 3;
const FANS_PER_ATTACK = 2;
const FAN_INTERVAL = 1;
const SKULLS_PER_FAN = 4;
/**
 * Multiplied by the skull's index, so a fan of four flies at 0, -11.25, -22.5 and -33.75 degrees
 * from the line to the heroes.
 */
const FAN_STEP_DEGREES = -11.25;
/** The length of the boss's bite. */
const BITE_SECONDS = 0.7;

/** A boss. It stops to attack on a timer, and ends the game if it arrives. */
export class Game33Boss extends withParts(Game33Monster, { bloodLab: Digits }) {
  private isAttacking = false;

  override initData(kind: number, hp: number, isAtLeftEdge: boolean): void {
    super.initData(kind, hp, isAtLeftEdge);
    this.isAttacking = false;
    this.ProgressBarNode.node.active = true;
    this.bloodLab.string = String(hp);
    this.schedule(this.attack, Excel.kpbldaqiangguai(kind)!.Atktime);
  }

  /**
   * Skipping the inherited step also suspends growth and the arrival check, so a boss can't arrive
   * in mid-attack.
   */
  override update(dt: number): void {
    if (!this.isAttacking) super.update(dt);
  }

  /**
   * Replaces the inherited flash and swell. The hit has been deducted by now, so hp is what
   * remains.
   */
  protected override onHurt(): void {
    this.bloodLab.string = String(this.hp);
  }

  protected override arrive(): void {
    this.MosterSp.setAnimation('gongji', false);
    mgr.Instance.knockOut(BITE_SECONDS);
  }

  private attack(): void {
    if (!this.isVisible || this.isDead || mgr.isHalted) return;
    if (this.kind === STICK_THROWER) this.throwStick();
    else this.spit(FANS_PER_ATTACK);
  }

  private throwStick(): void {
    this.isAttacking = true;
    playThen(this.MosterSp, 'gongji2', () => {
      mgr.playCue('孙悟空技能');
      mgr.spawn('stick', mgr.Instance.stickNode).getComponent(Game33Stick)!.strike();
      this.scheduleOnce(this.walkOn, STICK_GROW_SECONDS);
    });
  }

  /**
   * Each call fires one fan and books the next: spit(2) fires, walks on for FAN_INTERVAL, then
   * spit(1) fires and books none. The boss may die in between, hence the check on entry.
   */
  private spit(fans: number): void {
    if (this.isDead || mgr.IsGameOver) return;
    this.isAttacking = true;
    playThen(this.MosterSp, 'gongji1', () => {
      this.fireFan();
      this.walkOn();
      if (fans > 1) this.scheduleOnce(() => this.spit(fans - 1), FAN_INTERVAL);
    });
  }

  /** The first skull flies straight at the heroes; the others fan out clockwise. */
  private fireFan(): void {
    mgr.playCue('白骨精发射弹道');
    const { bullectNode, heroes } = mgr.Instance;
    for (let i = 0; i < SKULLS_PER_FAN; i++) {
      const skull = mgr.spawnAt('skull', bullectNode, this.node.world);
      skull.angle = makeAngle(heroes.node.world, this.node.world) + 90;
      skull.getComponent(Game33Skull)!.dir = rotateVector(
        getDir(heroes.node, this.node),
        FAN_STEP_DEGREES * i,
      );
    }
  }

  private walkOn(): void {
    this.isAttacking = false;
    // A boss that died during its attack must not start the walk animation again.
    if (!this.isDead) playAnimation(this.MosterSp, 'zou', true);
  }
}
