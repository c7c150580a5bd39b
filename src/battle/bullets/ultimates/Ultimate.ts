import { Skeleton } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import type { LaunchArgs } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';
import { SHOWS, type Show } from './shows';

export interface UltimateArgs extends LaunchArgs {
  /** Degrees by which it is turned: several at once don't cover one another. */
  turn?: number;
}

/**
 * The big move of a weapon. Its figures tell when something happens and its entry in `SHOWS` what, so a blow
 * falls at the moment it is seen. As it is, it plays one figure once; those with several acts are subclasses.
 */
export class Ultimate extends BaseBullet<BaseSkill, UltimateArgs> {
  /** Filled by the prefab: the figure that plays last. */
  finale: Skeleton | null = null;

  private get show(): Show {
    return SHOWS[this.bulletData.attackres];
  }

  override onLoad(): void {
    super.onLoad();
    for (const figure of this.node.getComponentsInChildren(Skeleton)) {
      figure.onEvent = (event) => this.cue(event);
    }
    if (this.finale) this.finale.onComplete = () => this.isCleanBullet();
  }

  protected override begin(): void {
    const { y, beat } = this.show;
    this.node.angle = this.otherArgs.turn ?? 0;
    if (y !== undefined) this.node.setPosition(0, y);
    if (beat) this.setTimeInfo(0, beat);
    this.cue('start');
  }

  override onUpdate(dt: number): void {
    if (this.show.beat) this.keepBeat(dt);
  }

  protected keepBeat(dt: number): void {
    if (this.isHitDue(dt)) this.cue('beat');
  }

  protected cue(moment: string): void {
    const cue = this.show.cues[moment];
    if (cue?.sounds) for (const sound of cue.sounds) this.sound(sound);
    if (cue?.hit) this.hitAround(cue.hit);
  }

  protected sound(name: string): void {
    AudioMgr.playEffect(name);
  }
}
