import type { Container } from 'pixi.js';
import type { ComponentClass } from '../classes';
import type { Component } from '../component';
import type { Node } from '../node';

/** How one kind of component is drawn. Each stands in a file of its own beside this one. */
export interface Drawer<C extends Component = Component> {
  /** Made when the component's node is first drawn. */
  create(component: C): Container;
  /** After the component, its node's size or opacity changed, and once after `create`. */
  update(component: C, display: Container): void;
}

const drawers = new Map<ComponentClass, Drawer>();

export function draws<C extends Component>(type: ComponentClass<C>, drawer: Drawer<C>): void {
  drawers.set(type, drawer as unknown as Drawer);
}

/** The node's drawn component, if it has one; subclasses are drawn like their base. */
export function drawerOf(node: Node): [Component, Drawer] | null {
  for (const component of node.components) {
    for (let type = component.constructor; type !== Object; type = Object.getPrototypeOf(type)) {
      const drawer = drawers.get(type as ComponentClass);
      if (drawer) return [component, drawer];
      if (!type.prototype) break;
    }
  }
  return null;
}
