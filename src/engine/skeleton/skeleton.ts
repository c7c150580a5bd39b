import { changes } from '../changes';
import { Color, type ColorLike } from '../color';
import type { Node } from '../node';
import { animationTime, Player } from '../player';
import type { MotionEvent } from './figure';
import { emptyMotion, type CompiledMotion, type Pose } from './rig';
import type { SkeletonData } from './skeleton-data';

const DEGREES = 180 / Math.PI;

/** A figure on a node. It plays one animation at a time and stands still while its node is inactive. */
export class Skeleton extends Player<CompiledMotion> {
  static override readonly authored: readonly string[] = [
    'data',
    'autoplay',
    'timeScale',
    'behind',
    'color',
    'flash',
    'sockets',
  ];

  /** What plays by itself whenever the node begins a life, in the scene or out of a pool. */
  autoplay = '';
  /**
   * Not null: loops play in step with all figures of their kind, this many seconds behind, from frames worked
   * out once. For the hundreds of a chain.
   */
  behind: number | null = null;

  private figure: SkeletonData | null = null;
  private name = '';
  private wish: boolean | undefined;
  private completeListener: ((animation: string) => void) | null = null;
  private eventListener: ((event: string, animation: string) => void) | null = null;
  private readonly tint = new Color(0xffffff, () => this.touched(), this);
  private white = 0;
  private carried: Readonly<Record<string, Node>> = {};
  private riders: [bone: number, node: Node][] = [];
  private turns: Float64Array | null = null;
  private last: Pose | null = null;
  private lastOf: CompiledMotion | null = null;
  private lastAt = -1;

  /** A new figure goes on with the animation of the same name, from its beginning. */
  get data(): SkeletonData | null {
    return this.figure;
  }

  set data(data: SkeletonData | null) {
    if (data === this.figure) return;
    this.figure = data;
    this.last = null;
    this.turns = null;
    this.seat();
    if (this.name) this.setAnimation(this.name, this.wish);
    this.touched();
  }

  /** The current animation, also after its end; '' in the set-up pose. */
  get animation(): string {
    return this.name;
  }

  /**
   * Plays an animation from its beginning, looping if the figure says so or `loop` does. One that the figure
   * lacks is over at once: whoever waits for its end hears of it in the next update.
   */
  setAnimation(name: string, loop?: boolean): void {
    this.name = name;
    this.wish = loop;
    const animation = this.figure?.rig.animation(name) ?? emptyMotion(name);
    this.run(animation, loop);
  }

  /** Ends the animation and goes back to the set-up pose. */
  rest(): void {
    this.name = '';
    this.run(null);
  }

  /** Hears of the end of an animation, and of each pass of a loop. */
  get onComplete(): ((animation: string) => void) | null {
    return this.completeListener;
  }

  set onComplete(listener: ((animation: string) => void) | null) {
    this.completeListener = listener;
    this.listen();
  }

  get onEvent(): ((event: string, animation: string) => void) | null {
    return this.eventListener;
  }

  set onEvent(listener: ((event: string, animation: string) => void) | null) {
    this.eventListener = listener;
    this.listen();
  }

  get color(): Color {
    return this.tint;
  }

  set color(value: ColorLike) {
    this.tint.set(value);
  }

  /** How white the whole figure shines, from 0 to 1. */
  get flash(): number {
    return this.white;
  }

  set flash(value: number) {
    if (value === this.white) return;
    this.white = value;
    // The drawing looks at it by itself: hundreds of them fade at a time.
    changes.any = true;
  }

  /** Children of this node that ride on bones, by the names of the bones. */
  get sockets(): Readonly<Record<string, Node>> {
    return this.carried;
  }

  set sockets(nodes: Readonly<Record<string, Node>>) {
    this.carried = nodes;
    this.seat();
    this.join();
  }

  /** Turns a bone by so many degrees more than its animation does: an aim. */
  turn(bone: string, degrees: number): void {
    if (!this.figure) return;
    const { rig } = this.figure;
    this.turns ??= new Float64Array(rig.size);
    this.turns[rig.bone(bone)] = degrees;
    this.lastAt = -1;
    changes.any = true;
  }

  /**
   * How the bones stand now, or stood so many seconds before; null without a figure. Read it, don't keep it.
   */
  pose(before = 0): Pose | null {
    if (!this.figure) return null;
    const { rig } = this.figure;
    const { playing } = this;
    if (playing && this.behind !== null && this.loops) {
      return rig.frameAt(playing, animationTime() - before - this.behind);
    }
    const at = Math.max(0, this.elapsed - before * this.rate);
    this.last ??= rig.newPose();
    if (at !== this.lastAt || playing !== this.lastOf) {
      rig.pose(playing, this.within(at), this.loops && at >= playing!.length, this.last, this.turns);
      this.lastAt = at;
      this.lastOf = playing;
    }
    return this.last;
  }

  override halt(): void {
    this.name = '';
    super.halt();
  }

  protected override begin(): void {
    if (this.autoplay) this.setAnimation(this.autoplay);
  }

  protected override get heard(): boolean {
    return this.completeListener !== null || this.eventListener !== null;
  }

  protected override get moves(): boolean {
    return this.riders.length > 0;
  }

  protected override show(): void {
    const { places } = this.pose()!;
    for (const [bone, node] of this.riders) {
      const at = bone * 6;
      const a = places[at];
      const b = places[at + 1];
      const c = places[at + 2];
      const d = places[at + 3];
      const wide = Math.sqrt(a * a + b * b);
      node.setPosition(places[at + 4], places[at + 5]);
      node.angle = Math.atan2(b, a) * DEGREES;
      node.setScale(wide, wide === 0 ? Math.hypot(c, d) : (a * d - b * c) / wide);
    }
  }

  protected override raise([, event]: MotionEvent): void {
    this.eventListener?.(event, this.name);
  }

  protected override completed(): void {
    this.completeListener?.(this.name);
  }

  private seat(): void {
    const rig = this.figure?.rig;
    this.riders = rig ? Object.entries(this.carried).map(([bone, node]) => [rig.bone(bone), node]) : [];
  }
}
