import type { Texture } from 'pixi.js';
import { changes } from '../changes';
import { findPicture } from '../library';
import type { Node } from '../node';
import type { Part } from '../skeleton/figure';
import type { Pose, Rig } from '../skeleton/rig';
import { Skeleton } from '../skeleton/skeleton';
import { UPDATE } from '../step';
import { darkOf } from './batch';
import { draws } from './drawers';
import { moment } from './moment';
import { Quads, Strip } from './quads';
import { textureOf } from './textures';

/**
 * The drop shadow's offset below a white-edged part. It points down on screen, however the skeleton is
 * rotated.
 */
const FALL = 4;
const SHADOW = 0x231854;
const SHADOW_OPACITY = 0.3;
const WHITE = 0xffffff;

/** Multiplies two colours. */
function multiplied(a: number, b: number): number {
  if (a === WHITE) return b;
  if (b === WHITE) return a;
  const red = ((a >> 16) * (b >> 16)) / 255;
  const green = (((a >> 8) & 255) * ((b >> 8) & 255)) / 255;
  return (red << 16) | (green << 8) | (((a & 255) * (b & 255)) / 255);
}

/** A bone's image: its trimmed bounds in bone space, with y up. */
interface Sheet {
  readonly texture: Texture;
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** Parts are shared by all instances of a skeleton, so their texture lookups are cached. */
const faces = new WeakMap<Part, Sheet | null>();
const edges = new WeakMap<Part, Sheet | null>();

function sheetOf(path: string, left: number, top: number, width: number, height: number): Sheet | null {
  const picture = findPicture(path);
  if (!picture) return null;
  const texture = textureOf(picture);
  const { orig, trim } = texture;
  const [x, y] = [width / orig.width, height / orig.height];
  const from = left + (trim?.x ?? 0) * x;
  const under = top - (trim?.y ?? 0) * y;
  const shown = trim ?? orig;
  return { texture, left: from, top: under, right: from + shown.width * x, bottom: under - shown.height * y };
}

function faceOf(part: Part): Sheet | null {
  let sheet = faces.get(part);
  if (!sheet) {
    sheet = sheetOf(part.picture, -part.pinX, part.pinY, part.width, part.height);
    faces.set(part, sheet);
  }
  return sheet;
}

function edgeOf(part: Part): Sheet | null {
  if (!part.edge) return null;
  let sheet = edges.get(part);
  if (!sheet) {
    const { picture, margin } = part.edge;
    const [width, height] = [part.width + 2 * margin, part.height + 2 * margin];
    sheet = sheetOf(picture, -part.pinX - margin, part.pinY + margin, width, height);
    edges.set(part, sheet);
  }
  return sheet;
}

/** Places an image on its bone, whose affine transform is the six numbers from `places[m]`. */
function put(strip: Strip, sheet: Sheet, places: Float64Array, m: number, dx: number, dy: number): void {
  if (strip.texture !== sheet.texture || strip.corners === 0) {
    strip.clear(sheet.texture).rect(0, 0, 0, 0);
  }
  const { left, top, right, bottom } = sheet;
  const a = places[m];
  const b = places[m + 1];
  const c = places[m + 2];
  const d = places[m + 3];
  const x = places[m + 4] + dx;
  const y = places[m + 5] + dy;
  const { points } = strip;
  points[0] = a * left + c * top + x;
  points[1] = -(b * left + d * top + y);
  points[4] = a * right + c * top + x;
  points[5] = -(b * right + d * top + y);
  points[8] = a * right + c * bottom + x;
  points[9] = -(b * right + d * bottom + y);
  points[12] = a * left + c * bottom + x;
  points[13] = -(b * left + d * bottom + y);
}

/**
 * The quads of a skeleton in one pose. Shadows are drawn first, then all white edges, then the edged parts,
 * so that no joint shows.
 */
class PosedQuads {
  readonly strips: Strip[];
  private readonly faces: Strip[];
  private readonly edges: Strip[];
  private readonly shadows: Strip[];
  private stamp = -1;

  constructor(private readonly rig: Rig) {
    const make = () => new Strip();
    this.faces = rig.slots.map(make);
    this.edges = rig.outlined.map(make);
    this.shadows = rig.outlined.map(make);
    const below = rig.outlined.length > 0 ? rig.slots.indexOf(rig.outlined[0]) : 0;
    this.strips = this.faces.toSpliced(below, 0, ...this.shadows, ...this.edges);
  }

  /** The transform of `node` gives the direction of the shadows. */
  place({ places, opacity, tint, part, stamp }: Pose, node: Node): this {
    if (stamp === this.stamp) return this;
    this.stamp = stamp;
    const { rig } = this;
    const { slots, outlined, parts } = rig;
    for (let i = 0; i < slots.length; i++) {
      const bone = slots[i];
      const strip = this.faces[i];
      const worn = opacity[bone] > 0.004 ? parts[part[bone]] : undefined;
      const sheet = worn && faceOf(worn);
      if (!sheet) {
        strip.clear();
        continue;
      }
      put(strip, sheet, places, bone * 6, 0, 0);
      strip.shade(multiplied(tint[bone], worn.tint), opacity[bone]);
    }
    if (outlined.length === 0) return this;
    const { a, b, c, d } = node.world;
    const area = a * d - b * c || 1;
    const fall = (FALL * Math.sqrt(Math.abs(area))) / rig.nodeScale / area;
    const [dx, dy] = [c * fall, -a * fall];
    for (let i = 0; i < outlined.length; i++) {
      const bone = outlined[i];
      const [edge, shadow] = [this.edges[i], this.shadows[i]];
      const worn = opacity[bone] > 0.004 ? parts[part[bone]] : undefined;
      const sheet = worn && edgeOf(worn);
      if (!sheet) {
        edge.clear();
        shadow.clear();
        continue;
      }
      put(edge, sheet, places, bone * 6, 0, 0);
      put(shadow, sheet, places, bone * 6, dx, dy);
      edge.shade(WHITE, opacity[bone]);
      shadow.shade(SHADOW, opacity[bone] * SHADOW_OPACITY);
    }
    return this;
  }
}

/** Skeletons in the same pose share their quads: thousands of bodies need only a few dozen frames. */
const sharedQuads = new WeakMap<Pose, PosedQuads>();

function sharedQuadsOf(rig: Rig, pose: Pose): PosedQuads {
  let cast = sharedQuads.get(pose);
  if (!cast) sharedQuads.set(pose, (cast = new PosedQuads(rig)));
  return cast;
}

/** A skeleton's display. Its quads are only recomputed when it is on screen and its pose has changed. */
class SkeletonQuads extends Quads {
  private rig: Rig | null = null;
  /** A skeleton with shadows can't share its quads, because they depend on its rotation. */
  private own: PosedQuads | null = null;
  private shown = -1;
  private flash = 0;

  constructor(private readonly skeleton: Skeleton) {
    super();
  }

  /** Called after the skeleton's data or colour has changed. */
  read(): void {
    const rig = this.skeleton.data?.rig ?? null;
    if (rig !== this.rig) this.build(rig);
    this.light();
  }

  override prepare(): void {
    const { rig, skeleton } = this;
    // Poses are interpolated between updates, like node transforms.
    const pose = skeleton.pose((1 - moment.share) * UPDATE);
    if (!rig || !pose) return;
    // A playing animation sets no dirty flag, so request the next frame here.
    if (skeleton.moving) changes.any = true;
    if (skeleton.flash !== this.flash) this.light();
    if (pose.stamp === this.shown) return;
    this.shown = pose.stamp;
    this.strips = (this.own ?? sharedQuadsOf(rig, pose)).place(pose, skeleton.node).strips;
  }

  private build(rig: Rig | null): void {
    this.rig = rig;
    this.own = rig?.outlined.length ? new PosedQuads(rig) : null;
    this.shown = -1;
    this.strips = [];
    const reach = rig?.reach ?? 0;
    this.setBounds(-reach, -reach, reach, reach);
  }

  private light(): void {
    const { color, flash } = this.skeleton;
    const white = Math.round(flash * 255);
    this.flash = flash;
    this.tint = (lit(color.r, white) << 16) | (lit(color.g, white) << 8) | lit(color.b, white);
    this.dark = darkOf(white * 0x010101);
  }
}

const lit = (channel: number, white: number) => Math.round(channel + ((255 - channel) * white) / 255);

draws(Skeleton, {
  create: (skeleton) => new SkeletonQuads(skeleton),
  update: (_, display: SkeletonQuads) => display.read(),
});
