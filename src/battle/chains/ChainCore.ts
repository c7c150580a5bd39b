import { Node, type Point } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { withParts } from '@/ui/withParts';
import type { abnormalType } from '../Const_Game';
import type { ChainStatus } from '../contracts';
import { Logic_Math } from '../Logic_Math';
import { DragonBody } from './DragonBody';
import { DragonHead } from './DragonHead';
import { headingsAlong } from './headings';
import { KnockBack } from './KnockBack';
import type { SegmentCore } from './SegmentCore';
import type { ChainSkin } from './skins';

/** Each piece's animation lags this many seconds behind the previous one's. */
const WAVE = 0.06;

/**
 * The movement of a chain, shared by the main battle and the marble battle. A chain enters piece by piece at the start
 * of its path and crawls towards the end. Where a segment dies, the part in front of the gap walks back until it meets
 * the rest. `dragonChain` and `breakBody` list the pieces from front to back. Cut-off pieces are always ahead of moving
 * ones, so the node order never changes: each new piece is drawn below the others.
 */
export abstract class ChainCore<S extends SegmentCore = SegmentCore> extends withParts(ResKeeper, {
  dragonNode: Node,
  dragonhead: Node,
  dragonBox: Node,
}) {
  nowHead: Node | null = null;
  nowTail: Node | null = null;
  head: DragonHead | null = null;
  pathdata: Point[] = [];
  headings: Float64Array = new Float64Array(0);
  skin: ChainSkin | null = null;

  /** The distance between two pieces. */
  readonly defaultdistance = 40;
  bodylen = 0;
  bodycutcount = 0;
  /** The number of pieces that have entered, including dead bodies and the tail. */
  addBody = 0;
  dragonChain: DragonHead[] = [];
  breakBody: DragonHead[] = [];
  fenduanObject: S[] = [];
  fendundiecount = 0;
  isOver = false;

  readonly abnormalType = new Map<abnormalType, ChainStatus>();

  protected readonly knockBack = new KnockBack(this);
  /** The distance per update of a cut-off part that moves back. */
  protected abstract readonly returnStep: number;

  /** The distance per update. */
  abstract getMoveSpeed(): number;
  /** Takes a body from its pool. */
  protected abstract takeBody(): Node | null;
  /** Returns a body to its pool. */
  abstract putBody(node: Node): void;

  get moveState(): 1 | 2 {
    return this.knockBack.isRunning ? 2 : 1;
  }

  // --- building

  protected setRoute(points: Point[], size: { readonly allbody: number; readonly cutbody: number }): void {
    this.pathdata = points;
    this.headings = headingsAlong(points);
    this.bodylen = size.allbody;
    this.bodycutcount = size.cutbody;
  }

  /** Puts the head at the start of the path and creates the segments. Needs the route, `nowHead` and `skin`. */
  protected initDragon(createSegment: (index: number) => S): void {
    const head = this.nowHead!.getComponent(DragonHead)!;
    this.head = head;
    this.dragonhead.addChild(head.node);
    head.init(this.pathdata, this.pathdata[0], this);
    head.updateSkin(this.skin!.head);
    head.joined = true;
    this.dragonChain = [head];
    const length = this.bodylen / this.bodycutcount;
    this.fenduanObject = Array.from({ length }, (_, i) => createSegment(i));
  }

  // --- each update

  /** Hit reactions run on the engine's clock, so that no body stays white while the battle is paused. */
  override update(dt: number): void {
    for (const segment of this.fenduanObject) segment.react(dt);
  }

  /** Moves the pieces, then updates the segments and statuses. */
  protected advance(dt: number): void {
    if (this.moveState === 1) {
      const step = this.getMoveSpeed();
      for (const piece of this.dragonChain) piece.dragonGo(step);
      this.addScreenIngBody();
    }
    this.bringBack();
    this.knockBack.onUpdate(dt);
    for (const segment of this.fenduanObject) segment.onUpdate(dt);
    this.updateStatuses(dt);
  }

  /** Adds the next piece once there is room behind the last one. */
  private addScreenIngBody(): void {
    const last = this.dragonChain.at(-1);
    if (!last || this.addBody > this.bodylen) return;
    const [start] = this.pathdata;
    if (Math.hypot(last.node.x - start.x, last.node.y - start.y) < this.defaultdistance) return;
    const isTail = this.addBody === this.bodylen;
    const node = isTail ? this.nowTail : this.takeBody();
    if (!node) return;
    this.addBody++;
    const body = node.getComponent(DragonBody)!;
    this.dragonNode.addChild(node, 0);
    body.init(this.pathdata, Logic_Math.getBackPosition(last, this.defaultdistance), this);
    body.skeleton.behind = this.addBody * WAVE;
    body.joined = true;
    this.dragonChain.push(body);
    // No segment is incomplete when the tail enters.
    const segment = this.fenduanObject.find((one) => !one.isDie && !one.isLoadSuccess());
    if (segment) segment.addBody(body);
    else body.updateSkin(isTail ? this.skin!.tail : this.skin!.bodies[0].other);
  }

  private updateStatuses(dt: number): void {
    for (const [kind, status] of this.abnormalType) {
      if (status.continuetime > 0) status.continuetime -= dt;
      else status.waittime -= dt;
      if (status.continuetime <= 0 && status.waittime <= 0) this.abnormalType.delete(kind);
    }
  }

  /** The world positions of all pieces, from front to back. */
  protected piecePositions(): Point[] {
    return [...this.breakBody, ...this.dragonChain].map(({ node }) => node.worldPosition);
  }

  getDragonBodyCut(body: Node): S | null {
    const segment = body.getComponent(DragonBody)?.segment;
    return segment?.nowParent === this ? (segment as S) : null;
  }

  // --- splitting

  /** Removes a dead segment's bodies, and cuts off the pieces in front of them. */
  removeBody(nodes: readonly Node[]): void {
    const bodies = nodes.map((node) => node.getComponent(DragonBody)!);
    const gap = this.dragonChain.indexOf(bodies[0]);
    if (gap > 0) {
      const front = this.dragonChain.splice(0, gap);
      for (const piece of front) piece.joined = false;
      this.breakBody.push(...front);
    }
    for (const body of bodies) body.cleanBody();
    this.dropRecycled();
  }

  /** Iterates from the back, so that a whole part can rejoin within one update. */
  private bringBack(): void {
    for (let i = this.breakBody.length - 1; i >= 0; i--) {
      const target = this.breakBody[i + 1] ?? this.dragonChain[0];
      if (target) this.breakBody[i].dragonBack(target, this.returnStep);
      else this.breakBody[i].dragonBackToStart(this.returnStep);
    }
  }

  /** Called when a cut-off piece has rejoined. */
  addDragonBody(piece: DragonHead): void {
    const at = this.breakBody.lastIndexOf(piece);
    if (at < 0) return;
    this.breakBody.splice(at, 1);
    this.dragonChain.unshift(piece);
    piece.joined = true;
  }

  fuhuoDragon(distance = 700, speed = 20, done?: () => void): void {
    this.knockBack.ask(distance, speed, done);
  }

  /**
   * Removes the pieces that were pushed back to the start of the path, except the first. They will enter
   * again.
   */
  removeScreenBody(): void {
    const { dragonChain: pieces } = this;
    let kept = pieces.length;
    while (kept > 1 && pieces[kept - 1].moveIndex <= 0) pieces[--kept].cleanBody();
    this.addBody -= pieces.length - kept;
    pieces.length = kept;
  }

  private dropRecycled(): void {
    this.dragonChain = this.dragonChain.filter((piece) => !piece.isrun);
    this.breakBody = this.breakBody.filter((piece) => !piece.isrun);
  }
}
