/** A longer copy of a list of numbers. */
export function longer<T extends Uint8Array | Int32Array | Float64Array>(list: T, length: number): T {
  const copy = new (list.constructor as new (length: number) => T)(length);
  copy.set(list);
  return copy;
}
