/** Copies a typed array into a longer one. */
export function longer<T extends Uint8Array | Int32Array | Float64Array>(list: T, length: number): T {
  const copy = new (list.constructor as new (length: number) => T)(length);
  copy.set(list);
  return copy;
}
