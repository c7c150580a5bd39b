import { Component } from '../component';
import type { Touch } from './touch';

/** Stops touches from reaching anything behind its node. */
export class BlockInput extends Component {
  override onEnable(): void {
    this.node.on('touchstart', this.keep, this);
  }

  override onDisable(): void {
    this.node.off('touchstart', this.keep, this);
  }

  private keep(touch: Touch): void {
    touch.stop();
  }
}
