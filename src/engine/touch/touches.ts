import { point } from '../math';
import { addSystem } from '../step';
import { Course } from './course';
import { nodesAt } from './hit';
import type { TouchKind } from './touch';

interface Fed {
  readonly kind: TouchKind;
  readonly id: number;
  readonly x: number;
  readonly y: number;
}

/** Takes what the page tells about fingers and deals it out in the next update. */
class Touches {
  private fed: Fed[] = [];
  private readonly courses = new Map<number, Course>();

  /** The page calls it for every pointer event, with the finger's place in the world. */
  feed(kind: TouchKind, id: number, x: number, y: number): void {
    this.fed.push({ kind, id, x, y });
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
      // Its end got lost on the way.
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
