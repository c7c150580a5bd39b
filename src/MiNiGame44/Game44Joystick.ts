import { Component, Node, point, type Point, type Touch } from '@/engine';
import { distance } from '@/MiNiGameCommon/vectors';
import { withParts } from '@/MiNiGameCommon/withParts';

/** The knob stays within this distance of the centre. */
export const JOYSTICK_RADIUS = 100;

export interface Steerable {
  /** The finger has touched down. */
  setOff(): void;
  /** The finger has moved. The direction has length 1, or 0 while the finger is at the centre. */
  steer(direction: Point): void;
  /** The finger has been lifted. */
  rest(): void;
}

/** A floating joystick that appears under the first finger. A hint shows how to use it until then. */
export class Game44Joystick extends withParts(Component, { joystickBtn: Node, hintNode: Node }) {
  private finger: Touch | null = null;

  listen(surface: Node, walker: Steerable): void {
    surface.on('touchstart', (touch) => {
      if (this.finger) return;
      this.finger = touch;
      this.node.worldPosition = touch.position;
      this.node.active = true;
      this.hintNode.active = false;
      this.joystickBtn.setPosition(0, 0);
      walker.setOff();
    });
    surface.on('touchmove', (touch) => {
      if (touch === this.finger) walker.steer(this.deflect(touch));
    });
    for (const type of ['touchend', 'touchcancel'] as const) {
      surface.on(type, (touch) => {
        if (touch !== this.finger) return;
        this.finger = null;
        this.node.active = false;
        walker.rest();
      });
    }
  }

  /** Moves the knob towards the finger, and returns that direction. */
  private deflect({ position, start }: Touch): Point {
    const length = distance(position, start);
    const direction = point((position.x - start.x) / (length || 1), (position.y - start.y) / (length || 1));
    const travel = Math.min(length, JOYSTICK_RADIUS);
    this.joystickBtn.setPosition(direction.x * travel, direction.y * travel);
    return direction;
  }
}
