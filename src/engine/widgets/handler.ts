import type { ComponentType } from '../classes';
import type { Component } from '../component';
import { fault } from '../faults';
import { part } from '../prefab';

/** A prefab's binding from a widget of type W to a component's method, with a text argument. */
export interface Handler<W extends Component> {
  readonly component: Component;
  readonly method: string;
  readonly text: string;
  /** Never set. It lets the compiler reject a method that expects another widget type. */
  readonly takes?: (widget: W) => void;
}

/** `(widget, text)`, or fewer arguments. */
type Method = { call(widget: Component, text: string): void }['call'];
type Methods<T> = { [K in keyof T]: T[K] extends Method ? K : never }[keyof T] & string;
type WidgetOf<M> = M extends (widget: infer W extends Component, text: string) => void ? W : Component;

/**
 * `has(Button, { clicks: [handler('', UI_Game, 'onClickJia', '1')] })` calls `onClickJia(button, '1')` on
 * the prefab's root; a path instead of '' names another node of the prefab.
 */
export function handler<T extends Component, K extends Methods<T>>(
  path: string,
  type: ComponentType<T>,
  method: K,
  text = '',
): Handler<WidgetOf<T[K]>> {
  return { component: part(path, type), method, text };
}

export function callAll<W extends Component>(handlers: readonly Handler<W>[], widget: W): void {
  for (const { component, method, text } of handlers) {
    if (!component.isValid) continue;
    try {
      (component as unknown as Record<string, (widget: W, text: string) => void>)[method](widget, text);
    } catch (error) {
      fault(error, method, component.node);
    }
  }
}
