import type { Matrix } from 'pixi.js';
import { ShownBy, type Camera } from '../camera';
import { Change, type Drawn } from '../changes';
import type { Component } from '../component';
import { DrawnAfter } from '../drawnAfter';
import type { Node } from '../node';
import { Opacity } from '../opacity';
import { Cutout } from './cutout';
import { drawerOf, type Display, type Drawer } from './drawers';
import { JUMP, moment } from './moment';
import { QuadDisplay, type Quads } from './quads';

/** A drawn component and its display. */
export interface Look {
  readonly component: Component;
  readonly drawer: Drawer;
  readonly display: Display;
  /** The display's quads; null for a PixiJS container. */
  readonly quads: Quads | null;
  /** The node's next visible display. An array would cost two more cache misses per node and frame. */
  next: Look | null;
}

/** A node that is drawn later, with its parent's transform and opacity. */
export interface Follower {
  readonly node: Node;
  readonly twin: Twin;
  readonly under: Matrix;
  readonly alpha: number;
}

/** Destroy without options, or a PixiJS Graphics would leak its geometry. */
const drop = ({ display }: Look) => display.destroy();

/** A node's local transform, with y pointing down. */
class Place {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;

  /** Flips y and the angle from the engine's convention to that of PixiJS. */
  read({ x, y, scaleX, scaleY, cos, sin }: Node): this {
    this.a = cos * scaleX;
    this.b = -sin * scaleX;
    this.c = sin * scaleY;
    this.d = cos * scaleY;
    this.x = x;
    this.y = -y;
    return this;
  }

  copy(other: Place): void {
    this.a = other.a;
    this.b = other.b;
    this.c = other.c;
    this.d = other.d;
    this.x = other.x;
    this.y = other.y;
  }

  /** Whether the two transforms are close enough to interpolate. */
  near(other: Place): boolean {
    return (
      Math.abs(this.x - other.x) < JUMP &&
      Math.abs(this.y - other.y) < JUMP &&
      // Interpolating a mirror flip or a turn of more than 90 degrees would collapse the node midway.
      this.a * other.a + this.b * other.b > 0 &&
      this.c * other.c + this.d * other.d > 0
    );
  }
}

/** Holds the transform of the node being located, on displays that don't interpolate. */
const current = new Place();

/** The renderer's state for a node. */
export class Twin implements Drawn {
  /** The first of the visible displays, which are linked in drawing order. */
  shown: Look | null = null;
  /** The display that clips the node's subtree, if any. */
  mask: Look | null = null;
  cutout: Cutout | null = null;
  camera: Camera | null = null;
  /** The node after which this one is drawn; null for its place in the scene. */
  after: Node | null = null;
  /** The nodes to draw after this one in the current frame. */
  followers: Follower[] | null = null;
  alpha = 1;

  private looks: Look[] = [];
  /** True without a mask, camera or drawing order, when a data change only affects the displays. */
  private isPlain = false;
  /** The node's last two transforms. They are only kept while frames are interpolated. */
  private place: Place | null = null;
  private old: Place | null = null;
  /** The ticks in which the node was last drawn and last moved. */
  private seen = -2;
  private moved = -2;

  constructor(private readonly node: Node) {
    node.changed = Change.place | Change.parent | Change.parts | Change.opacity;
  }

  /** Applies the node's changes since it was last drawn. */
  read(): void {
    const { node } = this;
    const { changed } = node;
    node.changed = 0;
    if (changed & Change.place) this.move((changed & Change.parent) !== 0);
    if (changed & Change.opacity) this.alpha = (node.getComponent(Opacity)?.opacity ?? 255) / 255;
    if (changed & Change.parts || (changed & Change.look && !this.isPlain)) this.readLooks();
    else if (changed & Change.look) this.updateLooks();
  }

  /** Computes the node's interpolated screen transform from its parent's, `under`. */
  locate(under: Matrix, out: Matrix): void {
    const { share, tick } = moment;
    this.seen = tick;
    const { node, old } = this;
    let { a, b, c, d, x, y } = share === 1 ? current.read(node) : (this.place ??= new Place().read(node));
    if (share < 1 && this.moved === tick && old) {
      a = old.a + (a - old.a) * share;
      b = old.b + (b - old.b) * share;
      c = old.c + (c - old.c) * share;
      d = old.d + (d - old.d) * share;
      x = old.x + (x - old.x) * share;
      y = old.y + (y - old.y) * share;
    }
    out.a = under.a * a + under.c * b;
    out.b = under.b * a + under.d * b;
    out.c = under.a * c + under.c * d;
    out.d = under.b * c + under.d * d;
    out.tx = under.a * x + under.c * y + under.tx;
    out.ty = under.b * x + under.d * y + under.ty;
  }

  /** Called when the node is destroyed. */
  free(): void {
    for (const look of this.looks) drop(look);
    this.looks = [];
    this.shown = null;
    this.mask = null;
    this.cutout?.destroy();
  }

  private move(attached: boolean): void {
    const { share, tick } = moment;
    const { place } = this;
    if (share === 1 || !place) {
      this.place = this.old = null;
      return;
    }
    // A node that wasn't in the previous frame has nothing to interpolate from.
    if (attached || this.seen < tick - 1) this.old = null;
    else if (this.moved !== tick) (this.old ??= new Place()).copy(place);
    this.moved = tick;
    place.read(this.node);
    if (this.old && !this.old.near(place)) this.old = null;
  }

  private updateLooks(): void {
    for (let look = this.shown; look; look = look.next) look.drawer.update(look.component, look.display);
  }

  private readLooks(): void {
    const { components } = this.node;
    const shownBy = this.node.getComponent(ShownBy);
    const drawnAfter = this.node.getComponent(DrawnAfter);
    this.camera = shownBy?.camera ?? null;
    this.after = drawnAfter?.other ?? null;
    this.isPlain = !shownBy && !drawnAfter;
    this.mask = null;
    const shown: Look[] = [];
    for (const component of components) {
      if (!component.enabled) continue;
      const look = this.lookOf(component);
      if (!look) continue;
      look.drawer.update(component, look.display);
      if (look.drawer.cuts) this.isPlain = false;
      if (!look.drawer.cuts) shown.push(look);
      else if (look.drawer.cuts(component)) this.mask = look;
    }
    shown.forEach((look, i) => (look.next = shown[i + 1] ?? null));
    this.shown = shown[0] ?? null;
    if (this.mask) this.cutout ??= new Cutout();
    this.looks = this.looks.filter((look) => {
      const stays = components.includes(look.component);
      if (!stays) drop(look);
      return stays;
    });
  }

  private lookOf(component: Component): Look | null {
    const known = this.looks.find((look) => look.component === component);
    if (known) return known;
    const drawer = drawerOf(component);
    if (!drawer) return null;
    const display = drawer.create(component);
    const quads = display instanceof QuadDisplay ? display.quads : null;
    const look: Look = { component, drawer, display, quads, next: null };
    this.looks.push(look);
    return look;
  }
}
