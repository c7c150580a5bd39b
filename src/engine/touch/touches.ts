import { point } from '../math';
import type { Node } from '../node';
import { addSystem } from '../step';
import { Course } from './course';
import { nodesAt } from './hit';
import { PassInput } from './pass';
import type { TouchKind } from './touch';

interface Fed {
  readonly kind: TouchKind;
  readonly id: number;
  readonly x: number;
  readonly y: number;
}

/** Queues pointer input from the page, and dispatches it in the next update. */
class Touches {
  private fed: Fed[] = [];
  private readonly courses = new Map<number, Course>();

  /** Called by the page for every pointer event, with a world position. */
  feed(kind: TouchKind, id: number, x: number, y: number): void {
    this.fed.push({ kind, id, x, y });
  }

  /** Called by the page for mouse wheel events, with the scroll distance to the right and down. */
  turnWheel(x: number, y: number, right: number, down: number): void {
    const wheel = { x: right, y: down, taken: false };
    for (const node of nodesAt(point(x, y))) {
      for (let at: Node | null = node; at && !wheel.taken; at = at.parent) at.emit('wheel', wheel);
      // A node that blocks touches also blocks the wheel, since another screen may be behind it.
      if (wheel.taken || !node.getComponent(PassInput)) return;
    }
  }

  /** @internal */
  deal(): void {
    if (this.fed.length === 0 && this.courses.size === 0) return;
    const { fed } = this;
    this.fed = [];
    this.dropLost();
    for (const one of fed) {
      this.take(one);
      this.dropLost();
    }
  }

  private take({ kind, id, x, y }: Fed): void {
    const course = this.courses.get(id);
    if (kind === 'start') {
      // The previous touch with this id never got its end event.
      course?.cancel();
      this.begin(id, x, y);
    } else if (kind === 'move') course?.move(x, y);
    else {
      this.courses.delete(id);
      if (kind === 'end') course?.end(x, y);
      else course?.cancel();
    }
  }

  private begin(id: number, x: number, y: number): void {
    this.courses.delete(id);
    const others = [...this.courses.values()];
    const course = new Course(id, x, y);
    this.courses.set(id, course);
    course.begin(nodesAt(point(x, y)), (node) => others.some((one) => one.holds(node)));
  }

  private dropLost(): void {
    for (const course of this.courses.values()) course.dropLost();
  }
}

export const touches = new Touches();
addSystem('touches', () => touches.deal());
