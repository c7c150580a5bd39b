import { changes } from '../changes';
import { Color, type ColorLike } from '../color';
import type { Node } from '../node';
import { animationTime, Player } from '../player';
import type { MotionEvent } from './figure';
import { emptyMotion, type CompiledMotion, type Pose } from './rig';
import type { SkeletonData } from './skeleton-data';

const DEGREES = 180 / Math.PI;

/**
 * Shows an animated skeleton. It plays one animation at a time, and is suspended while its node is inactive.
 */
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

  /** The animation to play whenever the node enters the scene, including reuse from a pool. */
  autoplay = '';

  private lag: number | null = null;
  private figure: SkeletonData | null = null;
  private name = '';
  private loopOverride: boolean | undefined;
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

  /** Setting new data restarts the animation of the same name. */
  get data(): SkeletonData | null {
    return this.figure;
  }

  set data(data: SkeletonData | null) {
    if (data === this.figure) return;
    this.figure = data;
    this.last = null;
    this.turns = null;
    this.seat();
    if (this.name) this.setAnimation(this.name, this.loopOverride);
    this.touched();
  }

  /**
   * If not null, loops play from shared precomputed frames, this many seconds behind the global clock. This
   * is for the hundreds of bodies in a chain.
   */
  get behind(): number | null {
    return this.lag;
  }

  set behind(seconds: number | null) {
    this.lag = seconds;
    this.touched();
  }

  /** The current animation, if it plays from shared frames. */
  get sharedLoop(): CompiledMotion | null {
    return this.lag !== null && this.loops ? this.playing : null;
  }

  /** The current animation, even after it has ended; '' in the setup pose. */
  get animation(): string {
    return this.name;
  }

  /**
   * Plays an animation from its start. `loop` overrides the animation's own setting. A missing animation
   * completes in the next update.
   */
  setAnimation(name: string, loop?: boolean): void {
    this.name = name;
    this.loopOverride = loop;
    const animation = this.figure?.rig.animation(name) ?? emptyMotion(name);
    this.run(animation, loop);
  }

  /** Stops the animation and returns to the setup pose. */
  rest(): void {
    this.name = '';
    this.run(null);
  }

  /** Called at the end of an animation, and after each pass of a loop. */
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

  /** Blends the whole skeleton towards white, from 0 to 1. */
  get flash(): number {
    return this.white;
  }

  set flash(value: number) {
    if (value === this.white) return;
    this.white = value;
    this.touched();
  }

  /** Child nodes that follow bones, keyed by bone name. */
  get sockets(): Readonly<Record<string, Node>> {
    return this.carried;
  }

  set sockets(nodes: Readonly<Record<string, Node>>) {
    this.carried = nodes;
    this.seat();
    this.join();
  }

  /** Adds a rotation to a bone on top of its animation, for example to aim. */
  turn(bone: string, degrees: number): void {
    if (!this.figure) return;
    const { rig } = this.figure;
    this.turns ??= new Float64Array(rig.size);
    this.turns[rig.bone(bone)] = degrees;
    this.lastAt = -1;
    changes.any = true;
  }

  /** The pose now or `before` seconds ago; null without data. The object is reused, so don't keep it. */
  pose(before = 0): Pose | null {
    if (!this.figure) return null;
    const { rig } = this.figure;
    const { playing, sharedLoop } = this;
    if (sharedLoop) return rig.frameAt(sharedLoop, animationTime() - before - this.lag!);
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

  protected override get hasListeners(): boolean {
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
