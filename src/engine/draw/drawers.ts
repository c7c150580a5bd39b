import type { Container } from 'pixi.js';
import type { ComponentClass } from '../classes';
import type { Component } from '../component';
import type { Quads } from './quads';

/** What a drawer may make: quads are light, PixiJS's own displays can do everything else. */
export type Display = Quads | Container;

/**
 * How one kind of component is drawn. Each stands in a file of its own beside this one.
 *
 * The display lives in the node's space with y turned down: its origin is the node's position, and place,
 * angle, opacity and visibility of the node come from the stage. What the display sets itself (its own
 * position, scale, tint, alpha) comes on top. A node may have several drawn components; they are drawn in
 * their order, below the node's children. A disabled component isn't drawn.
 */
export interface Drawer<C extends Component = Component, D extends Display = Display> {
  /** Made when the component is first seen, kept while it is hidden or pooled. */
  create(component: C): D;
  /** After the component's data, its node's size or anchor changed, and once after `create`. */
  update(component: C, display: D): void;
  /** At each refresh of the display while the component is visible, after `update`: poses, trails, particles. */
  refresh?(component: C, display: D): void;
  /**
   * For masks: the display isn't drawn but cuts whatever else the node and its subtree show. Shapes cut
   * sharply, a Pixi sprite by its alpha. Asked after each `update`; null: nothing is cut.
   */
  cuts?(component: C): 'outside' | 'inside' | null;
  /** 'world': the display's points are world positions (y turned), whatever the node's place: trails. */
  space?: 'node' | 'world';
}

const drawers = new Map<ComponentClass, Drawer>();

export function draws<C extends Component, D extends Display>(
  type: ComponentClass<C>,
  drawer: Drawer<C, D>,
): void {
  drawers.set(type, drawer as unknown as Drawer);
}

/** How a component is drawn, if it is; subclasses are drawn like their base. */
export function drawerOf(component: Component): Drawer | null {
  let type = component.constructor as ComponentClass;
  while (type.prototype) {
    const drawer = drawers.get(type);
    if (drawer) return drawer;
    type = Object.getPrototypeOf(type) as ComponentClass;
  }
  return null;
}
