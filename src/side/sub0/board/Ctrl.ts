import { Component, type Node, type Touch } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Ball } from './Ball';
import { MapRect } from './MapRect';

/** The aiming area. The first finger on it points the ball, and launches it when it is lifted. */
export class Ctrl extends withParts(Component, { ball: Ball, mapRect: MapRect }) {
  /** The launch markers, which are shown while a shot can be made. */
  declare readonly fireNodeArr: readonly Node[];

  begin(): void {
    this.mapRect.begin();
    this.ball.resetBall();
    this.node.on('touchstart', this.aim, this);
    this.node.on('touchmove', this.aim, this);
    this.node.on('touchend', this.release, this);
    this.node.on('touchcancel', this.release, this);
  }

  showFireNode(isVisible: boolean): void {
    for (const marker of this.fireNodeArr) marker.active = isVisible;
  }

  private aim(touch: Touch): void {
    this.ball.setDir(touch.position);
  }

  private release(touch: Touch): void {
    this.aim(touch);
    this.ball.launch();
  }
}
