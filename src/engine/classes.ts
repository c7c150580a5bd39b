import type { Component } from './component';

export type ComponentClass<T extends Component = Component> = new () => T;
/** Includes abstract base classes, for lookups. */
export type ComponentType<T extends Component = Component> = abstract new () => T;

const families = new Map<ComponentType, ReadonlySet<unknown>>();

/** A class and all its base classes. A lookup in this set costs half as much as `instanceof`. */
export function familyOf(type: ComponentType): ReadonlySet<unknown> {
  let family = families.get(type);
  if (!family) {
    const found = new Set<unknown>();
    for (let at: unknown = type; at; at = Object.getPrototypeOf(at)) found.add(at);
    families.set(type, (family = found));
  }
  return family;
}

const byName = new Map<string, ComponentClass>();

/**
 * Registers classes under names that data can refer to, such as a weapon's component in a table row. In
 * `registerClasses({ SkillAiXin })` the key survives minification, unlike the class name.
 */
export function registerClasses(classes: Record<string, ComponentClass>): void {
  for (const [name, type] of Object.entries(classes)) {
    const known = byName.get(name);
    if (known && known !== type) throw new Error(`Two component classes are called "${name}"`);
    byName.set(name, type);
  }
}

export function classNamed(name: string): ComponentClass | null {
  return byName.get(name) ?? null;
}
