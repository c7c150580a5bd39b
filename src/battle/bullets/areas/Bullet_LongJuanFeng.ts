import type { Opacity, Point, Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { Logic_Math } from '../../Logic_Math';
import { LastingBullet } from '../LastingBullet';
import { anySpot } from '../spots';

/** The number of waypoints, and their distance from the starting point. */
const POINTS = 5;
const RADIUS = 150;

/** A tornado that rises on a segment, wanders around it and damages all that it touches. */
export class Bullet_LongJuanFeng extends LastingBullet {
  /** Filled by the prefab. */
  skeleton!: Skeleton;
  uiop!: Opacity;

  /** The waypoints, in the bullet's layer. */
  private points: Point[] = [];
  private pathIndex = 0;

  override onLoad(): void {
    super.onLoad();
    this.skeleton.onComplete = (name) => {
      if (name === 'chuxian') this.skeleton.setAnimation('animation', true);
    };
  }

  protected override begin(): void {
    super.begin();
    const spot = anySpot();
    if (!spot) return this.isCleanBullet();
    this.node.worldPosition = spot;
    this.points = Logic_Math.generateRandomCirclePoints(this.node, RADIUS, POINTS);
    this.pathIndex = 0;
    this.uiop.opacity = 255;
    this.skeleton.setAnimation('chuxian', false);
    AudioMgr.playEffect('wq_feng');
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.hitTouched(dt);
    if (this.moveTowards(this.points[this.pathIndex], dt)) this.pathIndex = (this.pathIndex + 1) % POINTS;
    this.stay(dt);
    if (this.isover) this.fade(this.uiop);
  }

  /** The tornado keeps moving while it fades. */
  protected override onClose(): void {}
}
