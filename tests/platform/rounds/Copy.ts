/** What a copy of one save record must hold. */
export interface RecordCopy {
  /**
   * By device, the last change that the copy has taken into account, even if a newer one has won since. A copy passes
   * them on when an upload arrives at the host, and when a device reads the archive. Idle time is no change.
   */
  readonly known: Readonly<Record<string, number>>;
  /** As the player sees it. After a conflict it may be either side's, until the player sees which has won. */
  readonly seen: string[];
}

/** What a copy of the save must hold: that on a device, or the one in the account's archive. */
export interface Copy {
  readonly items: RecordCopy;
  readonly dungeons: RecordCopy;
  readonly level: number;
  /** The ids of the orders whose goods it holds. */
  readonly orders: ReadonlySet<string>;
}

export const RECORDS = ['items', 'dungeons'] as const;

export const emptyCopy = (): Copy => ({
  items: { known: {}, seen: [] },
  dungeons: { known: {}, seen: [] },
  level: 1,
  orders: new Set(),
});

export const knowsAll = (one: RecordCopy, other: RecordCopy): boolean =>
  Object.entries(other.known).every(([device, change]) => (one.known[device] ?? 0) >= change);

/** What a device must hold once it has read the archive. */
export const merge = (own: Copy, archived: Copy): Copy => ({
  items: mergeRecords(own.items, archived.items),
  dungeons: mergeRecords(own.dungeons, archived.dungeons),
  level: Math.max(own.level, archived.level),
  orders: new Set([...own.orders, ...archived.orders]),
});

function mergeRecords(own: RecordCopy, archived: RecordCopy): RecordCopy {
  if (knowsAll(own, archived)) return own;
  if (knowsAll(archived, own)) return archived;
  const known = { ...own.known };
  for (const [device, change] of Object.entries(archived.known))
    known[device] = Math.max(known[device] ?? 0, change);
  return { known, seen: [...own.seen, ...archived.seen] };
}
