import type { Point } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Math } from '../Logic_Math';
import { BaseBullet } from './BaseBullet';

const EXPLOSION = 2;

/** A mine: flies to a place on the path ahead of a chain, and waits there for whoever comes. */
export class Bullet_DiLei extends BaseBullet {
  /** In its layer. */
  private tagpos: Point | null = null;

  protected override begin(): void {
    this.node.angle = 0;
    this.tagpos = Logic_Math.getFristPos();
  }

  override onUpdate(dt: number): void {
    const { node, tagpos } = this;
    if (!tagpos) return;
    const left = Math.hypot(tagpos.x - node.x, tagpos.y - node.y);
    if (left > this.getBulletSpeed() * dt) {
      this.onLockAangleMove(Logic_Math.getAngle(tagpos, node), dt, false);
      return;
    }
    node.position = tagpos;
    this.tagpos = null;
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.addBombEffect(EXPLOSION);
    this.isCleanBullet();
  }
}
