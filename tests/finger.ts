import { step, touches, type Node, type Point } from '@/engine';

/** A simulated finger. Each call is dispatched in its own update. */
export class Finger {
  private at: Point = { x: 0, y: 0 };

  constructor(private readonly id = 1) {}

  async down(at: Node | Point): Promise<this> {
    return this.feed('start', at);
  }

  async move(at: Node | Point): Promise<this> {
    return this.feed('move', at);
  }

  async by(x: number, y: number): Promise<this> {
    return this.move({ x: this.at.x + x, y: this.at.y + y });
  }

  async up(at: Node | Point = this.at): Promise<this> {
    return this.feed('end', at);
  }

  async lose(): Promise<this> {
    return this.feed('cancel', this.at);
  }

  private async feed(kind: 'start' | 'move' | 'end' | 'cancel', at: Node | Point): Promise<this> {
    this.at = 'worldPosition' in at ? at.worldPosition : at;
    touches.feed(kind, this.id, this.at.x, this.at.y);
    await step();
    return this;
  }
}

/** Taps the centre of a node, or a point in world space. */
export async function tap(at: Node | Point): Promise<void> {
  const finger = await new Finger().down(at);
  await finger.up();
}
