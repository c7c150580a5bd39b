/** What one copy of a save must hold: that on a device, or the one in the account's archive. */
export interface Copy {
  /**
   * By device, the last change that this copy has taken into account, even if a newer one has won since. A copy passes
   * them on when an upload arrives at the host, and when a device reads the archive. Idle time is no change.
   */
  readonly known: Readonly<Record<string, number>>;
  /** As the player sees them. After a conflict these are both sides' items, until the player sees which side has won. */
  readonly items: string[];
  readonly level: number;
  /** The ids of the orders whose goods it holds. */
  readonly orders: ReadonlySet<string>;
}

export const knowsAll = (one: Copy, other: Copy): boolean =>
  Object.entries(other.known).every(([device, change]) => (one.known[device] ?? 0) >= change);

/** What a device must hold once it has read the archive. */
export function merge(own: Copy, archived: Copy): Copy {
  const known = { ...own.known };
  for (const [device, change] of Object.entries(archived.known))
    known[device] = Math.max(known[device] ?? 0, change);
  const isConflict = !knowsAll(own, archived) && !knowsAll(archived, own);
  return {
    known,
    items: isConflict
      ? [...own.items, ...archived.items]
      : knowsAll(own, archived)
        ? own.items
        : archived.items,
    level: Math.max(own.level, archived.level),
    orders: new Set([...own.orders, ...archived.orders]),
  };
}
