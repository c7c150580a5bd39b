/** Writing through these keys would change every object in the program. */
const PROTOTYPE_KEYS = new Set(['__proto__', 'constructor', 'prototype']);

/** True for objects and arrays. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

export const ObjectUtls = {
  /** Deep-merges `source` into `target` in place; arrays merge index by index. Safe for untrusted JSON. */
  overrideCopy(target: object, source: object): void {
    for (const [key, value] of Object.entries(source)) {
      if (PROTOTYPE_KEYS.has(key)) continue;
      const current: unknown = Object.hasOwn(target, key) ? Reflect.get(target, key) : undefined;
      if (isRecord(current) && isRecord(value)) ObjectUtls.overrideCopy(current, value);
      else Reflect.set(target, key, value);
    }
  },
};
