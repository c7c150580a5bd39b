import { Component, DrawnAfter, point, view, type Node, type Point } from '@/engine';
import type { ChainCore } from '../chains/ChainCore';
import { wallFoot, type Entrance } from './entrances';

/** The wall would cut heads and chests that are closer to it than this. */
const OVERLAP = 110;
/** A head's centre is drawn at least this far from the left and right edges of the screen. */
const MARGIN = 98;
/** Half the width of an entrance. */
const REACH = 77;
/** A head is this small in its entrance, and grows to its full size over this distance. */
const SMALL = 0.62;
const GROWTH = 60;

/** A chain and where it enters. From the distance `depth` on, nothing covers its pieces. */
export interface Entering {
  readonly chain: ChainCore;
  readonly entrance: Entrance;
  readonly depth: number;
}

const shown = point();

/**
 * Keeps the heads and chests of chains whole where the wall or the edge of the screen would cut them. Only the
 * drawing changes; all pieces keep their places on the path.
 */
export class Foreground extends Component {
  private chains: readonly Entering[] = [];
  private zoom = 1;

  watch(chains: readonly Entering[], zoom: number): void {
    this.chains = chains;
    this.zoom = zoom;
  }

  override update(): void {
    for (const one of this.chains) {
      const { head, dragonBox } = one.chain;
      if (!head?.isValid) continue;
      const out = distanceOut(one, head.node.world);
      this.place(head.node, out);
      this.showHead(head.node, head.skeleton.node, Math.max(0, out / GROWTH));
      for (const box of dragonBox.children) this.place(box, distanceOut(one, box.world));
    }
  }

  /** Draws a piece in front of the wall once it is out of its entrance, as long as it is near the wall. */
  private place(piece: Node, out: number): void {
    const below = wallFoot(this.zoom) + view.height / 2 - piece.world.y;
    const order = piece.getComponent(DrawnAfter) ?? piece.addComponent(DrawnAfter);
    order.other = out > 0 && below < OVERLAP ? this.node : null;
  }

  private showHead(head: Node, look: Node, growth: number): void {
    look.scale = SMALL + (1 - SMALL) * growth;
    const { x, y } = head.world;
    const limit = view.width / 2 / this.zoom - MARGIN;
    const inside = view.width / 2 + Math.max(-limit, Math.min(limit, x - view.width / 2));
    // Step by step, since a chain may enter at the edge.
    shown.x = x + (inside - x) * growth;
    shown.y = y;
    head.toLocal(shown, shown);
    look.setPosition(shown.x, shown.y);
  }
}

/** How far a place is out of the entrance: negative inside, and at most `GROWTH`. */
function distanceOut({ entrance: { at, inwards }, depth }: Entering, place: Readonly<Point>): number {
  const dx = place.x - view.width / 2 - at.x;
  const dy = place.y - view.height / 2 - at.y;
  const across = Math.abs(dx * inwards.y - dy * inwards.x);
  return across < REACH ? Math.min(GROWTH, dx * inwards.x + dy * inwards.y - depth) : GROWTH;
}
