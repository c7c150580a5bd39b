import { Component, Opacity, view } from '@/engine';
import { sizeOf } from './nodes';
import { clamp } from './vectors';

const OPACITY = 110;
/** The arrow fades out over this distance to the edge of the screen. */
const FADE = 30;

/** An arrow beside a character that the player drags. It fades before the edge of the screen would cut it. */
export class DragArrow extends Component {
  override update(): void {
    const { x, right } = sizeOf(this.node).worldBounds;
    const room = Math.min(x, view.width - right);
    this.getComponent(Opacity)!.opacity = OPACITY * clamp(room / FADE, 0, 1);
  }
}
