import { Component, nodesAt, touches } from '@/engine';
import { ports } from '@/core/ports';
import { GlobalClickManager } from './GlobalClickManager';

/** No finger or mouse has this id. */
const TOUCH_ID = -1;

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
    const { x, y } = this.node.worldPosition;
    const receiver = nodesAt({ x, y }).find((node) => !node.getComponent(GlobalClickManager));
    if (receiver !== this.node) return;
    touches.feed('start', TOUCH_ID, x, y);
    touches.feed('end', TOUCH_ID, x, y);
  }
}
