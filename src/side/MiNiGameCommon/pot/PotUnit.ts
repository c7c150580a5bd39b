import { Digits, Node, Sprite, type SkeletonData } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Fighter, isSameLife, type FighterStats, type Target } from '../Fighter';
import { BAR_FILLS } from '../HpBar';
import { playAnimation, sizeOf } from '../nodes';
import type { PotGate } from './PotGate';
import type { Role } from './roles';

/** Seconds from the start of an attack until its blow lands. */
export const BLOW_DELAY = 0.3;
/** The time constant with which a body slides to its place in a queue. */
const SLIDE_SECONDS = 0.15;

/** A unit of a pot game. One prefab serves both sides: it is a helper for the player and a germ for the enemy. */
export abstract class PotUnit extends withParts(Fighter, {
  /** Holds the skeleton and the life bar. */
  bodyNode: Node,
  HpLabel: Digits,
}) {
  declare readonly friendFigure: SkeletonData;
  declare readonly enemyFigure: SkeletonData;
  playerData!: Role;
  /** The gate of the unit's own side. */
  selfShan!: PotGate;
  /** Half the node's width. */
  selfWidth = 0;

  /** Called by the unit's gate in every update of a fight. */
  abstract onUpdate(dt: number): void;
  protected abstract reachAndSpeed(role: Role): Pick<FighterStats, 'reach' | 'speed'>;

  get feetY(): number {
    return this.node.y - sizeOf(this.node).height / 2;
  }

  init(role: Role, gate: PotGate): void {
    this.playerData = role;
    this.selfShan = gate;
    this.selfWidth = sizeOf(this.node).width / 2;
    this.bodyNode.scale = 1;
    this.bodyNode.x = 0;
    this.MosterSp.data = gate.isLeft ? this.friendFigure : this.enemyFigure;
    this.MosterSp.node.scaleX = -gate.forward;
    this.ProgressBarNode.node.getChildByName('Bar')!.getComponent(Sprite)!.color = BAR_FILLS[this.side];
    const { MosterHP: hp, MosterAtk: attack, MosterAtkCd: cooldown } = role;
    this.revive({ hp, attack, cooldown, ...this.reachAndSpeed(role) });
    this.cooldownLeft = 0;
    this.HpLabel.node.active = false;
  }

  /** Slides the body towards a place `lag` pixels behind the unit's real position. */
  drawBehind(lag: number, dt: number): void {
    this.bodyNode.x += ((-this.selfShan.forward * lag - this.bodyNode.x) * dt) / SLIDE_SECONDS;
    // The numbers of a whole army would hide it and each other, so only a wounded unit in front shows its own.
    this.HpLabel.node.active = lag === 0 && this.hp < this.stats.hp;
  }

  /** The cooldown runs from the start of the attack, and walking on doesn't cancel the blow. */
  protected override attack(target: Target): void {
    this.cooldownLeft = this.stats.cooldown;
    playAnimation(this.MosterSp, 'gongji');
    this.strike(target);
  }

  protected override strike(target: Target): void {
    const { life } = target;
    this.scheduleOnce(() => {
      if (isSameLife(target, life)) target.onHit(this.stats.attack);
    }, BLOW_DELAY);
  }

  protected override onHurt(): void {
    this.HpLabel.string = String(this.hp);
  }

  /** A unit leaves the field at once; a capped effect stands in for its death animation. */
  protected override onDead(): void {
    this.isDead = true;
    this.selfShan.game.deathEffects.play(`${this.side}Death`, this.bodyNode.world);
    this.onGone();
  }

  protected override onGone(): void {
    this.selfShan.removeUnit(this);
  }

  private get side(): keyof typeof BAR_FILLS {
    return this.selfShan.isLeft ? 'friend' : 'enemy';
  }
}
