function copyOf(value: unknown, copies: Map<object, unknown>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (copies.has(value)) return copies.get(value);
  /** Register the copy before filling it, so that circular references resolve to it. */
  const known = <T>(copy: T): T => (copies.set(value, copy), copy);
  const inner = (one: unknown) => copyOf(one, copies);
  const kind: unknown = Object.getPrototypeOf(value);

  switch (kind) {
    case Array.prototype: {
      const list = known<unknown[]>([]);
      for (const one of value as unknown[]) list.push(inner(one));
      return list;
    }
    case Map.prototype: {
      const map = known(new Map());
      for (const [key, one] of value as Map<unknown, unknown>) map.set(key, inner(one));
      return map;
    }
    case Set.prototype: {
      const set = known(new Set());
      for (const one of value as Set<unknown>) set.add(inner(one));
      return set;
    }
    case Date.prototype:
      return new Date(value as Date);
    case Number.prototype:
    case String.prototype:
    case Boolean.prototype:
      return Object(value.valueOf());
    case RegExp.prototype:
      return Object.assign(new RegExp(value as RegExp), { lastIndex: (value as RegExp).lastIndex });
    default: {
      const object = known<object>(Object.create(kind as object | null));
      for (const key of Reflect.ownKeys(value)) {
        const property = Object.getOwnPropertyDescriptor(value, key)!;
        if ('value' in property) property.value = inner(property.value);
        Object.defineProperty(object, key, property);
      }
      return object;
    }
  }
}

/** Helpers for plain objects and maps. */
export const ObjectUtils = {
  /** Preserves classes, cycles and shared references. Map keys are not copied. */
  deepCopy: <T>(value: T): T => copyOf(value, new Map()) as T,

  mapToObject: <V>(map: ReadonlyMap<string | number, V>): Record<string, V> => Object.fromEntries(map),

  objectToMap: <V>(object?: Readonly<Record<string, V>> | null): Map<string, V> =>
    new Map(Object.entries(object ?? {})),

  /** The new values of those properties of `before` that changed; objects are compared by identity. */
  diff<T extends object>(before: T, after: Partial<T>): Partial<T> {
    const changed = (Object.keys(before) as (keyof T)[]).filter((key) => before[key] !== after[key]);
    return Object.fromEntries(changed.map((key) => [key, after[key]])) as Partial<T>;
  },
};
