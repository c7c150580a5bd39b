import { Component, point, Skeleton, tween, type Node, type Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { opacityOf } from '@/ui/opacityOf';
import { withParts } from '@/ui/withParts';
import { HpBar } from './HpBar';
import { playOnce, stagger } from './nodes';

const NUMBER_OFFSETS = [0, -40, 40];
const DEATH_SPEED = 2;
const FADE_SECONDS = 0.5;

/** The life, bar and death of a pooled monster that walks down a shooter's lane. `dieSp` is its death effect. */
export abstract class LaneMonster extends withParts(Component, {
  MosterSp: Skeleton,
  ProgressBarNode: HpBar,
  dieSp: Skeleton,
}) {
  hp = 0;
  private maxHp = 0;

  get isDead(): boolean {
    return this.hp === 0;
  }

  override onLoad(): void {
    stagger(this.MosterSp);
  }

  /** Starts a new life, and undoes whatever the last death has changed. */
  protected revive(hp: number): void {
    this.hp = this.maxHp = hp;
    opacityOf(this.MosterSp.node, 255);
    this.MosterSp.flash = 0;
    this.MosterSp.timeScale = 1;
    this.MosterSp.setAnimation('zou', true);
    this.ProgressBarNode.refill();
    this.ProgressBarNode.node.active = this.dieSp.node.active = false;
  }

  protected loseHp(damage: number): void {
    this.hp = Math.max(0, this.hp - damage);
    this.ProgressBarNode.progress = this.hp / this.maxHp;
  }

  /** A random world position for a hit number, level with `anchor`. */
  protected numberPlace(anchor: Node): Point {
    return anchor.toWorld(point(ArrayUtils.randomArrayOne(NUMBER_OFFSETS), 0));
  }

  protected playDeath(then: () => void): void {
    this.MosterSp.setAnimation('si', false);
    this.MosterSp.timeScale = DEATH_SPEED;
    tween(opacityOf(this.MosterSp.node)).to(FADE_SECONDS, { opacity: 0 }).start();
    playOnce(this.dieSp, then);
  }
}
