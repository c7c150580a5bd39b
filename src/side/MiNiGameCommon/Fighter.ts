import { Component, Skeleton, type Node, type Point } from '@/engine';
import { withParts } from '@/ui/withParts';
import { HpBar } from './HpBar';
import { playAnimation, stagger } from './nodes';
import { distance, stepTowards } from './vectors';

/** Anything that can be attacked: a unit, or a base. */
export interface Target {
  readonly node: Node;
  readonly isDead: boolean;
  /** Changes whenever a pooled unit is reused, so that a blow aimed at its former life can be dropped. */
  readonly life: number;
  onHit(damage: number): void;
}

export interface FighterStats {
  readonly hp: number;
  readonly attack: number;
  /** The distance between the two nodes within which the unit attacks. */
  readonly reach: number;
  /** Seconds between attacks. */
  readonly cooldown: number;
  /** Pixels per second. */
  readonly speed: number;
}

/**
 * A pooled unit that walks to an enemy and attacks it. The subclass runs each update: it picks a candidate (see
 * `Crowd`), calls `engage`, and walks if that returns false. Its layer must be unscaled.
 */
export abstract class Fighter
  extends withParts(Component, { MosterSp: Skeleton, ProgressBarNode: HpBar })
  implements Target
{
  life = 0;
  hp = 0;
  isDead = true;
  stats!: FighterStats;

  protected cooldownLeft = 0;
  private target: Target | null = null;
  private targetLife = 0;

  /** Delivers a blow or fires a shot, at a target that is still alive. */
  protected abstract strike(target: Target): void;
  /** The death animation has ended: recycle the unit. */
  protected abstract onGone(): void;
  /** Called for every hit on the living unit; `isDead` already tells whether it was fatal. */
  protected onHurt?(damage: number): void;

  override onLoad(): void {
    stagger(this.MosterSp);
    this.MosterSp.onComplete = (animation) => {
      if (animation === 'gongji') this.endAttack();
      else if (animation === 'si') this.onGone();
    };
  }

  onHit(damage: number): void {
    if (this.isDead) return;
    this.hp = Math.max(0, this.hp - damage);
    this.isDead = this.hp === 0;
    this.ProgressBarNode.node.active = true;
    this.ProgressBarNode.progress = this.hp / this.stats.hp;
    this.onHurt?.(damage);
    if (this.isDead) this.onDead();
  }

  /** Starts a new life. The first attack comes after one cooldown. */
  protected revive(stats: FighterStats): void {
    this.life++;
    this.stats = stats;
    this.hp = stats.hp;
    this.isDead = false;
    this.cooldownLeft = stats.cooldown;
    this.target = null;
    this.ProgressBarNode.refill();
    this.ProgressBarNode.node.active = false;
    this.MosterSp.flash = 0;
    this.MosterSp.setAnimation('daiji', true);
  }

  /** Runs the cooldown, and attacks when it is due. Returns whether the candidate is within reach. */
  protected engage(candidate: Target | null, dt: number): boolean {
    this.cooldownLeft -= dt;
    if (!candidate || distance(this.node.world, candidate.node.world) >= this.stats.reach) return false;
    if (this.cooldownLeft <= 0) this.attack(candidate);
    return true;
  }

  /** By default the blow lands, and the cooldown restarts, when the animation ends. It goes to the latest target. */
  protected attack(target: Target): void {
    this.target = target;
    this.targetLife = target.life;
    playAnimation(this.MosterSp, 'gongji');
  }

  /** Walking interrupts an attack, whose blow is then lost. */
  protected walkTowards(goal: Readonly<Point>, dt: number): void {
    this.face(goal);
    stepTowards(this.node, goal, this.stats.speed * dt);
    playAnimation(this.MosterSp, 'zou', true);
  }

  /** The skeleton faces left unless it is mirrored. */
  protected face({ x }: Readonly<Point>): void {
    const figure = this.MosterSp.node;
    figure.scaleX = Math.abs(figure.scaleX) * (this.node.world.x >= x ? 1 : -1);
  }

  protected onDead(): void {
    this.MosterSp.setAnimation('si', false);
  }

  private endAttack(): void {
    const { target } = this;
    this.target = null;
    this.MosterSp.setAnimation('daiji', true);
    if (!target) return;
    this.cooldownLeft = this.stats.cooldown;
    if (isSameLife(target, this.targetLife)) this.strike(target);
  }
}

/** Whether a target is still the living unit that was aimed at when its `life` had that value. */
export const isSameLife = (target: Target, life: number): boolean =>
  !target.isDead && target.life === life && target.node.activeInTree;
