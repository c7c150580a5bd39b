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

/** How far below the white edge of ours its shadow falls: down on the screen, however the figure stands. */
const FALL = 4;
const SHADOW = 0x231854;
const SHADOW_OPACITY = 0.3;
const WHITE = 0xffffff;

/** One colour seen through another. */
function multiplied(a: number, b: number): number {
  if (a === WHITE) return b;
  if (b === WHITE) return a;
  const red = ((a >> 16) * (b >> 16)) / 255;
  const green = (((a >> 8) & 255) * ((b >> 8) & 255)) / 255;
  return (red << 16) | (green << 8) | (((a & 255) * (b & 255)) / 255);
}

/** A picture on a bone: the part of it that its page holds, in the bone's pixels with y up. */
interface Sheet {
  readonly texture: Texture;
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** Parts are shared by all who show a figure, and so are their places on the pages. */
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

/** Puts a picture on its bone: `places[m]` and the next five say where that stands. */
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
 * The pictures of a figure in one pose. All white edges lie below the pictures of ours, and their shadows below
 * the edges, so that no joint shows.
 */
class Cast {
  readonly strips: Strip[];
  private readonly faces: Strip[];
  private readonly edges: Strip[];
  private readonly shadows: Strip[];
  private stamp = -1;

  constructor(private readonly rig: Rig) {
    const make = () => new Strip();
    this.faces = rig.slots.map(make);
    this.edges = rig.ours.map(make);
    this.shadows = rig.ours.map(make);
    const below = rig.ours.length > 0 ? rig.slots.indexOf(rig.ours[0]) : 0;
    this.strips = this.faces.toSpliced(below, 0, ...this.shadows, ...this.edges);
  }

  /** `node` tells the shadows where down is. */
  place({ places, opacity, tint, part, stamp }: Pose, node: Node): this {
    if (stamp === this.stamp) return this;
    this.stamp = stamp;
    const { rig } = this;
    const { slots, ours, parts } = rig;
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
    if (ours.length === 0) return this;
    const { a, b, c, d } = node.world;
    const area = a * d - b * c || 1;
    const fall = (FALL * Math.sqrt(Math.abs(area))) / rig.nodeScale / area;
    const [dx, dy] = [c * fall, -a * fall];
    for (let i = 0; i < ours.length; i++) {
      const bone = ours[i];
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

/** Who shares a pose shares its pictures: thousands of bodies show a few dozen frames. */
const casts = new WeakMap<Pose, Cast>();

function castOf(rig: Rig, pose: Pose): Cast {
  let cast = casts.get(pose);
  if (!cast) casts.set(pose, (cast = new Cast(rig)));
  return cast;
}

/** The quads of a figure. They are put in place when it is on the screen and its pose is a new one. */
class FigureQuads extends Quads {
  private rig: Rig | null = null;
  /** A figure with shadows has its pictures to itself: they depend on how it is turned. */
  private own: Cast | null = null;
  private shown = -1;
  private flash = 0;

  constructor(private readonly skeleton: Skeleton) {
    super();
  }

  /** After the figure or its colour changed. */
  read(): void {
    const rig = this.skeleton.data?.rig ?? null;
    if (rig !== this.rig) this.build(rig);
    this.light();
  }

  override prepare(): void {
    const { rig, skeleton } = this;
    // Between two updates a figure is drawn where it was in between, as nodes are.
    const pose = skeleton.pose((1 - moment.share) * UPDATE);
    if (!rig || !pose) return;
    // What moves is drawn again, though nobody marked a change.
    if (skeleton.moving) changes.any = true;
    if (skeleton.flash !== this.flash) this.light();
    if (pose.stamp === this.shown) return;
    this.shown = pose.stamp;
    this.strips = (this.own ?? castOf(rig, pose)).place(pose, skeleton.node).strips;
  }

  private build(rig: Rig | null): void {
    this.rig = rig;
    this.own = rig?.ours.length ? new Cast(rig) : null;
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
  create: (skeleton) => new FigureQuads(skeleton),
  update: (_, display: FigureQuads) => display.read(),
});
