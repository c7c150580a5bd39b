import { Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import type { LaunchArgs } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet } from '../BaseBullet';
import { SHOWS, type Show } from './shows';

export interface UltimateArgs extends LaunchArgs {
  /** A rotation in degrees, so that simultaneous ultimates don't cover one another. */
  turn?: number;
}

/**
 * A weapon's ultimate. Its skeleton's events give the timing and its entry in `SHOWS` the effects, so hits
 * land when they are seen. This class plays one skeleton once; ultimates with several phases are subclasses.
 */
export class Ultimate extends BaseBullet<BaseSkill, UltimateArgs> {
  /** Filled by the prefab: the skeleton that plays last. */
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
