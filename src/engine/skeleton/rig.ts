import { RADIANS } from '../math';
import type { Bone, Figure, Motion, MotionEvent, Part, PartShelf } from './figure';
import { ADDED, Channel, CHANNELS, MULTIPLIED, rgb, tracksOf, type Track } from './timeline';

/** A compiled animation. Its tracks are grouped by bone. */
export interface CompiledMotion {
  readonly name: string;
  readonly length: number;
  readonly loop: boolean;
  readonly events: readonly MotionEvent[];
  readonly tracks: readonly Track[];
  /** The frames that `frameAt` returns, computed on first use. */
  baked: readonly Pose[] | null;
}

/** Has length 0, so that code waiting for its completion continues. */
export const emptyMotion = (name: string): CompiledMotion => ({
  name,
  length: 0,
  loop: false,
  events: [],
  tracks: [],
  baked: null,
});

let stamps = 0;

/**
 * The bones' state at one moment. Each bone has an affine transform (a, b, c, d, x, y) in the node's space.
 */
export class Pose {
  readonly places: Float64Array;
  readonly opacity: Float64Array;
  /** 0xRRGGBB */
  readonly tint: Uint32Array;
  /** Indexes into `rig.parts`; -1 for a bare joint. */
  readonly part: Int16Array;
  /** Unique for each computed pose, so that the renderer can skip unchanged ones. */
  stamp = 0;
  /** @internal The renderer's quads for this pose. */
  drawn: object | null = null;

  constructor(bones: number) {
    this.places = new Float64Array(bones * 6);
    this.opacity = new Float64Array(bones);
    this.tint = new Uint32Array(bones);
    this.part = new Int16Array(bones);
  }
}

const STRIDE = CHANNELS.length;
const BAKED_FRAMES = 30;

/** A scratch buffer for the bones' local values while a pose is computed. */
let own = new Float64Array(64 * STRIDE);

/** A skeleton compiled into flat arrays, shared by all its instances. */
export class Rig {
  /** The bones that can show an image, in drawing order. */
  readonly slots: readonly number[];
  /** The slots that can show a white outline. */
  readonly outlined: readonly number[];
  readonly parts: Part[] = [];

  /** Parents come before their children. */
  private readonly names: string[] = [];
  private readonly parents: number[] = [];
  private readonly lags: number[] = [];
  private readonly setup: Float64Array;
  private readonly scale: number;
  private readonly animations: Map<string, CompiledMotion>;
  private farthest: number | null = null;

  constructor({ node = 1, bones, anims }: Figure, shelf: PartShelf) {
    this.scale = 1 / node;
    for (const name of Object.keys(bones)) this.line(name, bones);
    this.setup = new Float64Array(this.names.length * STRIDE);
    const sizes: number[] = [];
    const wardrobes = this.names.map(() => new Map([['', -1]]));
    const wear = (bone: number, name: string): number => {
      let part = wardrobes[bone].get(name);
      if (part === undefined) {
        const width = bones[this.names[bone]][4] ?? 0;
        part = this.parts.push(shelf(name, width, sizes[bone])) - 1;
        wardrobes[bone].set(name, part);
      }
      return part;
    };
    this.names.forEach((name, i) => {
      const [, x = 0, y = 0, picture = '', , more = {}] = bones[name];
      const { r = 0, s = 1, sx = 1, sy = 1, o = 1, c = 'FFFFFF', lag = 0 } = more;
      this.lags.push(lag);
      // The node's scale cancels the root's.
      sizes.push((sizes[this.parents[i]] ?? 1) * s * Math.sqrt(Math.abs(sx * sy)));
      const tint = rgb(c);
      const colour = [tint >> 16, (tint >> 8) & 255, tint & 255];
      this.setup.set([x, y, r, s, sx, sy, o, ...colour, wear(i, picture)], i * STRIDE);
    });
    this.animations = new Map(
      Object.entries(anims).map(([name, motion]) => [name, this.compile(name, motion, wear)]),
    );
    this.slots = Object.keys(bones)
      .map((name) => this.names.indexOf(name))
      .filter((bone) => wardrobes[bone].size > 1);
    this.outlined = this.slots.filter((bone) =>
      [...wardrobes[bone].values()].some((part) => part >= 0 && this.parts[part].edge),
    );
    if (own.length < this.setup.length) own = new Float64Array(this.setup.length);
  }

  /** The index of a bone. */
  bone(name: string): number {
    const found = this.names.indexOf(name);
    if (found < 0) throw new Error(`The figure has no bone "${name}"`);
    return found;
  }

  hasBone(name: string): boolean {
    return this.names.includes(name);
  }

  get size(): number {
    return this.names.length;
  }

  /** The scale that a design table applies to the node. */
  get nodeScale(): number {
    return 1 / this.scale;
  }

  /** The bounding radius over all animations. */
  get reach(): number {
    return (this.farthest ??= this.measure());
  }

  get animationNames(): string[] {
    return [...this.animations.keys()];
  }

  /** A missing animation is logged once and has length 0. */
  animation(name: string): CompiledMotion {
    let found = this.animations.get(name);
    if (!found) {
      console.warn(`A figure has no animation "${name}", only ${this.animationNames.join(', ')}`);
      this.animations.set(name, (found = emptyMotion(name)));
    }
    return found;
  }

  newPose(): Pose {
    return new Pose(this.names.length);
  }

  /**
   * Computes the pose `time` seconds into an animation, or the setup pose. In a loop's first pass, lagging
   * bones wait at rest; in later ones (`again`) they finish the previous pass. `turns` adds degrees to bones,
   * for example to aim.
   */
  pose(
    animation: CompiledMotion | null,
    time: number,
    again: boolean,
    out: Pose,
    turns?: Float64Array | null,
  ): Pose {
    out.stamp = ++stamps;
    own.set(this.setup);
    if (animation) this.move(animation, time, again);
    const { places, opacity } = out;
    for (let i = 0, v = 0, m = 0; i < this.parents.length; i++, v += STRIDE, m += 6) {
      const angle = (own[v + Channel.r] + (turns ? turns[i] : 0)) * RADIANS;
      const cos = angle === 0 ? 1 : Math.cos(angle);
      const sin = angle === 0 ? 0 : Math.sin(angle);
      const sx = own[v + Channel.s] * own[v + Channel.sx];
      const sy = own[v + Channel.s] * own[v + Channel.sy];
      const x = own[v + Channel.x];
      const y = own[v + Channel.y];
      const parent = this.parents[i];
      let a = this.scale;
      let b = 0;
      let c = 0;
      let d = this.scale;
      let px = 0;
      let py = 0;
      let o = 1;
      if (parent >= 0) {
        const p = parent * 6;
        a = places[p];
        b = places[p + 1];
        c = places[p + 2];
        d = places[p + 3];
        px = places[p + 4];
        py = places[p + 5];
        o = opacity[parent];
      }
      places[m] = (a * cos + c * sin) * sx;
      places[m + 1] = (b * cos + d * sin) * sx;
      places[m + 2] = (c * cos - a * sin) * sy;
      places[m + 3] = (d * cos - b * sin) * sy;
      places[m + 4] = a * x + c * y + px;
      places[m + 5] = b * x + d * y + py;
      opacity[i] = o * own[v + Channel.o];
      out.tint[i] = (own[v + Channel.red] << 16) | (own[v + Channel.green] << 8) | own[v + Channel.blue];
      out.part[i] = own[v + Channel.p];
    }
    return out;
  }

  /** A precomputed frame of a looping animation, shared by all instances that play it in sync. */
  frameAt(animation: CompiledMotion, time: number): Pose {
    const frames = (animation.baked ??= this.bake(animation));
    const share = time / animation.length;
    // Just before a loop restarts, rounding can give a fraction of exactly 1.
    return frames[Math.floor((share - Math.floor(share)) * frames.length) % frames.length];
  }

  private measure(): number {
    const pose = this.newPose();
    const sizes = this.parts.map(({ width, height }) => Math.hypot(width, height));
    let farthest = 0;
    for (const animation of [null, ...this.animations.values()]) {
      const length = animation?.length ?? 0;
      for (let time = 0; time <= length; time += Math.max(0.05, length / 16)) {
        const { places, opacity, part } = this.pose(animation, time, false, pose);
        for (const bone of this.slots) {
          if (part[bone] < 0 || opacity[bone] === 0) continue;
          const [a, b, c, d, x, y] = places.subarray(bone * 6, bone * 6 + 6);
          const scale = Math.max(Math.hypot(a, b), Math.hypot(c, d));
          farthest = Math.max(farthest, Math.hypot(x, y) + sizes[part[bone]] * scale);
        }
      }
    }
    // Allow for extremes between the sampled times.
    return farthest * 1.1;
  }

  private bake(animation: CompiledMotion): Pose[] {
    const count = Math.max(1, Math.round(animation.length * BAKED_FRAMES));
    return Array.from({ length: count }, (_, i) =>
      this.pose(animation, (i / count) * animation.length, true, this.newPose()),
    );
  }

  private move(animation: CompiledMotion, time: number, again: boolean): void {
    const { tracks, length } = animation;
    for (let i = 0; i < tracks.length; i++) {
      const track = tracks[i];
      const lag = this.lags[track.target];
      let at = time - lag;
      if (at < 0) at = again ? length - (-at % length) : 0;
      const value = track.at(at);
      const slot = track.target * STRIDE + track.channel;
      if (track.channel <= ADDED) own[slot] += value;
      else if (track.channel <= MULTIPLIED) own[slot] *= value;
      else own[slot] = value;
    }
  }

  /** Adds a bone after its ancestors, and returns its index. */
  private line(name: string, bones: Figure['bones']): number {
    const known = this.names.indexOf(name);
    if (known >= 0) return known;
    const bone: Bone | undefined = bones[name];
    if (!bone) throw new Error(`The figure has no bone "${name}"`);
    const parent = bone[0] === 0 ? -1 : this.line(bone[0], bones);
    this.parents.push(parent);
    return this.names.push(name) - 1;
  }

  private compile(
    name: string,
    { len, loop = false, keys = {}, events = [] }: Motion,
    wear: (bone: number, picture: string) => number,
  ): CompiledMotion {
    const tracks = Object.entries(keys).flatMap(([bone, moves]) =>
      Object.entries(moves).flatMap(([channel, line]) =>
        tracksOf(this.bone(bone), channel, line, (picture) => wear(this.bone(bone), picture)),
      ),
    );
    return { name, length: len, loop, events, tracks, baked: null };
  }
}
