import { Skeleton } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { AudioMgr } from '@/ui/AudioMgr';
import { TipMgr } from '@/ui/TipMgr';
import type { BulletRow } from '../Const_FuBenGui_Game';
import type { LiveBattle } from '../LiveBattle';
import { BaseFuBenGuiBullet } from './BaseFuBenGuiBullet';
import { SHOWS, type Act, type Cue, type Show } from './shows';

/** Absorbs the rounding of summed updates, so that a beat of 0.1 s takes six of them and not seven. */
const EPSILON = 1e-6;

/** Performs one entry of `SHOWS`. Its node has one child for each of the entry's skeletons. */
export class LiveUltimate extends BaseFuBenGuiBullet {
  private show!: Show;
  private actIndex = 0;
  private age = 0;
  /** The age at which the act ends; undefined if an animation's end decides. */
  private actEnd?: number;
  private sinceBeat = 0;
  private soundId: number | null = null;

  private get act(): Act {
    return this.show.acts[this.actIndex];
  }

  override init(battle: LiveBattle, row: BulletRow): void {
    super.init(battle, row);
    this.show = SHOWS[row.bulletres](row);
    if (this.show.y !== undefined) this.node.setPosition(0, this.show.y);
    for (const child of this.node.children) {
      const skeleton = child.getComponent(Skeleton)!;
      skeleton.onEvent = (event) => this.cue(this.show.cues?.[event]);
      skeleton.onComplete = () => this.actEnd ?? this.endAct();
    }
    this.beginAct();
  }

  onUpdate(dt: number): void {
    const { beat, rise = 0 } = this.act;
    this.age += dt;
    if (this.age > (this.actEnd ?? Infinity) - EPSILON) return this.endAct();
    this.node.y += rise * dt;
    if (!beat || (this.sinceBeat += dt) < beat.every - EPSILON) return;
    this.sinceBeat = 0;
    if (beat.reach === 'touched') this.activeBullets.each((segment) => segment.onBeHit(this.bulletData));
    else this.hitAround(beat.reach);
  }

  /** Cuts the ultimate short. */
  remove(): void {
    this.hush();
    this.node.destroy();
  }

  private beginAct(): void {
    const { play, seconds, untilAge, sound } = this.act;
    this.actEnd = seconds === undefined ? untilAge : this.age + seconds;
    for (const child of this.node.children) {
      child.active = child.name in play;
      const skeleton = child.getComponent(Skeleton)!;
      if (child.active && skeleton.animation !== play[child.name]) skeleton.setAnimation(play[child.name]);
    }
    if (sound) this.sound(sound);
  }

  private endAct(): void {
    if (this.actIndex === this.show.acts.length - 1) return this.node.destroy();
    this.actIndex++;
    this.beginAct();
  }

  private cue({ sounds = [], hit, isQuiet, endsAct }: Cue = {}): void {
    for (const sound of sounds) this.sound(sound);
    // The act ends first: a hit may pause the battle, and with it the animations that are playing by then.
    if (endsAct) this.endAct();
    if (hit) this.hitAround(hit, isQuiet);
  }

  private hitAround(radius: number, isQuiet = false): void {
    const segments = this.battle.chain.getAllFenDuan(radius, this.node.worldPosition);
    if (segments.length === 0 && !isQuiet) TipMgr.showToast('毛都没打到');
    for (const segment of segments) segment.onBeHit(this.bulletData);
  }

  private sound(name: string): void {
    this.hush();
    AudioMgr.playEffect(name, false, BundleNames.Audio, (id) => (this.soundId = id));
  }

  private hush(): void {
    if (this.show.isMonophonic && this.soundId !== null) AudioMgr.stopEffect(this.soundId);
  }
}
