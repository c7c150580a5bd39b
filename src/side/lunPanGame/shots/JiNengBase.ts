import { Node, tween, type Collider } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Projectile } from './Projectile';

const REACH = 1000;
const SWEEP_SECONDS = 2;

/** A skill that sweeps across the field and hits every body piece that it enters. */
export class JiNengBase extends withParts(Projectile, {
  /** Carries the image and the collider. */
  moveNode: Node,
}) {
  /** A boomerang comes back in the same time, and so hits each piece twice. */
  isBoomerang = false;

  protected override onLaunch(): void {
    const sweep = tween(this.moveNode).set({ x: 0, angle: 0 });
    if (this.isBoomerang) {
      sweep
        .to(SWEEP_SECONDS / 2, { x: REACH })
        .set({ angle: 180 })
        .to(SWEEP_SECONDS / 2, { x: 0 });
    } else sweep.to(SWEEP_SECONDS, { x: REACH });
    this.moveNode.x = 0;
    sweep.call(() => this.recycle()).start();
  }

  protected override onContact(body: Collider): void {
    this.target.HitBody(body.node, this.atkNum);
  }
}
