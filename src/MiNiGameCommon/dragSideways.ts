import type { Node, Touch } from '@/engine';
import { clamp } from './vectors';

export interface DragOptions {
  /** While this is true, touches start no drag and move nothing. */
  isLocked(): boolean;
  /** The target's x stays within this distance of 0. */
  readonly range?: number;
}

/** Lets the first finger on `surface` slide `target` sideways by its own travel, wherever it touched down. */
export function dragSideways(surface: Node, target: Node, { isLocked, range = 270 }: DragOptions): void {
  let finger: Touch | null = null;
  let startX = 0;
  const release = (touch: Touch) => {
    if (touch === finger) finger = null;
  };
  surface.on('touchstart', (touch) => {
    if (finger || isLocked()) return;
    finger = touch;
    startX = target.x;
  });
  surface.on('touchmove', (touch) => {
    if (touch === finger && !isLocked())
      target.x = clamp(startX + touch.position.x - touch.start.x, -range, range);
  });
  surface.on('touchend', release);
  surface.on('touchcancel', release);
}
