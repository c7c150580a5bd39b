import { Node, Skeleton } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Ultimate } from './Ultimate';

const BEAT = 0.5;

/** A pack of Snot Dragons gathers and circles the field until a big one lands in the middle. */
export class Bullet_MaxLongLong extends withParts(Ultimate, {
  /** The pack. */
  spine: Skeleton,
  /** The big one. */
  ani2: Node,
}) {
  /** The tick timer carries over from one storm to the next. */
  private hasRhythm = false;
  /** True during the storm. */
  private isCompDel = false;

  override onLoad(): void {
    super.onLoad();
    this.spine.onComplete = (name) => {
      if (name === 'appear') this.rage();
    };
  }

  protected override begin(): void {
    super.begin();
    if (!this.hasRhythm) this.setTimeInfo(0, BEAT);
    this.hasRhythm = true;
    this.isCompDel = false;
    this.ani2.active = false;
  }

  override onUpdate(dt: number): void {
    if (this.isCompDel) this.keepBeat(dt);
  }

  protected override cue(moment: string): void {
    super.cue(moment);
    if (moment !== 'hit') return;
    this.isCompDel = false;
    this.spine.setAnimation('scatter');
  }

  private rage(): void {
    this.isCompDel = true;
    this.spine.setAnimation('loop');
    this.ani2.active = true;
    this.cue('storm');
  }
}
