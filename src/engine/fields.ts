import type { Component } from './component';

/**
 * Defines accessor properties that call `changed` for every new value. The class declares them and gives
 * their defaults: `declare radius: number; static { fields(this, { radius: 5 }, (one) => one.touched()); }`
 */
export function fields<T extends Component, K extends keyof T & string>(
  type: abstract new () => T,
  defaults: Pick<T, K>,
  changed: (component: T) => void,
): void {
  const prototype = type.prototype as Record<string, unknown>;
  for (const name of Object.keys(defaults) as K[]) {
    const key = `_${name}`;
    prototype[key] = defaults[name];
    Object.defineProperty(prototype, name, {
      get(this: Record<string, unknown>) {
        return this[key];
      },
      set(this: Record<string, unknown>, value: unknown) {
        if (value === this[key]) return;
        this[key] = value;
        changed(this as unknown as T);
      },
    });
  }
}
