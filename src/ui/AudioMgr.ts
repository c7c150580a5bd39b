import { clock, hostEvents, sound, SoundClip } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { DataManager } from '@/save/DataManager';
import { EffectGate, EffectRank, rankOf } from './EffectGate';
import { LogMgr } from '@/core/LogMgr';
import { ResLoader } from '@/core/ResLoader';

/** The saved record. Volumes run from 0 to 1. */
export class AudioSetting {
  musicVolume = 0.2;
  musicOn = true;
  effectVolume = 1;
  effectOn = true;
  /** Vibration. */
  shakeOn = true;
}

const RECORD = 'setting';

/**
 * Shots, hits and kills up to this length are less tiring with a varying pitch. The variation must not consume
 * the battle's random numbers.
 */
const HIT_SECONDS = 0.35;
const HIT_RATES = [1, 0.97, 1.02, 0.99, 1.03, 0.98, 1.01];

/**
 * The loudness of music at a setting from 0 to 1. At the default it stays below a battle's effects, and at 1 it is
 * just above them.
 */
const musicGain = (volume: number): number => 0.7 * Math.sqrt(volume);

/** Plays music and effects according to the player's settings. Silent until `init`. */
class Audio extends DataManager {
  override _secret_key = 'audio';

  private _setting: AudioSetting | null = null;
  /** The track that should be playing, such as "audio&dt_bgm". Set as soon as it is requested. */
  private _curMusic: string | null = null;
  /** The last requested track, even while music is off. */
  private Music_url = '';
  private Music_bundleName = '';
  /** The current track is still loading. */
  private isLoading = false;
  /** Paused or stopped, so a track that finishes loading doesn't start. */
  private held = false;
  /** The page is hidden. Screens can still open and request music meanwhile. */
  private hidden = false;
  private readonly gate = new EffectGate();
  private hits = 0;

  async init(): Promise<void> {
    const setting = this._overlay(RECORD, new AudioSetting(), await this._load(RECORD));
    this._setting = setting;
    sound.musicVolume = musicGain(setting.musicVolume);
    sound.effectVolume = setting.effectVolume;
    hostEvents.on('hide', this.onHide, this);
    hostEvents.on('show', this.onShow, this);
    this.prefetchEffects(['Click']);
  }

  get setting(): Readonly<AudioSetting> | null {
    return this._setting;
  }

  getSettingInfo(): Readonly<AudioSetting> | null {
    return this._setting;
  }

  get musicOn(): boolean {
    return this._setting?.musicOn ?? true;
  }

  get effectOn(): boolean {
    return this._setting?.effectOn ?? true;
  }

  get shakeOn(): boolean {
    return this._setting?.shakeOn ?? true;
  }

  /** Music always loops. Requesting the current track doesn't restart it. */
  playMusic(path: string, _loop = true, bundle: string = BundleNames.Audio): void {
    this.Music_url = path;
    this.Music_bundleName = bundle;
    const key = `${bundle}&${path}`;
    if (!this._setting?.musicOn || key === this._curMusic) return;
    this._curMusic = key;
    this.held = this.hidden;
    void this.startMusic(key, bundle, path);
  }

  stopMusic(): void {
    this.held = true;
    sound.stopMusic();
  }

  pauseMusic(): void {
    this.held = true;
    sound.pauseMusic();
  }

  /** Resumes the last requested track, or starts it if music was off until now. */
  resumeMusic(): void {
    if (!this._setting?.musicOn || this._setting.musicVolume === 0 || this.hidden) return;
    if (this.Music_url) this.playMusic(this.Music_url, true, this.Music_bundleName);
    this.held = false;
    if (!this.isLoading) sound.resumeMusic();
  }

  switchMusic(on: boolean): void {
    this.change({ musicOn: on });
    if (on) this.resumeMusic();
    else this.pauseMusic();
  }

  /** Neither pauses nor resumes the music. */
  setMusicVolume(volume: number): void {
    sound.musicVolume = musicGain(volume);
    this.change({ musicVolume: volume, musicOn: volume > 0 });
  }

  /** `EffectGate` drops many requests. `onStarted` receives the id for `stopEffect`. */
  playEffect(
    path: string,
    loop = false,
    bundle: string = BundleNames.Audio,
    onStarted?: (id: number) => void,
    rank = rankOf(path),
  ): void {
    if (this._setting?.effectOn && this.gate.lets(`${bundle}&${path}`, rank, clock.monotonic()))
      void this.startEffect(path, loop, bundle, rank, onStarted);
  }

  /** Downloads effects in the background. An effect that arrives too late for its first use is not heard. */
  prefetchEffects(paths: readonly string[], bundle: string = BundleNames.Audio): void {
    void ResLoader.preload(bundle, paths, { type: SoundClip, failed: () => {} });
  }

  stopEffect(id: number): void {
    sound.stopEffect(id);
  }

  switchEffect(on: boolean): void {
    if (!on) sound.stopEffects();
    this.change({ effectOn: on });
  }

  setEffectVolume(volume: number): void {
    sound.effectVolume = volume;
    this.change({ effectVolume: volume, effectOn: volume > 0 });
  }

  switchShake(on: boolean): void {
    this.change({ shakeOn: on });
  }

  private async startMusic(key: string, bundle: string, path: string): Promise<void> {
    this.isLoading = true;
    const clip = await ResLoader.loadRes(bundle, path, SoundClip);
    if (key !== this._curMusic) return;
    this.isLoading = false;
    if (!clip) {
      LogMgr.debug('AudioManager playBgm failed', bundle, path);
      // The next request tries again.
      this._curMusic = null;
      sound.stopMusic();
      return;
    }
    sound.playMusic(clip);
    if (this.held) sound.pauseMusic();
  }

  private async startEffect(
    path: string,
    loop: boolean,
    bundle: string,
    rank: EffectRank,
    onStarted?: (id: number) => void,
  ): Promise<void> {
    const clip = await ResLoader.loadRes(bundle, path, SoundClip);
    if (!clip) return LogMgr.debug('AudioManager playEffect failed', bundle, path);
    if (!this.effectOn || this.hidden) return;
    const isHit = clip.seconds <= HIT_SECONDS && rank <= EffectRank.BigHit;
    const rate = isHit ? HIT_RATES[this.hits++ % HIT_RATES.length] : 1;
    const id = sound.playEffect(clip, { loop, rate });
    onStarted?.(id);
  }

  private change(fields: Partial<AudioSetting>): void {
    if (this._setting) this._save(RECORD, Object.assign(this._setting, fields));
  }

  private onHide(): void {
    this.hidden = true;
    this.pauseMusic();
    sound.stopEffects();
  }

  private onShow(): void {
    this.hidden = false;
    this.resumeMusic();
  }
}

export const AudioMgr = Audio.getInstance();
