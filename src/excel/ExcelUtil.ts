import { readers, writers, type CellType, type CellValues } from './cells';
import type { Layout, TableFile } from './layout';

export * from './cells';
export * from './csv';

/** A column of unknown type is read as a string. */
const readerOf = (type = ''): ((text: string) => unknown) =>
  readers[Object.hasOwn(readers, type) ? (type as CellType) : 'string'];

/** Parses a cell's text. */
export const dataTypeConvert = (text: string, type?: string): unknown => readerOf(type)(text);

export function valueToString<K extends CellType>(type: K, value: CellValues[K]): string;
export function valueToString(type: string, value: unknown): unknown;
export function valueToString(type: string, value: unknown): unknown {
  return Object.hasOwn(writers, type)
    ? (writers[type as CellType] as (value: unknown) => string)(value)
    : value;
}

/** Returns a function that converts a row of cells into a record. */
function jsonToValue(header: readonly string[], layout: Layout) {
  const reads = header.map((column) => readerOf(layout[column]));
  // Copying a template gives every record the same hidden class, which is faster than adding fields.
  const blank: Record<string, unknown> = Object.fromEntries(header.map((column) => [column, null]));
  return (cells: readonly string[]) => {
    const record = { ...blank };
    for (let i = 0; i < header.length; i++) record[header[i]] = reads[i](cells[i] ?? '');
    return record;
  };
}

/** Converts the row objects of a parsed CSV file into a table file. */
function fromObjects(objects: readonly Record<string, string>[]): TableFile {
  const rows: Record<string, string[]> = {};
  for (const object of objects) {
    const cells = Object.values(object);
    const skipped = Object.keys(object).includes('') || cells.some((text) => /##[12]/.test(text));
    if (!skipped && cells[0]) rows[cells[0]] = cells;
  }
  return { header: Object.keys(objects[0] ?? {}), rows };
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

const isStringArray = (value: unknown): boolean =>
  Array.isArray(value) && value.every((one) => typeof one === 'string');

/** Remote files are untrusted. Accepting only strings also rules out prototype pollution. */
const isTableFile = (source: unknown): source is TableFile =>
  isRecord(source) && isStringArray(source.header) && Object.values(source.rows ?? {}).every(isStringArray);

const isRowObject = (value: unknown): value is Record<string, string> =>
  isRecord(value) && isStringArray(Object.values(value));

/**
 * Converts a table file or row objects into records in ascending id order. Returns null for any other input.
 * Rows whose id is 0 or not a number are skipped.
 */
export function convert(source: unknown, layout: Layout): Map<number, Record<string, unknown>> | null {
  const file = Array.isArray(source) && source.every(isRowObject) ? fromObjects(source) : source;
  if (!isTableFile(file)) return null;
  const table = new Map<number, Record<string, unknown>>();
  const recordOf = jsonToValue(file.header, layout);
  // Integer keys are iterated in ascending order, whatever their order in the file.
  for (const key in file.rows) {
    const id = parseInt(key, 10);
    if (id) table.set(id, recordOf(file.rows[key]));
  }
  return table;
}

/** The rows whose field `key` is set and equals `value`, and whose `key2`, if given, equals `value2`. */
export function getSameData<R extends object, K extends keyof R, L extends keyof R>(
  rows: ReadonlyMap<number, R> | readonly R[],
  key: K,
  value: R[K] | string,
  key2?: L,
  value2?: R[L] | string,
): R[] {
  // Compare as strings too, because redeem codes come from a text field.
  const equal = (a: unknown, b: unknown) => a === b || String(a) === String(b);
  return [...rows.values()].filter(
    (row) => row[key] && equal(row[key], value) && (!key2 || equal(row[key2], value2)),
  );
}
