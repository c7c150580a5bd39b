import { Opacity, RADIANS, type Point, type Skeleton, type SkeletonData } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { ResKeeper } from '@/core/ResKeeper';
import type { ChainHead } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math, PATH_STEP } from '../Logic_Math';
import type { DragonView } from './DragonView';

/** A place on the path and the point that comes after it. */
interface Slot extends Point {
  index: number;
}

/** The answer of `getNextPosition`: hundreds of pieces ask for one at each update. */
const found: Slot = { x: 0, y: 0, index: 0 };

/**
 * A piece of a chain. The head is one by itself, bodies and tail build on it. It walks along the path, forward
 * or back, by a distance at each update, and stands between the points `moveIndex - 1` and `moveIndex`.
 */
export class DragonHead extends ResKeeper implements ChainHead {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  dragonView: DragonView | null = null;
  nowPoints: readonly Point[] = [];
  /** The path's length at its end, 0 back on its first point. */
  moveIndex = 1;
  /** In the moving chain, and not in a part that was cut off. */
  joined = false;
  /** Recycled. */
  isrun = false;
  /** What is left of a knock-back, and its step. */
  backDis = 0;
  backspeed = 0;

  private isShow = false;
  /** The direction of its last way forward. */
  private aheadX = 1;
  private aheadY = 0;

  /** The same in degrees. */
  get ralyAngle(): number {
    return Math.atan2(this.aheadY, this.aheadX) / RADIANS;
  }

  /** Puts it at the beginning of the path, invisible until its first step. */
  init(points: readonly Point[], position: Point, chain: DragonView): void {
    this.nowPoints = points;
    this.dragonView = chain;
    this.moveIndex = 1;
    this.isrun = false;
    this.isShow = false;
    this.node.position = position;
    this.node.getComponent(Opacity)!.opacity = 0;
    this.setDragonPoint(0);
  }

  updateSkin(skin: SkeletonData | null): void {
    this.skeleton.data = skin;
  }

  /**
   * Asked at every update: "zou", or "nu" in a burst of speed, which of several chains only the first lets be
   * heard. A head that was cut off from its body rages until it has come back.
   */
  setAni(name: string, chainIndex = 1): void {
    const shown = this.joined ? name : 'nu';
    if (this.skeleton.animation === shown) return;
    this.skeleton.setAnimation(shown, true);
    if (name === 'nu' && chainIndex === 0) AudioMgr.playEffect('Boss_anger');
  }

  /** Looks at the player. */
  lockPlayer(): void {
    const player = Logic_Game.gamePlayer;
    if (player) this.node.angle = Logic_Math.getAngle(player.tagwords, this.node.world) + 90;
  }

  /** Takes it out of the chain. */
  cleanBody(): void {
    this.isrun = true;
    this.joined = false;
    this.dragonView = null;
    this.nowPoints = [];
  }

  /** Bodies follow the bends of the path: `share` of the way to the next point lies behind them. */
  protected turn(_share: number): void {}

  // --- forward

  dragonGo(distance: number): void {
    if (!this.isShow) {
      this.isShow = true;
      this.node.getComponent(Opacity)!.opacity = 255;
    }
    this.setDragonPoint(distance);
  }

  /** Over as many points as the step reaches. What reaches past the end of the path is dropped. */
  setDragonPoint(distance: number): void {
    const { nowPoints: points, node } = this;
    let { x, y } = node;
    let left = distance;
    let toNext = 0;
    while (this.moveIndex < points.length) {
      const next = points[this.moveIndex];
      const dx = next.x - x;
      const dy = next.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > 0) {
        this.aheadX = dx / length;
        this.aheadY = dy / length;
      }
      if (length >= left) {
        x += this.aheadX * left;
        y += this.aheadY * left;
        toNext = length - left;
        break;
      }
      x += dx;
      y += dy;
      left -= length;
      this.moveIndex++;
    }
    node.setPosition(x, y);
    this.turn(1 - toNext / PATH_STEP);
  }

  /** The place that far ahead on the path, null past its end. The answer is reused by the next call. */
  getNextPosition(distance: number): Readonly<Slot> | null {
    const { nowPoints: points } = this;
    let { x, y } = this.node;
    let left = distance;
    for (let index = this.moveIndex; index < points.length; index++) {
      const next = points[index];
      const dx = next.x - x;
      const dy = next.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > left) {
        found.x = x + (dx / length) * left;
        found.y = y + (dy / length) * left;
        found.index = index;
        return found;
      }
      ({ x, y } = next);
      left -= length;
    }
    return null;
  }

  // --- back

  /** Not beyond the first point. */
  backDragonPoint(distance: number): void {
    const { nowPoints: points, node } = this;
    let { x, y } = node;
    let left = distance;
    let fromLast = 0;
    while (this.moveIndex > 0 && left > 0) {
      const last = points[this.moveIndex - 1];
      const dx = last.x - x;
      const dy = last.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > left) {
        x += (dx / length) * left;
        y += (dy / length) * left;
        fromLast = length - left;
        break;
      }
      ({ x, y } = last);
      left -= length;
      this.moveIndex--;
    }
    node.setPosition(x, y);
    this.turn(fromLast / PATH_STEP);
  }

  /** One step of a knock-back. */
  dragonBackDis(): void {
    if (this.backDis <= 0) return;
    this.backDragonPoint(this.backspeed);
    this.backDis -= this.backspeed;
  }

  /**
   * One step of a part that was cut off, back to its place before the next piece. It joins the moving chain
   * once that piece is in there and near.
   */
  dragonBack(target: DragonHead, distance: number): void {
    const chain = this.dragonView!;
    const slot = target.getNextPosition(chain.defaultdistance);
    if (!slot) return;
    const { node } = this;
    const near = Math.hypot(slot.x - node.x, slot.y - node.y) <= chain.defaultdistance;
    const joins = near && target.joined;
    if (!joins && this.moveIndex > target.moveIndex) {
      this.backDragonPoint(distance);
      return;
    }
    node.setPosition(slot.x, slot.y);
    this.moveIndex = slot.index;
    if (joins) chain.addDragonBody(this);
  }

  /** The same where nothing is left behind it: the chain gathers anew at the beginning of the path. */
  dragonBackToStart(distance: number): void {
    this.backDragonPoint(distance);
    const { node } = this;
    const [start] = this.nowPoints;
    if (Math.hypot(start.x - node.x, start.y - node.y) > PATH_STEP) return;
    node.setPosition(start.x, start.y);
    this.moveIndex = 1;
    this.dragonView!.addDragonBody(this);
  }
}
