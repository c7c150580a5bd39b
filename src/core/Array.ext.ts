/* Array helpers. Those that change an array do so in place; `ArrayUtils` holds the others and the random draws. */

/** Removes the first equal element, and returns whether there was one. */
export function remove<T>(list: T[], item: T): boolean {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
  return at >= 0;
}

/** Returns the number of removed elements. */
export function removeAll<T>(list: T[], goes: (item: T) => boolean): number {
  let kept = 0;
  for (const item of list) if (!goes(item)) list[kept++] = item;
  return list.splice(kept).length;
}

export function removeFirst<T>(list: T[], goes: (item: T) => boolean): T | null {
  const at = list.findIndex(goes);
  return at < 0 ? null : list.splice(at, 1)[0];
}

export function insert<T>(list: T[], index: number, item: T): void {
  list.splice(index, 0, item);
}

export const sum = <T>(list: readonly T[], valueOf: (item: T) => number): number =>
  list.reduce((total, item) => total + valueOf(item), 0);

/** The first element with the largest key. */
export const findMax = <T>(list: readonly T[], keyOf: (item: T) => number): T | undefined =>
  list.reduce((best, item) => (keyOf(item) > keyOf(best) ? item : best), list[0]);

export const findMin = <T>(list: readonly T[], keyOf: (item: T) => number): T | undefined =>
  findMax(list, (item) => -keyOf(item));

export const first = <T>(list: readonly T[]): T | null => list[0] ?? null;

export const last = <T>(list: readonly T[]): T | null => list.at(-1) ?? null;

export const getOrLast = <T>(list: readonly T[], index: number): T | undefined =>
  list[Math.min(index, list.length - 1)];

export function groupBy<T, K>(list: readonly T[], keyOf: (item: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const item of list) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}
