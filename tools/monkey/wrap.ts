type Method = (...args: never[]) => unknown;

/** Replaces a method for the rest of the visit. `wrapper` receives the original, bound to its object. */
export function wrap<K extends string, T extends Record<K, Method>>(
  object: T,
  key: K,
  wrapper: (original: T[K], ...args: Parameters<T[K]>) => ReturnType<T[K]>,
): void {
  const original = object[key].bind(object) as T[K];
  object[key] = ((...args: Parameters<T[K]>) => wrapper(original, ...args)) as unknown as T[K];
}
