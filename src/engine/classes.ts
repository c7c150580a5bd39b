import type { Component } from './component';

export type ComponentClass<T extends Component = Component> = new () => T;
/** Also takes abstract bases, for look-ups. */
export type ComponentType<T extends Component = Component> = abstract new () => T;

const families = new Map<ComponentType, ReadonlySet<unknown>>();

/** A class and all that it extends. To look another class up in it costs half of what `instanceof` does. */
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
 * Makes classes known under names that data may use, such as a weapon's component in a table row.
 * `registerClasses({ SkillAiXin })`: the key survives minifying, the class's own name does not.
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
