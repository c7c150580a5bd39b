import { Asset } from './asset';
import { clock } from './clock';

/** What the list of a bundle's sounds tells about one of them; written by the content build. */
export interface SoundEntry {
  /** Lies beside the list. */
  file: string;
  seconds: number;
  /** Where a piece of music jumps back, and where to, in seconds. */
  loop?: readonly [start: number, end: number];
}

/** A sound of a bundle. Its length is known without hearing it; the file comes at its first use. */
export class SoundClip extends Asset {
  constructor(
    readonly url: string,
    readonly seconds: number,
    readonly marks: SoundEntry['loop'] | null = null,
  ) {
    super();
  }

  override fetch(): Promise<void> {
    return output.speaker.fetch(this);
  }

  protected override free(): void {
    output.speaker.free(this);
  }
}

export interface SoundOptions {
  /** Its share of the common volume. */
  volume?: number;
  loop?: boolean;
  /** 2 is twice as fast and an octave higher. */
  rate?: number;
}

/** One sounding of a clip. */
export interface Voice {
  volume(value: number): void;
  pause(): void;
  resume(): void;
  stop(): void;
}

/** Makes the noise. `ended` is called when a sound that does not loop is over, not when it is stopped. */
export interface Speaker {
  play(clip: SoundClip, options: Required<SoundOptions>, ended: () => void): Voice;
  fetch(clip: SoundClip): Promise<void>;
  free(clip: SoundClip): void;
}

/** Where nobody listens. Sounds take as long as if they were heard. */
const silence: Speaker = {
  play(clip, { loop, rate }, ended) {
    const end = loop ? null : clock.after((clip.seconds * 1000) / rate, ended);
    return { volume() {}, pause() {}, resume() {}, stop: () => end?.cancel() };
  },
  fetch: async () => {},
  free() {},
};

/** Who makes the noise. The page's entry file opens a loud speaker. */
export const output = { speaker: silence };

interface Effect {
  readonly clip: SoundClip;
  readonly voice: Voice;
  readonly share: number;
}

/** One piece of music and any number of effects. They know nothing of screens and outlast them. */
class Sound {
  private track: SoundClip | null = null;
  private trackVoice: Voice | null = null;
  private playing = false;
  private readonly sounding = new Map<number, Effect>();
  private lastId = 0;
  private forMusic = 1;
  private forEffects = 1;

  /** What the music channel holds, also while it is paused or stopped. */
  get music(): SoundClip | null {
    return this.track;
  }

  get musicPlays(): boolean {
    return this.playing;
  }

  /** What sounds now, by id. */
  get effects(): ReadonlyMap<number, { readonly clip: SoundClip }> {
    return this.sounding;
  }

  /** From its beginning and round and round, in place of what played before. */
  playMusic(clip: SoundClip): void {
    this.stopMusic();
    this.track = clip;
    this.resumeMusic();
  }

  pauseMusic(): void {
    if (!this.playing) return;
    this.playing = false;
    this.trackVoice?.pause();
  }

  /** Goes on where it was paused, or from the beginning after a stop. */
  resumeMusic(): void {
    if (this.playing || !this.track) return;
    this.playing = true;
    if (this.trackVoice) {
      this.trackVoice.resume();
      return;
    }
    // Held while it plays: the screen that loaded it may be gone long before.
    this.track.addRef();
    const options = { volume: this.forMusic, loop: true, rate: 1 };
    this.trackVoice = output.speaker.play(this.track, options, () => {});
  }

  stopMusic(): void {
    this.playing = false;
    if (!this.trackVoice) return;
    this.trackVoice.stop();
    this.trackVoice = null;
    this.track?.decRef();
  }

  get musicVolume(): number {
    return this.forMusic;
  }

  set musicVolume(value: number) {
    this.forMusic = value;
    this.trackVoice?.volume(value);
  }

  /** Answers the id that stops it again. */
  playEffect(clip: SoundClip, { volume = 1, loop = false, rate = 1 }: SoundOptions = {}): number {
    const id = ++this.lastId;
    const options = { volume: volume * this.forEffects, loop, rate };
    const voice = output.speaker.play(clip, options, () => this.sounding.delete(id));
    this.sounding.set(id, { clip, voice, share: volume });
    return id;
  }

  stopEffect(id: number): void {
    this.sounding.get(id)?.voice.stop();
    this.sounding.delete(id);
  }

  stopEffects(): void {
    for (const id of [...this.sounding.keys()]) this.stopEffect(id);
  }

  get effectVolume(): number {
    return this.forEffects;
  }

  set effectVolume(value: number) {
    this.forEffects = value;
    for (const { voice, share } of this.sounding.values()) voice.volume(share * value);
  }
}

export const sound = new Sound();
