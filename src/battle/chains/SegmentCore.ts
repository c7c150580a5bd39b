import type { Node, Point } from '@/engine';
import { Logic_Math } from '../Logic_Math';
import type { ChainCore } from './ChainCore';
import { DragonBody } from './DragonBody';

/** The minimum milliseconds between two segment deaths: just over three updates. */
export const DEATH_GAP = 51;
/** A segment whose death was delayed by that gap is checked again at this interval in seconds. */
const DEATH_CHECK = 0.5;

/** A run of bodies that are hit and die together. The subclass keeps the hit points. */
export abstract class SegmentCore {
  abstract readonly nowParent: ChainCore;
  abstract readonly nowIndex: number;
  readonly nowBodys: Node[] = [];
  /** The body that the segment's number and chest ride on. */
  nowTagNode: Node | null = null;
  isDie = false;

  /** The components of `nowBodys`. */
  private readonly bodies: DragonBody[] = [];
  private deltime = DEATH_CHECK;
  /** True while any of the bodies still shows a hit. */
  private isReacting = false;

  /** Called when `nowTagNode` or the segment's completeness may have changed. */
  protected abstract moveRiders(): void;
  /** Dies if no hit points are left and no other segment has just died. */
  protected abstract onDie(): void;

  /** Whether all of the segment's bodies have entered the path. */
  isLoadSuccess(): boolean {
    return this.nowBodys.length >= this.nowParent.bodycutcount;
  }

  /** Adds the next body, counting from the head. */
  addBody(body: DragonBody): void {
    const { bodies } = this.nowParent.skin!;
    const { first, other } = bodies[this.nowIndex % 2];
    body.updateSkin(this.nowBodys.length === 0 ? first : other);
    body.segment = this;
    this.nowBodys.push(body.node);
    this.bodies.push(body);
    this.bodiesChanged();
    if (!this.isLoadSuccess()) return;
    // A collider on every second piece is enough to leave no gap for a bullet.
    this.bodies.forEach((piece, i) => {
      if (i % 2 === 0) piece.addCollider();
      else piece.removeCollider();
    });
  }

  /** Removes a body that was pushed back off the path. A new one will enter in its place. */
  loseBody(node: Node): void {
    if (this.isDie) return;
    const index = this.nowBodys.indexOf(node);
    this.nowBodys.splice(index, 1);
    this.bodies.splice(index, 1);
    this.bodiesChanged();
  }

  private bodiesChanged(): void {
    this.nowTagNode = Logic_Math.getMiddleValue(this.nowBodys);
    this.moveRiders();
  }

  protected beHitAni(): void {
    this.isReacting = true;
    for (const body of this.bodies) {
      // The bodies flash together, so if one was hit in this update, all were.
      if (body.isJustHit) return;
      body.flyBlack();
      body.scaleAni();
    }
  }

  /** Advances the bodies' hit flash and pop. */
  react(dt: number): void {
    if (!this.isReacting) return;
    this.isReacting = false;
    for (const body of this.bodies) {
      body.react(dt);
      this.isReacting ||= body.isReacting;
    }
  }

  onUpdate(dt: number): void {
    if (this.isDie) return;
    this.deltime -= dt;
    if (this.deltime <= 0) {
      this.deltime = DEATH_CHECK;
      this.onDie();
    }
  }

  /** Marks the segment as dead and splits the chain. Returns the world positions that its bodies had. */
  protected leaveChain(): Point[] {
    this.isDie = true;
    const places = this.nowBodys.map((node) => node.worldPosition);
    this.nowParent.removeBody(this.nowBodys);
    this.nowParent.fendundiecount++;
    this.nowBodys.length = 0;
    this.bodies.length = 0;
    this.nowTagNode = null;
    return places;
  }
}
