/** Gives an object these values. Answers what undoes that. */
export function change<T extends object>(target: T, values: Partial<T>): () => void {
  const before = Object.fromEntries(Object.keys(values).map((key) => [key, target[key as keyof T]]));
  Object.assign(target, values);
  return () => Object.assign(target, before);
}
