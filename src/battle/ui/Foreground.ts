import { Component, DrawnAfter, point, view, type Node } from '@/engine';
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

/** HP numbers grow to their full size over this distance below the top of the entrance, which would cut them. */
const NUMBER_GROWTH = 24;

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
  private numbers: Node | null = null;
  private openingHeight = 0;
  /** World positions of the screen's centre and of the wall's foot in this update. */
  private centreX = 0;
  private centreY = 0;
  private foot = 0;

  watch(chains: readonly Entering[], zoom: number): void {
    this.chains = chains;
    this.zoom = zoom;
  }

  /** Lets the HP numbers below this node grow out of the wall's openings, which reach up from its foot by `height`. */
  watchNumbers(numbers: Node, height: number): void {
    this.numbers = numbers;
    this.openingHeight = height;
  }

  override update(): void {
    this.centreX = view.width / 2;
    this.centreY = view.height / 2;
    this.foot = this.centreY + wallFoot(this.zoom);
    for (const one of this.chains) {
      const { head, dragonBox } = one.chain;
      if (!head?.isValid) continue;
      this.place(head.node, one);
      this.showHead(head.node, head.skeleton.node, one);
      for (let i = 0; i < dragonBox.children.length; i++) this.place(dragonBox.children[i], one);
    }
    if (this.numbers) this.growNumbers(this.numbers.children);
  }

  private growNumbers(numbers: readonly Node[]): void {
    const top = this.foot + this.openingHeight / this.zoom - NUMBER_GROWTH / 2;
    for (let i = 0; i < numbers.length; i++)
      numbers[i].scale = Math.max(0, Math.min(1, (top - numbers[i].world.y) / NUMBER_GROWTH));
  }

  /** Draws a piece in front of the wall once it is out of its entrance, as long as it is near the wall. */
  private place(piece: Node, chain: Entering): void {
    const isCut = this.foot - piece.world.y < OVERLAP && this.distanceOut(piece, chain) > 0;
    const order = piece.getComponent(DrawnAfter) ?? piece.addComponent(DrawnAfter);
    order.other = isCut ? this.node : null;
  }

  private showHead(head: Node, look: Node, chain: Entering): void {
    const growth = Math.max(0, this.distanceOut(head, chain) / GROWTH);
    look.scale = SMALL + (1 - SMALL) * growth;
    const { x, y } = head.world;
    const beyond = Math.abs(x - this.centreX) - (this.centreX / this.zoom - MARGIN);
    // Step by step, since a chain may enter at the edge.
    const shift = Math.max(0, Math.min(MARGIN, beyond)) * growth;
    shown.x = x < this.centreX ? x + shift : x - shift;
    shown.y = y;
    head.toLocal(shown, shown);
    look.setPosition(shown.x, shown.y);
  }

  /** How far a piece is out of its entrance: negative inside, and at most `GROWTH`. */
  private distanceOut(piece: Node, { entrance: { at, inwards }, depth }: Entering): number {
    const dx = piece.world.x - this.centreX - at.x;
    const dy = piece.world.y - this.centreY - at.y;
    const across = Math.abs(dx * inwards.y - dy * inwards.x);
    return across < REACH ? Math.min(GROWTH, dx * inwards.x + dy * inwards.y - depth) : GROWTH;
  }
}
