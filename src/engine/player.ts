import { changes } from './changes';
import { Component } from './component';
import { fault } from './faults';
import { addSystem } from './step';

/** Something that lasts: an animation of a figure, a clip of nodes. */
export interface Playable {
  readonly length: number;
  /** How it is played when nobody says otherwise. */
  readonly loop: boolean;
  /** In the order of their times. */
  readonly events: readonly (readonly [time: number, ...what: unknown[]])[];
}

/** The clock of all that is animated, in seconds. */
let now = 0;
export const animationTime = () => now;

/** An update's length is no exact fraction: what is due within this many seconds is due. */
const SLACK = 1e-6;

/**
 * Plays one thing at a time while its node is active. Where it stands follows from the clock, so players
 * that nobody listens to and that move nothing cost nothing.
 */
export abstract class Player<T extends Playable> extends Component {
  protected playing: T | null = null;
  /** Nothing was played in this life of the node. */
  private fresh = true;
  /** Raised by whatever ends a play: a listener that finds it changed is the last of its update. */
  private plays = 0;
  private looped = false;
  private speed = 1;
  private paused = false;
  /** Seconds played, over all passes, when it last began to move, and the clock at that moment. */
  private before = 0;
  private since = -1;
  /** What has been told: whole passes, and events of the present one; and when the next is due. */
  private passes = 0;
  private told = 0;
  private due = Infinity;
  private telling = false;
  /** It is over and has said so. */
  protected ended = false;
  private joined = false;

  /** Whether somebody hears of its events and ends. */
  protected abstract get heard(): boolean;
  /** Whether nodes hang on it that must follow at every update. */
  protected abstract get moves(): boolean;
  /** Brings these nodes to the present moment. */
  protected abstract show(): void;
  protected abstract raise(event: T['events'][number]): void;
  protected abstract completed(): void;
  /** What plays by itself when the node begins a life, in the scene or out of a pool. */
  protected abstract begin(): void;

  get timeScale(): number {
    return this.speed;
  }

  set timeScale(value: number) {
    this.hold();
    this.speed = Math.max(0, value);
    this.go();
  }

  /** The seconds that it plays in a second. */
  protected get rate(): number {
    return this.paused ? 0 : this.speed;
  }

  /** Whether it is somewhere else at the next update. */
  get moving(): boolean {
    const { playing } = this;
    return playing !== null && this.rate > 0 && (this.looped || this.elapsed < playing.length);
  }

  /** Seconds into the present pass. */
  get time(): number {
    return this.within(this.elapsed);
  }

  /** Where that many seconds over all passes lie in their own. */
  protected within(elapsed: number): number {
    const length = this.playing?.length ?? 0;
    if (this.looped) return elapsed % length;
    // Its last moment is the end itself, not a sum that misses it by a rounding.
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
    if (this.telling) this.skip();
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
    changes.any = true;
    this.go();
  }

  /** From its beginning; null plays nothing. */
  protected run(what: T | null, loop = what?.loop ?? false): void {
    this.plays++;
    // From now on the drawing looks again at each refresh, for as long as it moves.
    changes.any = true;
    this.fresh = false;
    this.playing = what;
    this.looped = loop && what!.length > 0;
    this.before = 0;
    this.passes = 0;
    this.told = 0;
    this.ended = !what;
    this.since = -1;
    if (this.running && this.started) this.go();
    this.join();
  }

  /** Somebody began to listen: what lies behind is not told any more. */
  protected listen(): void {
    if (this.elapsed > 0 && !this.telling) this.skip();
    this.plan();
    this.join();
  }

  /** Seconds played, over all passes. */
  protected get elapsed(): number {
    return this.since < 0 ? this.before : this.before + (now - this.since) * this.rate;
  }

  private hold(): void {
    this.before = this.elapsed;
    this.since = -1;
  }

  private go(): void {
    if (!this.running || !this.started) return;
    this.since = now;
    this.plan();
  }

  /** When the next event or end is due. */
  private plan(): void {
    this.due = Infinity;
    if (!this.playing || this.ended || this.since < 0) return;
    const { events, length } = this.playing;
    const next = this.passes * length + (this.told < events.length ? events[this.told][0] : length);
    this.due = next <= this.before ? this.since : this.since + (next - this.before) / this.rate;
  }

  /** Whether anything depends on its being asked at each update. */
  private get busy(): boolean {
    return this.running && ((this.heard && !this.ended) || this.moves);
  }

  private skip(): void {
    if (!this.playing || this.ended) return;
    const { events, length } = this.playing;
    const time = this.elapsed + SLACK;
    if (this.looped) this.passes = Math.floor(time / length);
    else this.ended = time >= length;
    const into = time - this.passes * length;
    this.told = events.findIndex(([at]) => at > into);
    if (this.told < 0) this.told = events.length;
  }

  /** Asks to be looked after at each update. */
  protected join(): void {
    if (this.joined || !this.busy) return;
    this.joined = true;
    players.push(this as unknown as Player<Playable>);
  }

  /** @internal One update. Answers whether it still has to be asked at the next. */
  pass(): boolean {
    this.joined = this.busy;
    if (!this.joined) return false;
    const { plays } = this;
    if (this.moves) this.show();
    if (now + SLACK >= this.due && this.heard) this.tell();
    // A listener began something else: what hangs on it must not lag behind.
    if (plays !== this.plays && this.running && this.moves) this.show();
    return true;
  }

  private tell(): void {
    const { plays } = this;
    this.telling = true;
    while (this.playing && !this.ended && plays === this.plays) {
      const { events, length } = this.playing;
      const time = this.elapsed + SLACK - this.passes * length;
      if (this.told < events.length && events[this.told][0] <= time) {
        const event = events[this.told++];
        this.call(() => this.raise(event), 'An animation event');
      } else if (time >= length) {
        if (this.looped) {
          this.passes++;
          this.told = 0;
        } else this.ended = true;
        this.call(() => this.completed(), 'The end of an animation');
      } else break;
    }
    this.telling = false;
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
  now += dt;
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
  // Who began to play meanwhile stands behind `count` and waits for the next update.
  if (kept < count) players.splice(kept, count - kept);
});
