/**
 * Validates a stored value. Returns the value, repaired where possible, or undefined if it is unusable.
 * `onRepair` is called whenever a part of the value had to be converted, replaced or dropped.
 */
export type Reader<T> = (stored: unknown, onRepair: () => void) => T | undefined;

type PrimitiveField<T> = { [K in keyof T]-?: T[K] extends number | string | boolean ? K : never }[keyof T];

/**
 * A reader for every field whose default doesn't show its full type: lists, maps and optional fields. Other fields only
 * need one if they have a range of their own.
 */
export type FieldReaders<T> = { [K in Exclude<keyof T, PrimitiveField<T>>]: Reader<T[K]> } & {
  [K in PrimitiveField<T>]?: Reader<T[K]>;
};

const isPlainObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Map);

/** Recovers a number that was stored as text. */
export const number: Reader<number> = (stored, onRepair) => {
  const value = typeof stored === 'string' && stored.trim() ? Number(stored) : stored;
  if (value !== stored) onRepair();
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined;
};

/** A quantity, a counter or a time. */
export const amount: Reader<number> = (stored, onRepair) => {
  const value = number(stored, onRepair);
  return value !== undefined && value >= 0 ? value : undefined;
};

/** A level or another position in a table. */
export const whole: Reader<number> = (stored, onRepair) => {
  const value = amount(stored, onRepair);
  if (value === undefined || Number.isInteger(value)) return value;
  onRepair();
  return Math.floor(value);
};

export const wholeUpTo =
  (max: number): Reader<number> =>
  (stored, onRepair) => {
    const value = whole(stored, onRepair);
    return value !== undefined && value <= max ? value : undefined;
  };

export const string: Reader<string> = (stored) => (typeof stored === 'string' ? stored : undefined);

/** Substitutes a default for an unusable value. */
export const withDefault =
  <T>(read: Reader<T>, create: () => T): Reader<T> =>
  (stored, onRepair) => {
    const value = read(stored, onRepair);
    if (value !== undefined) return value;
    onRepair();
    return create();
  };

/** Positions matter in a list, so one unusable element makes the whole list unusable. */
export const listOf =
  <T>(read: Reader<T>): Reader<T[]> =>
  (stored, onRepair) => {
    if (!Array.isArray(stored)) return undefined;
    const list = stored.map((element) => read(element, onRepair));
    return list.every((element) => element !== undefined) ? list : undefined;
  };

const listOfNumbers = (read: Reader<number>) => listOf(withDefault(read, () => 0));

export const numbers = listOfNumbers(number);
export const wholes = listOfNumbers(whole);

/** Drops unusable entries. */
export const mapOf =
  <T>(read: Reader<T>): Reader<Record<string, T>> =>
  (stored, onRepair) =>
    isPlainObject(stored) ? readEntries(stored, () => read, onRepair) : undefined;

export const recordOf =
  <T extends object>(create: () => T, fields: FieldReaders<T>): Reader<T> =>
  (stored, onRepair) =>
    isPlainObject(stored) ? overlay(create(), stored, fields, onRepair) : undefined;

/**
 * Copies the usable fields of a stored record onto `defaults`. Unknown fields are kept, because a newer build
 * may have written them.
 */
export function overlay<T extends object>(
  defaults: T,
  stored: object,
  fields: Partial<FieldReaders<T>>,
  onRepair: () => void,
): T {
  const declared = new Map(Object.entries(fields) as [string, Reader<unknown>][]);
  const samples = new Map<string, unknown>(Object.entries(defaults));
  const readerOf = (field: string) => declared.get(field) ?? readerLike(samples.get(field));
  return Object.assign(defaults, readEntries(stored, readerOf, onRepair));
}

/**
 * Accepts values of the same type as `sample`, or any value if there is no sample. A number is only ever negative if its
 * default is.
 */
function readerLike(sample: unknown): Reader<unknown> {
  if (sample === undefined || sample === null) return (stored) => stored;
  if (typeof sample === 'number') return sample < 0 ? number : amount;
  return (stored) =>
    stored !== null && typeof stored === typeof sample && Array.isArray(stored) === Array.isArray(sample)
      ? stored
      : undefined;
}

function readEntries<T>(
  stored: object,
  readerOf: (key: string) => Reader<T>,
  onRepair: () => void,
): Record<string, T> {
  const entries: [string, T][] = [];
  for (const [key, storedValue] of Object.entries(stored)) {
    const value = readerOf(key)(storedValue, onRepair);
    if (value === undefined) onRepair();
    else entries.push([key, value]);
  }
  return Object.fromEntries(entries);
}
