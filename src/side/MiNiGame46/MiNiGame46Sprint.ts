import { Component, Skeleton } from '@/engine';
import { playAnimation } from '@/side/MiNiGameCommon/nodes';
import type { MiNiGame46Player } from './MiNiGame46Player';

/** A lane's clash marker: sparks on the front line, with chevrons that show which way the line is moving. */
export class MiNiGame46Sprint extends Component {
  /** One of the player's pushing units. */
  private target: MiNiGame46Player | null = null;

  /** Follows the unit, unless the marker is following another. */
  init(unit: MiNiGame46Player): void {
    this.target ??= unit;
    this.node.active = true;
    this.update();
  }

  override update(): void {
    if (!this.target?.isPushing) return this.setNull();
    const { frontY, moveSpeed } = this.target;
    this.node.y = frontY;
    playAnimation(this.getComponent(Skeleton)!, moveSpeed > 0 ? 'up' : moveSpeed < 0 ? 'down' : 'even', true);
  }

  private setNull(): void {
    this.target = null;
    this.node.active = false;
  }
}
