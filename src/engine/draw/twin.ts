import type { Matrix } from 'pixi.js';
import { ShownBy, type Camera } from '../camera';
import { Change, type Drawn } from '../changes';
import type { Component } from '../component';
import type { Node } from '../node';
import { Opacity } from '../opacity';
import { Cutout } from './cutout';
import { drawerOf, type Display, type Drawer } from './drawers';
import { JUMP, moment } from './moment';

/** A drawn component and its display. */
export interface Look {
  readonly component: Component;
  readonly drawer: Drawer;
  readonly display: Display;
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

/** The renderer's state for a node. */
export class Twin implements Drawn {
  /** The visible displays, in drawing order. */
  shown: readonly Look[] = [];
  /** The display that clips the node's subtree, if any. */
  mask: Look | null = null;
  cutout: Cutout | null = null;
  camera: Camera | null = null;
  alpha = 1;

  private looks: Look[] = [];
  /** True without a mask or camera, when a data change only affects the displays. */
  private isPlain = false;
  private readonly place = new Place();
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
    let { a, b, c, d, x, y } = this.place;
    const { old } = this;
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
    this.shown = [];
    this.mask = null;
    this.cutout?.destroy();
  }

  private move(attached: boolean): void {
    const { share, tick } = moment;
    // A node that wasn't in the previous frame has nothing to interpolate from.
    if (attached || share === 1 || this.seen < tick - 1) this.old = null;
    else if (this.moved !== tick) (this.old ??= new Place()).copy(this.place);
    this.moved = tick;
    this.readPlace();
    if (this.old && !this.old.near(this.place)) this.old = null;
  }

  /** Flips y and the angle from the engine's convention to that of PixiJS. */
  private readPlace(): void {
    const { x, y, scaleX, scaleY, cos, sin } = this.node;
    const { place } = this;
    place.a = cos * scaleX;
    place.b = -sin * scaleX;
    place.c = sin * scaleY;
    place.d = cos * scaleY;
    place.x = x;
    place.y = -y;
  }

  private updateLooks(): void {
    for (const { drawer, component, display } of this.shown) drawer.update(component, display);
  }

  private readLooks(): void {
    const { components } = this.node;
    const shownBy = this.node.getComponent(ShownBy);
    this.camera = shownBy?.camera ?? null;
    this.isPlain = !shownBy;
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
    this.shown = shown;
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
    const look: Look = { component, drawer, display: drawer.create(component) };
    this.looks.push(look);
    return look;
  }
}
