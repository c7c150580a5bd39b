import type { Matrix, Renderer, Texture } from 'pixi.js';
import { changes } from '../changes';
import { findPicture } from '../library';
import { animationTime } from '../player';
import type { Part } from '../skeleton/figure';
import type { CompiledMotion, Pose, Rig } from '../skeleton/rig';
import { Skeleton } from '../skeleton/skeleton';
import { UPDATE } from '../step';
import { darkOf } from './batch';
import { draws } from './drawers';
import { moment } from './moment';
import { QuadDisplay, Strip } from './quads';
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

const faceOf = ({ picture, pinX, pinY, width, height }: Part) => sheetOf(picture, -pinX, pinY, width, height);

function edgeOf({ edge, pinX, pinY, width, height }: Part): Sheet | null {
  if (!edge) return null;
  const { picture, margin } = edge;
  return sheetOf(picture, -pinX - margin, pinY + margin, width + 2 * margin, height + 2 * margin);
}

/** The images of a rig by part index, looked up once for all its instances. Null until an image is found. */
interface RigSheets {
  readonly faces: (Sheet | null)[];
  readonly edges: (Sheet | null)[];
}

const rigSheets = new WeakMap<Rig, RigSheets>();

function sheetsOf(rig: Rig): RigSheets {
  let sheets = rigSheets.get(rig);
  if (!sheets) {
    sheets = { faces: rig.parts.map(() => null), edges: rig.parts.map(() => null) };
    rigSheets.set(rig, sheets);
  }
  return sheets;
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
  private readonly sheets: RigSheets;
  /** The stamp of the pose that was placed last. */
  stamp = -1;

  constructor(private readonly rig: Rig) {
    const make = () => new Strip();
    this.sheets = sheetsOf(rig);
    this.faces = rig.slots.map(make);
    this.edges = rig.outlined.map(make);
    this.shadows = rig.outlined.map(make);
    const below = rig.outlined.length > 0 ? rig.slots.indexOf(rig.outlined[0]) : 0;
    this.strips = this.faces.toSpliced(below, 0, ...this.shadows, ...this.edges);
  }

  /** The skeleton's screen transform gives the direction of the shadows. */
  place({ places, opacity, tint, part, stamp }: Pose, { a, b, c, d }: Matrix): void {
    this.stamp = stamp;
    const { rig, sheets } = this;
    const { slots, outlined, parts } = rig;
    for (let i = 0; i < slots.length; i++) {
      const bone = slots[i];
      const strip = this.faces[i];
      const worn = opacity[bone] > 0.004 ? part[bone] : -1;
      const sheet = worn >= 0 && (sheets.faces[worn] ??= faceOf(parts[worn]));
      if (!sheet) {
        strip.clear();
        continue;
      }
      put(strip, sheet, places, bone * 6, 0, 0);
      strip.shade(multiplied(tint[bone], parts[worn].tint), opacity[bone]);
    }
    if (outlined.length === 0) return;
    const area = a * d - b * c || 1;
    const fall = (FALL * Math.sqrt(Math.abs(area))) / rig.nodeScale / area;
    const [dx, dy] = [-c * fall, -a * fall];
    for (let i = 0; i < outlined.length; i++) {
      const bone = outlined[i];
      const [edge, shadow] = [this.edges[i], this.shadows[i]];
      const worn = opacity[bone] > 0.004 ? part[bone] : -1;
      const sheet = worn >= 0 && (sheets.edges[worn] ??= edgeOf(parts[worn]));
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
  }
}

/** Neither rotated, mirrored nor stretched. */
const isUpright = ({ a, b, c, d }: Matrix) => b === 0 && c === 0 && a === d && a > 0;

/** A skeleton's display. Its quads are only recomputed when it is on screen and its pose has changed. */
class SkeletonQuads extends QuadDisplay {
  private rig: Rig | null = null;
  /** A skeleton with shadows can only share its quads while it is upright: they depend on its rotation. */
  private own: PosedQuads | null = null;
  private shown = -1;
  /** A copy of the shared loop's state, so that drawing a thousand bodies needn't visit their components. */
  private loop: CompiledMotion | null = null;
  private behind = 0;
  private isLooping = false;

  constructor(private readonly skeleton: Skeleton) {
    super();
  }

  /** Called after the skeleton's data, colour or playback has changed. */
  read(): void {
    const { data, sharedLoop, behind, moving } = this.skeleton;
    const rig = data?.rig ?? null;
    if (rig !== this.rig) this.build(rig);
    this.loop = sharedLoop;
    this.behind = behind ?? 0;
    this.isLooping = moving;
    this.light();
  }

  override prepare(_renderer: Renderer, place: Matrix): void {
    const { rig, loop, skeleton } = this;
    if (!rig) return;
    // Poses are interpolated between updates, like node transforms.
    const before = (1 - moment.share) * UPDATE;
    const pose = loop ? rig.frameAt(loop, animationTime() - before - this.behind) : skeleton.pose(before)!;
    // A playing animation sets no dirty flag, so request the next frame here.
    if (loop ? this.isLooping : skeleton.moving) changes.any = true;
    if (pose.stamp === this.shown) return;
    this.shown = pose.stamp;
    // Skeletons in the same pose share their quads: thousands of bodies need only a few dozen frames.
    const shares = rig.outlined.length === 0 || isUpright(place);
    const posed = shares
      ? ((pose.drawn ??= new PosedQuads(rig)) as PosedQuads)
      : (this.own ??= new PosedQuads(rig));
    if (posed.stamp !== pose.stamp) posed.place(pose, place);
    this.quads.strips = posed.strips;
  }

  private build(rig: Rig | null): void {
    this.rig = rig;
    this.own = null;
    this.shown = -1;
    this.quads.strips = [];
    const reach = rig?.reach ?? 0;
    this.quads.setBounds(-reach, -reach, reach, reach);
  }

  private light(): void {
    const { color, flash } = this.skeleton;
    const white = Math.round(flash * 255);
    this.quads.tint = (lit(color.r, white) << 16) | (lit(color.g, white) << 8) | lit(color.b, white);
    this.quads.dark = darkOf(white * 0x010101);
  }
}

const lit = (channel: number, white: number) => Math.round(channel + ((255 - channel) * white) / 255);

draws(Skeleton, {
  create: (skeleton) => new SkeletonQuads(skeleton),
  update: (_, display: SkeletonQuads) => display.read(),
});
