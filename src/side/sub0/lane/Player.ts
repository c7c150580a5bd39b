/*
 * Keeps the ammunition count and shot timer of the shooter on the lane. `loadData` must run first,
 * because `canFire` and `upgrade` read `attr`. `update` then adds up time, `canFire` compares the
 * sum with the attack interval, and `attack` resets it and spends a unit.
 */
import { Component, Digits, Skeleton } from '@/engine';
import { playOnce, playThenLoop } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Attributes } from '../Attributes';
import type { BuffData, PlayerData } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';
import { Ammo } from './Ammo';
import type { Monster } from './Monster';

/** Allows for the rounding errors of summed updates. */
const SLACK_SECONDS = 1e-6;

/** The nurse, who spends one unit of ammunition on each shot. */
export class Player extends withParts(Component, {
  playerSkeleton: Skeleton,
  upgradeSp: Skeleton,
  ammoCountLabel: Digits,
}) {
  attr!: Attributes;
  ammoCount = 0;

  /** Seconds since the last shot. */
  private cdtime = 0;

  get canFire(): boolean {
    // With an interval of 0.5, a sum of 0.4999999 already counts as reloaded instead of costing
    // another update.
    return this.ammoCount >= 1 && this.cdtime + SLACK_SECONDS >= this.attr.calcAtkSpeed();
  }

  loadData(data: PlayerData): void {
    this.attr = new Attributes(data);
  }

  upgrade({ type, attr }: BuffData): void {
    this.attr.addBuff(type, attr);
    playOnce(this.upgradeSp);
  }

  addAmmo(count: number): void {
    this.ammoCount += count;
    this.ammoCountLabel.string = String(this.ammoCount);
  }

  /** Call this only if `canFire`. */
  attack(monster: Monster): void {
    // Time beyond the interval is dropped, not credited to the next shot.
    this.cdtime = 0;
    this.addAmmo(-1);
    this.attackAnim();
    Ammo.spawn(this.node.world).setTarget(monster);
    Game0Mgr.playSound('shot');
  }

  override update(dt: number): void {
    if (!Game0Mgr.GamePause) this.cdtime += dt;
  }

  private attackAnim(): void {
    const skeleton = this.playerSkeleton;
    // A shot fired while 'gongji' still plays doesn't restart it.
    if (skeleton.animation === 'daiji') playThenLoop(skeleton, 'gongji', 'daiji');
  }
}
