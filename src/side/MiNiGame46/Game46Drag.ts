import { Component, Node, Sprite, type Point } from '@/engine';
import { DragTracker, type Drag } from '@/side/MiNiGameCommon/DragTracker';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import type { MiNiGame46Pitch } from './MiNiGame46Pitch';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

/** Lets the player drag a ready card's unit onto a lane. A drag follows the finger that began it. */
export class Game46Drag extends withParts(Component, {
  /** The unit under the finger. */
  img: Sprite,
  /** Lights up the lane in which the unit would land. */
  laneGlow: Node,
  /** Demonstrates the drag until the player has placed a unit. */
  hint: Node,
}) {
  private readonly tracker = new DragTracker();
  private hasPlaced = false;

  addEvent(surface: Node): void {
    this.tracker.listen(surface, ({ position }) => this.pickUp(position));
  }

  override update(): void {
    const isIdle = !this.hasPlaced && !this.tracker.isDragging && !mgr.isHalted;
    this.hint.active = isIdle && mgr.Instance.cards[0]?.amount > 0;
  }

  private pickUp(at: Point): Drag | null {
    const card = mgr.Instance.cards.find(({ amount, node }) => amount > 0 && sizeOf(node).covers(at));
    if (!card || mgr.isHalted) return null;
    mgr.loadIcon(this.img, card.data.img);
    this.img.node.active = true;
    this.moveTo(at);
    return { move: (to) => this.moveTo(to), drop: () => this.place(card) };
  }

  private moveTo(position: Point): void {
    if (mgr.isHalted) return;
    this.img.node.worldPosition = position;
    const lane = laneAt(position);
    this.laneGlow.active = lane >= 0;
    if (lane >= 0) this.laneGlow.x = mgr.Instance.lanes[lane].x;
  }

  /** A release outside the lanes or during a pause leaves the unit on its card. */
  private place(card: MiNiGame46Pitch): void {
    this.img.node.active = this.laneGlow.active = false;
    const lane = laneAt(this.img.node.world);
    if (lane < 0 || mgr.isHalted) return;
    this.hasPlaced = true;
    mgr.Instance.createMyHero(card, lane);
  }
}

/** The lane at a world position, or -1. */
const laneAt = (position: Readonly<Point>): number =>
  mgr.Instance.lanes.findIndex((zone) => sizeOf(zone).covers(position));
