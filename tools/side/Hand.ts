import { touches, UPDATE, type Node, type Point } from '@/engine';

const FINGER_ID = 1;
/** Design pixels per second of a brisk drag. */
const DRAG_SPEED = 900;

const pointOf = (at: Node | Point): Point => {
  const { x, y } = 'worldPosition' in at ? at.worldPosition : at;
  return { x, y };
};

/** A bot's finger. Its touches are delivered by the next update; positions are in world space. */
export class Hand {
  /** Where the finger rests on the screen, or null while it is lifted. */
  position: Point | null = null;

  /** Lifts the finger first if it is down. */
  down(at: Node | Point): void {
    this.up();
    this.feed('start', at);
  }

  move(to: Node | Point): void {
    if (this.position) this.feed('move', to);
  }

  /** Moves as far towards the target as a finger gets in one update. Returns true once it is there. */
  moveTowards(target: Node | Point, speed = DRAG_SPEED): boolean {
    if (!this.position) return false;
    const { x, y } = this.position;
    const to = pointOf(target);
    const distance = Math.hypot(to.x - x, to.y - y);
    if (distance === 0) return true;
    const share = Math.min(1, (speed * UPDATE) / distance);
    this.move(share === 1 ? to : { x: x + (to.x - x) * share, y: y + (to.y - y) * share });
    return share === 1;
  }

  up(): void {
    if (this.position) this.feed('end', this.position);
    this.position = null;
  }

  tap(at: Node | Point): void {
    this.down(at);
    this.up();
  }

  private feed(kind: 'start' | 'move' | 'end', at: Node | Point): void {
    this.position = pointOf(at);
    touches.feed(kind, FINGER_ID, this.position.x, this.position.y);
  }
}
