import { Collider, Component, stopTweens, tween } from '@/engine';
import { Game33Monster } from './Game33Monster';

const START = { x: -100, y: -440 };
const SWEEP_SECONDS = 5;

/** The tornado, which travels up the left side of the lane. */
export class Game33Tornado extends Component {
  private damage = 0;

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) =>
      other.getComponent(Game33Monster)!.onTornadoHit(this.damage),
    );
  }

  /** A tornado that is under way starts again. */
  sweep(damage: number): void {
    const { node } = this;
    this.damage = damage;
    node.position = START;
    node.active = true;
    stopTweens(node);
    tween(node).to(SWEEP_SECONDS, { y: 0 }).set({ active: false }).start();
  }
}
