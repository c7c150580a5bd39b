import { Component } from '@/engine';
import { ports } from '@/core/ports';
import { receiverAt, tapAt } from './GlobalClickManager';

/** Marks a game's pause button. While it is shown, the browser's "back" taps it instead of leaving the page. */
export class PressedByBack extends Component {
  override onEnable(): void {
    ports.pauseOnBack(() => this.press());
  }

  override onDisable(): void {
    ports.pauseOnBack(null);
  }

  /** Does nothing if a popup or the loading overlay covers the button. */
  private press(): void {
    const { worldPosition } = this.node;
    if (receiverAt(worldPosition) === this.node) tapAt(worldPosition);
  }
}
