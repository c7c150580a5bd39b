import { Component, Node, point, type Point } from '@/engine';
import { DragTracker } from '@/side/MiNiGameCommon/DragTracker';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';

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
  listen(surface: Node, walker: Steerable): void {
    new DragTracker().listen(surface, ({ start }) => {
      this.node.worldPosition = start;
      this.node.active = true;
      this.hintNode.active = false;
      this.joystickBtn.setPosition(0, 0);
      walker.setOff();
      return {
        move: (to) => walker.steer(this.deflect(start, to)),
        release: () => {
          this.node.active = false;
          walker.rest();
        },
      };
    });
  }

  /** Moves the knob towards the finger, and returns that direction. */
  private deflect(start: Readonly<Point>, position: Readonly<Point>): Point {
    const length = distance(position, start);
    const direction = point((position.x - start.x) / (length || 1), (position.y - start.y) / (length || 1));
    const travel = Math.min(length, JOYSTICK_RADIUS);
    this.joystickBtn.setPosition(direction.x * travel, direction.y * travel);
    return direction;
  }
}
