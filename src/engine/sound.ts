import { Asset } from './asset';
import { clock } from './clock';

/** A sound's entry in its bundle's manifest, as written by the content build. */
export interface SoundEntry {
  /** Relative to the manifest. */
  file: string;
  seconds: number;
  /** The loop points of a piece of music, in seconds. */
  loop?: readonly [start: number, end: number];
}

/** A sound asset. Its duration is known from the manifest; the file is fetched on first use. */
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
  /** Multiplied with the channel's volume. */
  volume?: number;
  loop?: boolean;
  /** 2 is twice as fast and an octave higher. */
  rate?: number;
}

/** One playing instance of a clip. */
export interface Voice {
  volume(value: number): void;
  pause(): void;
  resume(): void;
  stop(): void;
}

/** The audio backend. `ended` is called when a non-looping sound finishes, but not when it is stopped. */
export interface Speaker {
  play(clip: SoundClip, options: Required<SoundOptions>, ended: () => void): Voice;
  fetch(clip: SoundClip): Promise<void>;
  free(clip: SoundClip): void;
}

/** The silent backend for headless runs. Sounds still take their full duration. */
const silence: Speaker = {
  play(clip, { loop, rate }, ended) {
    const end = loop ? null : clock.after((clip.seconds * 1000) / rate, ended);
    return { volume() {}, pause() {}, resume() {}, stop: () => end?.cancel() };
  },
  fetch: async () => {},
  free() {},
};

/** A page's entry file replaces the silent backend with `openSpeaker`. */
export const output = { speaker: silence };

interface Effect {
  readonly clip: SoundClip;
  readonly voice: Voice;
  readonly share: number;
}

/** One music channel and any number of effects, independent of screens. */
class Sound {
  private track: SoundClip | null = null;
  private trackVoice: Voice | null = null;
  private playing = false;
  private readonly sounding = new Map<number, Effect>();
  private lastId = 0;
  private forMusic = 1;
  private forEffects = 1;

  /** The current music, even while it is paused or stopped. */
  get music(): SoundClip | null {
    return this.track;
  }

  get musicPlays(): boolean {
    return this.playing;
  }

  /** The effects that are playing, by id. */
  get effects(): ReadonlyMap<number, { readonly clip: SoundClip }> {
    return this.sounding;
  }

  /** Replaces the current music, and loops the clip from its start. */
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

  /** Resumes after a pause, or restarts after a stop. */
  resumeMusic(): void {
    if (this.playing || !this.track) return;
    this.playing = true;
    if (this.trackVoice) {
      this.trackVoice.resume();
      return;
    }
    // Keep a reference while playing, because the screen that loaded the music may close first.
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

  /** Returns an id for `stopEffect`. */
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
