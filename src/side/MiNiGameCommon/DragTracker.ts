import type { Node, Point, Touch } from '@/engine';

/** One drag, from the touch until the finger is lifted. Positions are in world space. */
export interface Drag {
  move(to: Point): void;
  /** The finger was lifted, or the system cancelled its touch. */
  drop?(at: Point): void;
  /** Puts back whatever is still held. Called at the end of every drag, with or without a drop. */
  release?(): void;
}

/** Lets one finger at a time drag on a surface, and ignores other fingers meanwhile. */
export class DragTracker {
  private held: { readonly finger: Touch; readonly drag: Drag } | null = null;

  get isDragging(): boolean {
    return this.held !== null;
  }

  /** `begin` returns the drag that a touch starts, or null if it starts none. */
  listen(surface: Node, begin: (touch: Touch) => Drag | null): void {
    const end = (finger: Touch) => {
      if (finger !== this.held?.finger) return;
      this.held.drag.drop?.(finger.position);
      this.release();
    };
    surface.on('touchstart', (finger) => {
      if (this.held) return;
      const drag = begin(finger);
      this.held = drag && { finger, drag };
    });
    surface.on('touchmove', (finger) => {
      if (finger === this.held?.finger) this.held.drag.move(finger.position);
    });
    surface.on('touchend', end);
    surface.on('touchcancel', end);
  }

  /** Ends the current drag, if any, without a drop. */
  release(): void {
    this.held?.drag.release?.();
    this.held = null;
  }
}
