import { Collider, Component } from '@/engine';
import '@/battle/groups';
import { LunPanMgr } from '../LunPanMgr';
import type { ShotTarget } from './ShotTarget';

/** The base of everything that the hero fires: a pooled prefab in the bundle's folder "bullet". */
export abstract class Projectile extends Component {
  protected target!: ShotTarget;
  /** The damage of one hit. */
  protected atkNum = 0;

  /** Called once the node is attached, placed and turned. It must reset whatever an earlier use has changed. */
  protected onLaunch?(): void;
  /** Called for every body piece that a collider in the prefab enters. */
  protected onContact?(body: Collider): void;

  override onLoad(): void {
    this.node.getComponentInChildren(Collider)?.on('begin', (_, body) => this.onContact?.(body));
  }

  launch(target: ShotTarget, damage: number): void {
    this.target = target;
    this.atkNum = damage;
    this.onLaunch?.();
  }

  protected recycle(): void {
    LunPanMgr.recycle(this.node);
  }
}
