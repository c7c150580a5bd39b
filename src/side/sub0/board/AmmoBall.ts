import { Component, Digits } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Game0Mgr } from '../Game0Mgr';

/** The fall speed, which is in pixels per update, grows by this much a second. */
const ACCELERATION = 9.8;

/** Falls to the bottom line, also between flights, and becomes one shot there. */
export class AmmoBall extends withParts(Component, { labCount: Digits }) {
  private fallSpeed = 0;

  reset(count: number): void {
    this.labCount.string = String(count);
    this.fallSpeed = 0;
  }

  override update(dt: number): void {
    if (Game0Mgr.GamePause) return;
    this.fallSpeed += ACCELERATION * dt;
    this.node.y -= this.fallSpeed;
    if (!Game0Mgr.ctrl.mapRect.isBelowLine(this.node)) return;
    Game0Mgr.battle.player.addAmmo(1);
    Game0Mgr.playSound('collect');
    Game0Mgr.recycle(this.node);
  }
}
