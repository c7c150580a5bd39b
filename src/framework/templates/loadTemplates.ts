import { isRecord } from '../base/ObjectUtls';
import { TemplateMap, type TemplateId } from './TemplateMap';

/** A table file: the column names, then one array of cells per record. */
export type TemplateRows = readonly (readonly unknown[])[];

export interface TemplateConfig<T> {
  /** Defaults to the record's `id` field. */
  toId?(record: T): TemplateId;
  transform?(record: T): T;
  /** Makes an empty record. Defaults to a plain object. */
  creator?(): T | undefined;
  /** Called after every completed `Templates.load`. */
  onAllLoadDone?(): void;
}

/** Calls an optional hook of a record or field. Returns whether the hook exists. */
function callHook(owner: unknown, name: 'initData' | 'onAfterRead', ...args: unknown[]): boolean {
  if (!isRecord(owner) || typeof owner[name] !== 'function') return false;
  owner[name](...args);
  return true;
}

/**
 * Parses one table file. A field that holds an object with `initData` receives its cell through that method,
 * and a record's `onAfterRead` runs once the record is complete.
 */
export function loadTemplates<T extends object>(
  rows: TemplateRows | string | null | undefined,
  toId: (record: T) => TemplateId = (record) => Reflect.get(record, 'id') as TemplateId,
  transform: (record: T) => T = (record) => record,
  creator?: () => T | undefined,
): TemplateMap<T> {
  const templates = new TemplateMap<T>();
  if (!rows) return templates;
  const [header, ...body] = typeof rows === 'string' ? (JSON.parse(rows) as TemplateRows) : rows;
  for (const cells of body) {
    const filled = creator?.() ?? ({} as T);
    header.map(String).forEach((field, column) => {
      if (!callHook(Reflect.get(filled, field), 'initData', cells[column]))
        Reflect.set(filled, field, cells[column]);
    });
    const record = transform(filled);
    callHook(record, 'onAfterRead');
    templates.add(toId(record), record);
  }
  return templates;
}
