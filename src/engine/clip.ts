import { Asset } from './asset';
import { fault } from './faults';
import type { Node } from './node';
import { Opacity } from './opacity';
import { Player, type Playable } from './player';
import type { Moves } from './skeleton/figure';
import { Channel, tracksOf, type Track } from './skeleton/timeline';

/**
 * A node animation, in the same timeline format as skeletons. `x` and `y` are offsets from the node's rest
 * position; `r`, `s`, `sx`, `sy` and `o` set the angle, scales and opacity (0 to 1) absolutely.
 */
export interface Clip {
  len: number;
  loop?: boolean;
  /** Keyed by node path relative to the animated node; '' is that node itself. */
  keys: Readonly<Record<string, Omit<Moves, 'c' | 'p'>>>;
  events?: readonly ClipEvent[];
}

/** Calls a method of a component on the animated node. */
export type ClipEvent = readonly [time: number, method: string, argument?: unknown];

/** A clip as an asset. `title` is the name under which it is played. */
export class ClipData extends Asset implements Playable {
  readonly length: number;
  readonly loop: boolean;
  readonly events: readonly ClipEvent[];
  /** The animated nodes with their tracks. */
  readonly moves: readonly (readonly [path: string, tracks: readonly Track[]])[];

  constructor(
    readonly title: string,
    { len, loop = false, keys, events = [] }: Clip,
  ) {
    super();
    this.length = len;
    this.loop = loop;
    this.events = events;
    this.moves = Object.entries(keys).map(([path, moves]) => [
      path,
      Object.entries(moves).flatMap(([channel, line]) => tracksOf(0, channel, line, () => -1)),
    ]);
  }
}

/** An animated node: its rest position, and the position where the last clip left it. */
class Moved {
  private x = NaN;
  private y = NaN;
  private restX = 0;
  private restY = 0;

  constructor(private readonly node: Node) {}

  begin(): void {
    const { x, y } = this.node;
    // If the node is still where a clip left it, the old rest position holds. Otherwise other code has moved
    // it.
    if (x === this.x && y === this.y) return;
    this.restX = x;
    this.restY = y;
  }

  show(tracks: readonly Track[], time: number): void {
    const { node } = this;
    const values: number[] = [];
    for (const track of tracks) values[track.channel] = track.at(time);
    const { [Channel.x]: x, [Channel.y]: y, [Channel.r]: angle, [Channel.o]: opacity } = values;
    if ((x ?? y) !== undefined) {
      this.x = this.restX + (x ?? 0);
      this.y = this.restY + (y ?? 0);
      node.setPosition(this.x, this.y);
    }
    if (angle !== undefined) node.angle = angle;
    const { [Channel.s]: s, [Channel.sx]: sx, [Channel.sy]: sy } = values;
    if ((s ?? sx ?? sy) !== undefined) node.setScale((s ?? 1) * (sx ?? 1), (s ?? 1) * (sy ?? 1));
    if (opacity !== undefined) {
      (node.getComponent(Opacity) ?? node.addComponent(Opacity)).opacity = opacity * 255;
    }
  }
}

/** Plays one clip at a time on its node and that node's descendants. */
export class Animation extends Player<ClipData> {
  static override readonly authored: readonly string[] = ['clips', 'autoplay'];

  /** The first clip is the default. */
  clips: ClipData[] = [];
  /** Plays the first clip whenever the node enters the scene, including reuse from a pool. */
  autoplay = false;

  private readonly moved = new Map<Node, Moved>();
  private targets: [node: Moved, tracks: readonly Track[]][] = [];

  /** The name of the current clip, even after it has ended. */
  get clip(): string {
    return this.playing?.title ?? '';
  }

  addClip(clip: ClipData): void {
    if (!this.clips.includes(clip)) this.clips = [...this.clips, clip];
  }

  /**
   * Plays a clip from its start. The node emits "finished" when a non-looping clip ends. A missing clip
   * finishes in the next update.
   */
  play(name = this.clips[0]?.title ?? '', speed = 1): void {
    let clip = this.clips.find((one) => one.title === name);
    if (!clip) {
      console.warn(`"${this.node.path}" has no clip "${name}"`);
      this.addClip((clip = new ClipData(name, { len: 0, keys: {} })));
    }
    this.targets = clip.moves.flatMap(([path, tracks]) => {
      const node = path ? this.node.find(path) : this.node;
      if (!node) fault(new Error(`There is no node "${path}"`), `The clip "${name}"`, this.node);
      return node ? [[this.begun(node), tracks]] : [];
    });
    this.timeScale = speed;
    this.run(clip);
    // The node may be drawn before the next update.
    this.show();
  }

  /** Leaves the nodes in their current pose. */
  stop(): void {
    this.run(null);
  }

  private begun(node: Node): Moved {
    let moved = this.moved.get(node);
    if (!moved) this.moved.set(node, (moved = new Moved(node)));
    moved.begin();
    return moved;
  }

  protected override begin(): void {
    if (this.autoplay) this.play();
  }

  protected override get hasListeners(): boolean {
    return true;
  }

  protected override get moves(): boolean {
    return !this.ended;
  }

  protected override show(): void {
    const { time } = this;
    for (const [node, tracks] of this.targets) node.show(tracks, time);
  }

  protected override raise([, method, argument]: ClipEvent): void {
    for (const component of this.node.components) {
      const call = (component as unknown as Record<string, unknown>)[method];
      if (typeof call !== 'function') continue;
      call.call(component, argument);
      return;
    }
  }

  protected override completed(): void {
    if (!this.loops) this.node.emit('finished', this.clip);
  }
}

declare module './node' {
  interface NodeEvents {
    /** A clip on the node has ended. */
    finished: [clip: string];
  }
}
