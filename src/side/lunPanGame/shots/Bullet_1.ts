import { RADIANS, view, type Collider, type Node } from '@/engine';
import { LunPanMgr } from '../LunPanMgr';
import { Projectile } from './Projectile';

const SPEED = 500;
const OFF_SCREEN_MARGIN = 50;
const SPIN_PER_UPDATE = 15;

/** A shot that flies straight along its node's angle and hits the first body piece in its way. */
export class Bullet_1 extends Projectile {
  /** Set by the prefab of a shot whose image spins. */
  spinner: Node | null = null;

  override update(dt: number): void {
    if (LunPanMgr.GamePause) return;
    const { node, spinner } = this;
    const radians = node.angle * RADIANS;
    node.setPosition(node.x + SPEED * dt * Math.cos(radians), node.y + SPEED * dt * Math.sin(radians));
    if (spinner) spinner.angle += SPIN_PER_UPDATE;
    // The layer is centred on the screen. The main battle's test would apply its last camera zoom.
    const isOutside =
      Math.abs(node.x) > view.width / 2 + OFF_SCREEN_MARGIN || Math.abs(node.y) > view.height / 2;
    if (isOutside) this.recycle();
  }

  /** Recycling first also drops the shot's other contacts of this update. */
  protected override onContact(body: Collider): void {
    this.recycle();
    this.target.HitBody(body.node, this.atkNum);
  }
}
