import { Component, DESIGN, view } from '@/engine';

/** A phone of 390 x 844 shows this many design pixels more than the design is high. */
const TALL = 290;

/**
 * Uses the extra height of a tall phone: its node moves up by a share of that height, and grows. Not for nodes that a
 * `Widget` or a parent's `Layout` places.
 */
export class TallScreen extends Component {
  /** The share of the extra height by which the node moves up; negative moves it down. */
  rise = 0;
  /** The factor by which the node has grown on a phone of 390 x 844, and which it keeps on taller ones. */
  growth = 1;

  private y = 0;
  private scale = 1;

  override onLoad(): void {
    this.y = this.node.y;
    this.scale = this.node.scale;
  }

  override onEnable(): void {
    this.fit();
  }

  override onResize(): void {
    this.fit();
  }

  private fit(): void {
    const extra = Math.max(0, view.height - DESIGN.height);
    this.node.y = this.y + this.rise * extra;
    this.node.scale = this.scale * (1 + (this.growth - 1) * Math.min(1, extra / TALL));
  }
}
