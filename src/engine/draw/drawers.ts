import type { Container } from 'pixi.js';
import type { ComponentClass } from '../classes';
import type { Component } from '../component';
import type { QuadDisplay } from './quads';

/** Quads are lightweight; PixiJS containers can do everything else. */
export type Display = QuadDisplay | Container;

/**
 * How one kind of component is drawn; each drawer has its own file in this folder. The display is in the
 * node's local space with y pointing down. The stage applies the node's transform, opacity and visibility on
 * top of whatever the display sets itself. A node's components are drawn in order, below its children.
 * Disabled components aren't drawn.
 */
export interface Drawer<C extends Component = Component, D extends Display = Display> {
  /** Called when the component is first drawn. The display is kept while the node is hidden or pooled. */
  create(component: C): D;
  /**
   * Called once after `create`, and whenever the component's data or its node's size or anchor has changed.
   */
  update(component: C, display: D): void;
  /**
   * Called in every frame while the component is visible, after `update`: for poses, trails and particles.
   */
  refresh?(component: C, display: D): void;
  /**
   * Makes the display a mask for the node's subtree, and returns the side that it hides, or null for none.
   * Shapes give a hard mask, a PixiJS sprite an alpha mask. Called after each `update`.
   */
  cuts?(component: C): 'outside' | 'inside' | null;
  /**
   * With 'world', the display's points are world positions (y flipped) regardless of the node, as trails
   * need.
   */
  space?: 'node' | 'world';
}

const drawers = new Map<ComponentClass, Drawer>();

export function draws<C extends Component, D extends Display>(
  type: ComponentClass<C>,
  drawer: Drawer<C, D>,
): void {
  drawers.set(type, drawer as unknown as Drawer);
}

/** Finds a component's drawer. Subclasses use the drawer of their base class. */
export function drawerOf(component: Component): Drawer | null {
  let type = component.constructor as ComponentClass;
  while (type.prototype) {
    const drawer = drawers.get(type);
    if (drawer) return drawer;
    type = Object.getPrototypeOf(type) as ComponentClass;
  }
  return null;
}
