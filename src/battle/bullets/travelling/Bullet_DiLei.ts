import type { Point } from '@/engine';
import type { Segment } from '../../contracts';
import { Logic_Math } from '../../Logic_Math';
import { BaseBullet } from '../BaseBullet';

const EXPLOSION = 2;

/** A mine that flies to a spot on the path ahead of a chain and waits there. */
export class Bullet_DiLei extends BaseBullet {
  /** The destination in the bullet's layer. */
  private tagpos: Point | null = null;

  protected override begin(): void {
    this.node.angle = 0;
    this.tagpos = Logic_Math.getFristPos();
  }

  override onUpdate(dt: number): void {
    if (this.tagpos && this.moveTowards(this.tagpos, dt)) this.tagpos = null;
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.addBombEffect(EXPLOSION);
    this.isCleanBullet();
  }
}
