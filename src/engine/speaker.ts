import { Howl, Howler } from 'howler';
import { clock } from './clock';
import { fileHost, reportFileLoss } from './download';
import { hostEvents } from './host';
import { limitOutput } from './limiter';
import { output, sound, type SoundClip, type SoundOptions, type Speaker, type Voice } from './sound';

/**
 * An effect that would start more than this many milliseconds late is dropped, because it would confuse the
 * player.
 */
const LATE = 250;
/** Music whose download failed is requested again after this many milliseconds. */
const RETRY = 5000;

/** Browsers block audio until the player's first touch. */
function locked(): boolean {
  return Howler.usingWebAudio && Howler.ctx.state !== 'running';
}

/**
 * Resumes audio after the browser or a phone call has suspended it. A rejection only means that it is still
 * blocked.
 */
function wake(): void {
  if (navigator.userActivation?.hasBeenActive !== false) Howler.ctx.resume().catch(() => {});
}

/** Calling `load` twice would fetch the file twice. */
function load(howl: Howl): void {
  if (howl.state() === 'unloaded') howl.load();
}

/** Starts playing as soon as audio is unlocked and the file has loaded. */
class HowlVoice implements Voice {
  private id: number | null = null;
  private held = false;
  private over = false;
  private readonly asked = performance.now();
  private howl: Howl;

  /** `howlOf` returns a new sound after a failed download. */
  constructor(
    private readonly howlOf: () => Howl,
    private readonly options: Required<SoundOptions>,
    private readonly ended: () => void,
  ) {
    this.howl = howlOf();
    this.begin();
  }

  private readonly begin = (): void => {
    if (this.over || this.held || this.id !== null) return;
    const { howl } = this;
    const { volume, loop, rate } = this.options;
    if (locked()) {
      Howler.ctx.addEventListener('statechange', this.begin, { once: true });
      wake();
    } else if (howl.state() !== 'loaded') {
      howl.once('load', this.begin).once('loaderror', loop ? this.retry : this.end);
      load(howl);
    } else if (!loop && performance.now() - this.asked > LATE) {
      this.end();
    } else {
      this.id = howl.play(loop ? 'round' : 'once');
      howl.volume(volume, this.id);
      howl.rate(rate, this.id);
      if (!loop) howl.once('end', this.end, this.id);
      howl.once('stop', this.end, this.id);
    }
  };

  private readonly retry = (): void => {
    clock.after(RETRY, () => {
      if (this.over) return;
      this.howl = this.howlOf();
      this.begin();
    });
  };

  private readonly end = (): void => {
    if (this.over) return;
    this.over = true;
    this.ended();
  };

  volume(value: number): void {
    this.options.volume = value;
    if (this.id !== null) this.howl.volume(value, this.id);
  }

  pause(): void {
    this.held = true;
    if (this.id !== null) this.howl.pause(this.id);
  }

  resume(): void {
    this.held = false;
    if (this.id === null) this.begin();
    else this.howl.play(this.id);
  }

  stop(): void {
    this.over = true;
    if (this.id !== null) this.howl.stop(this.id);
  }
}

class LoudSpeaker implements Speaker {
  private readonly howls = new Map<SoundClip, Howl>();
  /** The files that are being fetched past the cache. */
  private readonly refetching = new Set<string>();

  play(clip: SoundClip, options: Required<SoundOptions>, ended: () => void): Voice {
    return new HowlVoice(() => this.howlOf(clip), options, ended);
  }

  fetch(clip: SoundClip): Promise<void> {
    const howl = this.howlOf(clip);
    if (howl.state() === 'loaded') return Promise.resolve();
    return new Promise((resolve, reject) => {
      howl.once('load', () => resolve());
      howl.once('loaderror', (_, why) => reject(new Error(String(why))));
      load(howl);
    });
  }

  free(clip: SoundClip): void {
    this.howls.get(clip)?.unload();
    this.howls.delete(clip);
  }

  /** Replaces the cached copy, which may be the reason why the sound has failed. */
  private async refetch(url: string): Promise<void> {
    if (this.refetching.has(url)) return;
    this.refetching.add(url);
    // The next use tries again.
    await fileHost.download(url, 'reload').catch(() => {});
    this.refetching.delete(url);
  }

  private howlOf(clip: SoundClip): Howl {
    let howl = this.howls.get(clip);
    if (!howl) {
      const [start, end] = clip.marks ?? [0, clip.seconds];
      howl = new Howl({
        src: [clip.url],
        preload: false,
        sprite: { once: [0, clip.seconds * 1000], round: [start * 1000, (end - start) * 1000, true] },
      });
      limitOutput();
      // Forget a failed file, so that the next use fetches it again.
      howl.on('loaderror', () => {
        this.free(clip);
        reportFileLoss();
        void this.refetch(clip.url);
      });
      this.howls.set(clip, howl);
    }
    return howl;
  }
}

/** The system may suspend audio at any time, for a phone call for example. Only a new sound would wake it otherwise. */
function wakeMusic(): void {
  if (sound.musicPlays && locked()) wake();
}

/** Enables audio output. Without it, or in a browser without audio, the game runs silently. */
export function openSpeaker(): void {
  if (!Howler.codecs('mp3')) return;
  output.speaker = new LoudSpeaker();
  for (const type of ['pointerdown', 'pointerup', 'keydown']) addEventListener(type, wakeMusic, true);
  hostEvents.on('show', wakeMusic);
}
