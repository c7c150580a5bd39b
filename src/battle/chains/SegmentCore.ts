import type { Node, Point } from '@/engine';
import type { HurtType } from '../Const_Game';
import type { Item_Hurt } from '../items/Item_Hurt';
import { Logic_Math } from '../Logic_Math';
import type { ChainCore } from './ChainCore';
import { DragonBody } from './DragonBody';

/** The minimum milliseconds between two segment deaths: just over three updates. */
export const DEATH_GAP = 51;

/** How white a body turns that was struck itself, or only belongs to a segment that was. */
const STRUCK = 0.65;
const GLOW = 0.25;
/** The largest distance between a bullet and the body that it strikes. */
const STRIKE_REACH = 75;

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
  /** The latest damage number of each kind. */
  private readonly numbers = new Map<HurtType, Item_Hurt>();
  /** True while any of the bodies still shows a hit. */
  private isReacting = false;

  /** Called when `nowTagNode` or the segment's completeness may have changed. */
  protected abstract moveRiders(): void;
  /** Dies if no hit points are left and no other segment has just died. */
  protected abstract onDie(): void;
  /** Null if there are too many numbers already. */
  protected abstract takeNumber(kind: HurtType): Item_Hurt | null;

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

  /** Shows the damage of a hit, together with that of the hits just before. */
  protected flyHarm(amount: number, kind: HurtType): void {
    const body = this.nowTagNode;
    if (!body || this.numbers.get(kind)?.add(body, amount, kind)) return;
    const number = this.takeNumber(kind);
    if (!number) return;
    number.init(body, amount, kind);
    this.numbers.set(kind, number);
  }

  /**
   * All bodies pop, but only the one that was struck flashes: white segments couldn't be told apart. After a hit without a
   * place, or far from all bodies, the segment glows faintly.
   */
  protected beHitAni(at: Readonly<Point> | null): void {
    this.isReacting = true;
    const struck = at && this.bodyAt(at);
    struck?.flyBlack(STRUCK);
    for (const body of this.bodies) {
      body.scaleAni();
      if (!struck) body.flyBlack(GLOW);
    }
  }

  private bodyAt({ x, y }: Readonly<Point>): DragonBody | null {
    let nearest: DragonBody | null = null;
    let least = STRIKE_REACH ** 2;
    for (const body of this.bodies) {
      const place = body.node.world;
      const distance = (place.x - x) ** 2 + (place.y - y) ** 2;
      if (distance > least) continue;
      least = distance;
      nearest = body;
    }
    return nearest;
  }

  /** Advances the bodies' reactions to hits. */
  react(dt: number): void {
    if (!this.isReacting) return;
    this.isReacting = false;
    for (const body of this.bodies) {
      body.react(dt);
      this.isReacting ||= body.isReacting;
    }
  }

  /** Segments that were emptied together die as soon as the gap allows, one after another. */
  onUpdate(_dt: number): void {
    if (!this.isDie) this.onDie();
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
