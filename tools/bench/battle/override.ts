/** Assigns the values to the object. Returns a function that restores the old ones. */
export function override<T extends object>(target: T, values: Partial<T>): () => void {
  const before = Object.fromEntries(Object.keys(values).map((key) => [key, target[key as keyof T]]));
  Object.assign(target, values);
  return () => Object.assign(target, before);
}
