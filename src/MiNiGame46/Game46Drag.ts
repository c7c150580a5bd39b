import { Component, Node, Sprite, type Point, type Touch } from '@/engine';
import { sizeOf } from '@/MiNiGameCommon/nodes';
import { withParts } from '@/MiNiGameCommon/withParts';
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
  private held: { readonly card: MiNiGame46Pitch; readonly finger: Touch } | null = null;
  private hasPlaced = false;

  addEvent(surface: Node): void {
    surface.on('touchstart', this.onTouchStart, this);
    surface.on('touchmove', this.onTouchMove, this);
    surface.on('touchend', this.onTouchEnd, this);
    surface.on('touchcancel', this.onTouchEnd, this);
  }

  override update(): void {
    this.hint.active = !this.hasPlaced && !this.held && !mgr.isHalted && mgr.Instance.cards[0]?.amount > 0;
  }

  private onTouchStart(finger: Touch): void {
    if (this.held || mgr.isHalted) return;
    const card = mgr.Instance.cards.find(
      ({ amount, node }) => amount > 0 && sizeOf(node).covers(finger.position),
    );
    if (!card) return;
    this.held = { card, finger };
    mgr.loadIcon(this.img, card.data.img);
    this.img.node.active = true;
    this.onTouchMove(finger);
  }

  private onTouchMove(finger: Touch): void {
    if (finger !== this.held?.finger || mgr.isHalted) return;
    this.img.node.worldPosition = finger.position;
    const lane = laneAt(finger.position);
    this.laneGlow.active = lane >= 0;
    if (lane >= 0) this.laneGlow.x = mgr.Instance.lanes[lane].x;
  }

  /** A release outside the lanes or during a pause leaves the unit on its card. */
  private onTouchEnd(finger: Touch): void {
    if (finger !== this.held?.finger) return;
    const { card } = this.held;
    this.held = null;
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
