import { Collider, Component } from '@/engine';
import type { MiNiGameMgr } from './MiNiGameMgr';

/** A pooled explosion with a skeleton and a collider. It hurts whatever it touches while its animation plays. */
export abstract class Blast extends Component {
  protected abstract readonly mgr: MiNiGameMgr;

  private damage = 0;

  /** Called once for each contact that begins. */
  protected abstract hurt(victim: Collider, damage: number): void;

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) => this.hurt(other, this.damage));
  }

  /** The blast is harmless for the first `delay` seconds of its animation. */
  explode(damage: number, delay = 0): void {
    const collider = this.getComponent(Collider)!;
    this.damage = damage;
    collider.enabled = delay === 0;
    this.scheduleOnce(() => (collider.enabled = true), delay);
    this.mgr.playAndRecycle(this.node);
  }
}
