import { Component, instantiate, Label, Node, type Point } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { Logic_Math } from '@/battle/Logic_Math';
import { LogMgr } from '@/core/LogMgr';
import { withParts } from '@/ui/withParts';

/** The distance that the walker moves per update, and the lead of the look-ahead marker. */
const STEP = 1;
const LOOK_AHEAD = 40;

/** Path preview: numbers the points of the current level's last path and walks along it like a chain. */
export class PrivierPath extends withParts(Component, {
  /** The first child is the template, cloned once per point. */
  markers: Node,
}) {
  /** `test1` is the walker, `test2` the look-ahead marker. */
  declare readonly test1: Node;
  declare readonly test2: Node;

  private nowPoints: readonly Point[] = [];
  /** The point that the walker heads for. */
  private moveIndex = 1;
  /** Seconds until the second marker begins to follow. */
  private waittime = 15;
  private isrun = false;

  override start(): void {
    void this.initPoint();
  }

  override update(dt: number): void {
    if (!this.isrun) return;
    const { at, index } = this.along(STEP);
    this.test1.position = at;
    this.moveIndex = index;
    this.isrun = index < this.nowPoints.length;
    if (!this.isrun) LogMgr.debug('没有位置了，可能已到达路径终点');
    this.waittime -= dt;
    if (this.waittime > 0) return;
    const ahead = this.along(LOOK_AHEAD);
    if (ahead.index < this.nowPoints.length) this.test2.position = ahead.at;
  }

  private async initPoint(): Promise<void> {
    const paths = await Logic_Game.getLevelPathData();
    if (!paths || !this.isValid) return;
    LogMgr.debug('关卡路径数据', paths);
    const { markers } = this;
    this.nowPoints = Logic_Math.MathPath(paths.at(-1)!).points;
    this.nowPoints.forEach((at, i) => {
      const marker = markers.children[i] ?? markers.addChild(instantiate(markers.children[0]));
      marker.position = at;
      marker.getComponentInChildren(Label)!.string = String(i + 1);
    });
    this.test1.position = this.nowPoints[0];
    this.isrun = true;
  }

  /**
   * The position at that distance ahead of the walker and the index of the next point, clamped to the end of the
   * path.
   */
  private along(distance: number): { at: Point; index: number } {
    let at = this.test1.position;
    let index = this.moveIndex;
    for (; index < this.nowPoints.length; index++) {
      const next = this.nowPoints[index];
      const length = Math.hypot(next.x - at.x, next.y - at.y);
      if (length > distance) return { at: Logic_Math.getPointAlongDirection(at, next, distance), index };
      distance -= length;
      at = next;
    }
    return { at, index };
  }
}
