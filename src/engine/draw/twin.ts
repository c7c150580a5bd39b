import { Matrix, type Container } from 'pixi.js';
import { Change, type Drawn } from '../changes';
import type { Component } from '../component';
import { RADIANS } from '../math';
import type { Node } from '../node';
import { Opacity } from '../opacity';
import { drawerOf, type Drawer } from './drawers';

/** A drawn component and its display. */
export interface Look {
  readonly component: Component;
  readonly drawer: Drawer;
  readonly display: Container;
}

/** What the drawing keeps for a node: its displays, and its place with y turned down. */
export class Twin implements Drawn {
  looks: Look[] = [];
  /** The look that cuts the others, if it is a mask. */
  mask: Look | null = null;
  alpha = 1;
  /** The node's own place below its parent. */
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;
  /** Its place in the picture, as last drawn. */
  readonly placed = new Matrix();

  constructor(private readonly node: Node) {
    node.changed = Change.place | Change.parent | Change.look | Change.opacity;
  }

  /** Reads what changed in the node since it was last drawn. */
  read(): void {
    const { node } = this;
    const { changed } = node;
    node.changed = 0;
    if (changed & Change.place) this.readPlace();
    if (changed & Change.opacity) this.alpha = (node.getComponent(Opacity)?.opacity ?? 255) / 255;
    if (changed & Change.look) this.readLooks();
  }

  /** The node is gone for good. */
  free(): void {
    for (const look of this.looks) look.display.destroy({ children: true });
    this.looks = [];
    this.mask = null;
  }

  /** Here alone y and the angles turn round. */
  private readPlace(): void {
    const { x, y, scaleX, scaleY, angle } = this.node;
    const cos = angle === 0 ? 1 : Math.cos(angle * RADIANS);
    const sin = angle === 0 ? 0 : Math.sin(angle * RADIANS);
    this.a = cos * scaleX;
    this.b = -sin * scaleX;
    this.c = sin * scaleY;
    this.d = cos * scaleY;
    this.x = x;
    this.y = -y;
  }

  private readLooks(): void {
    const { components } = this.node;
    this.looks = this.looks.filter((look) => {
      const stays = components.includes(look.component);
      if (!stays) look.display.destroy({ children: true });
      return stays;
    });
    this.mask = null;
    for (const component of components) {
      if (!component.enabled) continue;
      const look = this.looks.find((one) => one.component === component) ?? this.make(component);
      if (!look) continue;
      look.drawer.update(component, look.display);
      if (look.drawer.cuts?.(component)) this.mask = look;
    }
  }

  private make(component: Component): Look | null {
    const drawer = drawerOf(component);
    if (!drawer) return null;
    const look: Look = { component, drawer, display: drawer.create(component) };
    const { components } = this.node;
    this.looks.push(look);
    this.looks.sort((a, b) => components.indexOf(a.component) - components.indexOf(b.component));
    return look;
  }
}
