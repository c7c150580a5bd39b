import { Node, Skeleton } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Logic_Game } from '../../Logic_Game';
import { Ultimate } from './Ultimate';

/** The maximum seconds that it sticks, and the delay of its first tick. */
const HOLD = 2;
const FIRST_BEAT = 0.5;

/**
 * A giant plaster that flies along the aim by the hero's distance from the centre, sticks, and is torn off.
 */
export class Bullet_MaxBandAge extends withParts(Ultimate, { ani: Skeleton, baozha: Node }) {
  private movedistag = 0;
  /** The remaining seconds of sticking. */
  private changcontinueTime = 0;

  protected override begin(): void {
    super.begin();
    this.movedistag = Math.abs(Logic_Game.gamePlayer!.node.y);
    this.changcontinueTime = HOLD;
    const [, interval] = this.bulletData.ohtervalue;
    this.setTimeInfo(0, interval);
    // Start with part of the first interval already elapsed.
    this.keepBeat(interval - FIRST_BEAT);
    this.baozha.active = false;
    this.ani.node.active = true;
  }

  override onUpdate(dt: number): void {
    if (this.baozha.active) return;
    if (this.movedis <= this.movedistag) {
      this.onLockAangleMove(this.angle, dt, false);
      if (this.movedis > this.movedistag) this.ani.setAnimation('stick');
      return;
    }
    this.changcontinueTime -= dt;
    if (this.changcontinueTime > 0) this.keepBeat(dt);
    else {
      this.ani.node.active = false;
      this.baozha.active = true;
      this.cue('burst');
    }
  }

  protected override cue(moment: string): void {
    super.cue(moment);
    if (moment === 'tear') this.changcontinueTime = 0;
  }
}
