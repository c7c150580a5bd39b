import type { Node } from '@/engine';
import { DragTracker } from './DragTracker';
import { clamp } from './vectors';

export interface DragOptions {
  /** While this is true, touches start no drag and move nothing. */
  isLocked(): boolean;
  /** The target's x stays within this distance of 0. */
  readonly range?: number;
}

/** Lets the first finger on `surface` slide `target` sideways by its own travel, wherever it touched down. */
export function dragSideways(surface: Node, target: Node, { isLocked, range = 270 }: DragOptions): void {
  new DragTracker().listen(surface, ({ start }) => {
    if (isLocked()) return null;
    const startX = target.x;
    return {
      move({ x }) {
        if (!isLocked()) target.x = clamp(startX + x - start.x, -range, range);
      },
    };
  });
}
