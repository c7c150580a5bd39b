/*
 * Turns pointer and wheel events on the canvas into world positions and feeds them to `touches`.
 * The `down` map ties the handlers together: a press adds an entry, moves and releases count only
 * while it exists, and a cancel reuses its last position.
 */
import { hostEvents } from '../host';
import { point, type Point } from '../math';
import { touches } from '../touch/touches';
import { view } from '../view';

/** Converts client coordinates to a world position. */
export function worldPoint(canvas: HTMLCanvasElement, clientX: number, clientY: number): Point {
  const page = canvas.getBoundingClientRect();
  // One scale serves both axes, so the canvas must keep the view's proportions. With a view 750
  // wide on a 375 pixel canvas, unit is 2, and a point 100 pixels above the bottom edge gets y =
  // 200.
  const unit = view.width / page.width;
  return point((clientX - page.left) * unit, (page.bottom - clientY) * unit);
}

/** Forwards touch, mouse and wheel input to the engine. */
export function listenTo(canvas: HTMLCanvasElement): void {
  /** The active pointers with their last positions. */
  const down = new Map<number, Point>();

  const feed = (kind: 'start' | 'move' | 'end', { pointerId, clientX, clientY }: PointerEvent) => {
    const at = worldPoint(canvas, clientX, clientY);
    down.set(pointerId, at);
    touches.feed(kind, pointerId, at.x, at.y);
  };
  const lose = (id: number) => {
    const at = down.get(id);
    // A normal release also ends the pointer capture. Its entry is already gone by then, so no
    // cancel follows the end.
    if (!at) return;
    down.delete(id);
    touches.feed('cancel', id, at.x, at.y);
  };

  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    // Keep tracking a pointer that leaves the canvas.
    canvas.setPointerCapture(event.pointerId);
    feed('start', event);
  });
  canvas.addEventListener('pointermove', (event) => {
    if (down.has(event.pointerId)) feed('move', event);
  });
  canvas.addEventListener('pointerup', (event) => {
    if (!down.has(event.pointerId)) return;
    feed('end', event);
    // Must come after `feed`, which stores the pointer again.
    down.delete(event.pointerId);
  });
  canvas.addEventListener('pointercancel', ({ pointerId }) => lose(pointerId));
  canvas.addEventListener('lostpointercapture', ({ pointerId }) => lose(pointerId));
  hostEvents.on('hide', () => [...down.keys()].forEach(lose));

  canvas.addEventListener('wheel', ({ clientX, clientY, deltaX, deltaY }) => {
    const at = worldPoint(canvas, clientX, clientY);
    const unit = view.width / canvas.clientWidth;
    touches.turnWheel(at.x, at.y, deltaX * unit, deltaY * unit);
  });
}
