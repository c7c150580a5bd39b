import { clock, exact } from './clock';
import { Component } from './component';
import { fault } from './faults';
import { addSystem } from './step';

/** A skeleton animation, a node clip or a particle burst. */
export interface Playable {
  readonly length: number;
  /** The default loop mode. */
  readonly loop: boolean;
  /** Sorted by time. */
  readonly events: readonly (readonly [time: number, ...what: unknown[]])[];
}

/** The animation clock, in seconds. */
export const animationTime = () => clock.animated;

/** Tolerance in seconds for the rounding errors of summed update lengths. */
const SLACK = 1e-6;

/**
 * The base of components that play one animation at a time while their node is active. The playback position
 * is derived from the clock, so a player without listeners or attached nodes costs nothing per update.
 */
export abstract class Player<T extends Playable> extends Component {
  protected playing: T | null = null;
  /** Nothing has been played since the node was created or pooled. */
  private fresh = true;
  /**
   * Incremented whenever playback ends or restarts. If a listener causes that, the update's remaining events
   * are dropped.
   */
  private plays = 0;
  private looped = false;
  private speed = 1;
  private paused = false;
  /** The total seconds played when playback last resumed, and the clock at that moment. */
  private before = 0;
  private since = -1;
  /**
   * The completed passes and the current pass's events that have been dispatched, and when the next one is
   * due.
   */
  private passes = 0;
  private eventIndex = 0;
  private due = Infinity;
  private dispatching = false;
  /** Playback has finished, and that has been reported. */
  protected ended = false;
  private joined = false;

  /** Whether anything listens to the events or the completion. */
  protected abstract get hasListeners(): boolean;
  /** Whether attached nodes must be moved in every update. */
  protected abstract get moves(): boolean;
  /** Moves the attached nodes to the current playback position. */
  protected abstract show(): void;
  protected abstract raise(event: T['events'][number]): void;
  protected abstract completed(): void;
  /** Starts autoplay when the node enters the scene, including reuse from a pool. */
  protected abstract begin(): void;

  get timeScale(): number {
    return this.speed;
  }

  set timeScale(value: number) {
    this.hold();
    this.speed = Math.max(0, value);
    this.touched();
    this.go();
  }

  /** The effective playback speed. */
  protected get rate(): number {
    return this.paused ? 0 : this.speed;
  }

  /** Whether the playback position will change in the next update. */
  get moving(): boolean {
    const { playing } = this;
    return playing !== null && this.rate > 0 && (this.looped || this.elapsed < playing.length);
  }

  /** Seconds into the current pass. */
  get time(): number {
    return this.within(this.elapsed);
  }

  /** Converts total elapsed seconds into the position within a pass. */
  protected within(elapsed: number): number {
    const length = this.playing?.length ?? 0;
    if (this.looped) return elapsed % length;
    // Snap to the exact end despite rounding errors.
    return elapsed + SLACK >= length ? length : elapsed;
  }

  protected get loops(): boolean {
    return this.looped;
  }

  override start(): void {
    this.go();
  }

  override onEnable(): void {
    if (this.fresh) this.begin();
    if (this.started) this.go();
    this.join();
  }

  override onDisable(): void {
    this.hold();
    if (this.dispatching) this.skip();
    this.plays++;
  }

  override halt(): void {
    this.run(null);
    this.fresh = true;
    this.paused = false;
  }

  override onPause(paused: boolean): void {
    this.hold();
    this.paused = paused;
    this.touched();
    this.go();
  }

  /** Starts playback from the beginning; null stops it. */
  protected run(what: T | null, loop = what?.loop ?? false): void {
    this.plays++;
    // Request a frame. The renderer keeps requesting more while the animation is playing.
    this.touched();
    this.fresh = false;
    this.playing = what;
    this.looped = loop && what!.length > 0;
    this.before = 0;
    this.passes = 0;
    this.eventIndex = 0;
    this.ended = !what;
    this.since = -1;
    if (this.running && this.started) this.go();
    this.join();
  }

  /** Call this when a listener is added. Events that are already past aren't dispatched. */
  protected listen(): void {
    if (this.elapsed > 0 && !this.dispatching) this.skip();
    this.plan();
    this.join();
  }

  /** Seconds played, over all passes. */
  protected get elapsed(): number {
    return this.since < 0 ? this.before : this.before + (clock.animated - this.since) * this.rate;
  }

  private hold(): void {
    this.before = this.elapsed;
    this.since = -1;
  }

  private go(): void {
    if (!this.running || !this.started) return;
    this.since = clock.animated;
    this.plan();
  }

  /** Computes when the next event or completion is due. */
  private plan(): void {
    this.due = Infinity;
    if (!this.playing || this.ended || this.since < 0) return;
    const { events, length } = this.playing;
    const next =
      this.passes * length + (this.eventIndex < events.length ? events[this.eventIndex][0] : length);
    this.due = next <= this.before ? this.since : this.since + (next - this.before) / this.rate;
  }

  /** Whether the player needs a `pass` in every update. */
  private get busy(): boolean {
    return this.running && ((this.hasListeners && !this.ended) || this.moves);
  }

  private skip(): void {
    if (!this.playing || this.ended) return;
    const { events, length } = this.playing;
    const time = this.elapsed + SLACK;
    if (this.looped) this.passes = Math.floor(time / length);
    else this.ended = time >= length;
    const into = time - this.passes * length;
    this.eventIndex = events.findIndex(([at]) => at > into);
    if (this.eventIndex < 0) this.eventIndex = events.length;
  }

  /** Registers the player with the animation system, if it is busy. */
  protected join(): void {
    if (this.joined || !this.busy) return;
    this.joined = true;
    players.push(this as unknown as Player<Playable>);
  }

  /** @internal Runs one update, and returns whether the player needs another. */
  pass(): boolean {
    this.joined = this.busy;
    if (!this.joined) return false;
    const { plays } = this;
    if (this.moves) this.show();
    if (clock.animated + SLACK >= this.due && this.hasListeners) this.dispatch();
    // A listener started another animation, so move the attached nodes again.
    if (plays !== this.plays && this.running && this.moves) this.show();
    return true;
  }

  private dispatch(): void {
    const { plays } = this;
    this.dispatching = true;
    while (this.playing && !this.ended && plays === this.plays) {
      const { events, length } = this.playing;
      const time = this.elapsed + SLACK - this.passes * length;
      if (this.eventIndex < events.length && events[this.eventIndex][0] <= time) {
        const event = events[this.eventIndex++];
        this.call(() => this.raise(event), 'An animation event');
      } else if (time >= length) {
        if (this.looped) {
          this.passes++;
          this.eventIndex = 0;
        } else this.ended = true;
        this.call(() => this.completed(), 'The end of an animation');
      } else break;
    }
    this.dispatching = false;
    if (plays === this.plays) this.plan();
  }

  private call(listener: () => void, what: string): void {
    try {
      listener();
    } catch (error) {
      fault(error, what, this.node);
    }
  }
}

const players: Player<Playable>[] = [];

addSystem('animation', (dt) => {
  clock.animated += exact(dt);
  const count = players.length;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const player = players[i];
    try {
      if (!player.pass()) continue;
    } catch (error) {
      fault(error, 'An animation', player.node);
    }
    players[kept++] = player;
  }
  // Players added during this loop come after `count`, and wait for the next update.
  if (kept < count) players.splice(kept, count - kept);
});
