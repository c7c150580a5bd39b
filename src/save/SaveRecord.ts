/** A saved record: plain fields, and a counter that every save increases. */
export interface SaveRecord {
  /**
   * The whole part counts the player's changes: of two devices' copies, the one with more of them is newer. What changes
   * by itself, such as regenerated stamina, sets only the fraction. It grows with the date, so that among copies with the
   * same changes the latest is newer.
   */
  versionCount?: number;
  /**
   * True for a record that was created while the cloud archive couldn't be read. It only counts on the record that holds
   * `playerStartTime`: the whole save was begun then, and yields to an archived one.
   */
  isProvisional?: true;
}

/** 0 for a missing record, at least 1 otherwise. */
export const versionOf = (record: SaveRecord | null | undefined): number =>
  record ? Number(record.versionCount) || 1 : 0;

/** The player's changes in a record. */
export const changesIn = (record: SaveRecord | null | undefined): number => Math.floor(versionOf(record));

/** JSON has no maps, so they are stored as a marked list of pairs. */
const markMaps = (_key: string, value: unknown) =>
  value instanceof Map ? { __isMap: true, data: [...value] } : value;

function restoreMaps(key: string, value: unknown): unknown {
  // Stored text is untrusted: prevent prototype pollution.
  if (key === '__proto__') return undefined;
  const marked = value as { __isMap?: unknown; data?: unknown } | null;
  return marked?.__isMap === true && Array.isArray(marked.data) ? new Map(marked.data) : value;
}

export const serializeRecord = (record: SaveRecord): string => JSON.stringify(record, markMaps);

/** Returns null if there is no record, and undefined if the text is not a valid record. */
export function parseRecord(text: string | null | undefined): SaveRecord | null | undefined {
  try {
    const value: unknown = JSON.parse(text ?? 'null', restoreMaps);
    return typeof value === 'object' && !Array.isArray(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
