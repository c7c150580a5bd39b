import { Node, Skeleton } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { Ultimate } from './Ultimate';

/** Seconds until it begins to hum. */
const HUM = 2;

/**
 * A seal over the whole field. It appears, ticks for the duration of its row and perks, and closes with a
 * final hit.
 */
export class Bullet_MaxYiLiao extends withParts(Ultimate, {
  /** One skeleton for each of the three phases. */
  ani1: Skeleton,
  ani2: Node,
  ani3: Node,
}) {
  /** Drawn below the chains, because it stays long and would hide the head. */
  override readonly layer = 2;

  /** Seconds until it closes. */
  private changcontinueTime = 0;
  /** The id of the last sound that it started. */
  private soundId: number | null = null;

  override onLoad(): void {
    super.onLoad();
    this.ani1.onComplete = () => this.act(this.ani2);
  }

  protected override begin(): void {
    super.begin();
    const [lasts, interval] = this.bulletData.ohtervalue;
    this.setTimeInfo(lasts, interval);
    this.changcontinueTime = this.getContinueTime();
    this.act(this.ani1.node);
    this.scheduleOnce(() => this.cue('hum'), HUM);
  }

  override onUpdate(dt: number): void {
    if (this.ani3.active) return;
    this.changcontinueTime -= dt;
    if (this.changcontinueTime <= 0) this.act(this.ani3);
    else if (this.ani2.active) this.keepBeat(dt);
  }

  /** Stop the sound if the seal is cut short, but let the final hit ring out. */
  protected override end(): void {
    if (!this.ani3.active) this.hush();
  }

  /** Each sound stops the previous one. */
  protected override sound(name: string): void {
    this.hush();
    AudioMgr.playEffect(name, false, BundleNames.Audio, (id) => (this.soundId = id));
  }

  private hush(): void {
    if (this.soundId !== null) AudioMgr.stopEffect(this.soundId);
    this.soundId = null;
  }

  private act(shown: Node): void {
    for (const figure of this.node.children) figure.active = figure === shown;
  }
}
