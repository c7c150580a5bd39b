export type TemplateId = string | number;

/** The records of one template type in load order, with an index by id. */
export class TemplateMap<T> {
  readonly array: T[] = [];
  /** Keyed by the id's text, so that 1 and "1" find the same record. */
  readonly map = new Map<string, T>();

  get(id: TemplateId): T | undefined {
    return this.map.get(String(id));
  }

  /** Appends a record. An earlier record with the same id leaves the index but stays in `array`. */
  add(id: TemplateId, record: T): void {
    this.array.push(record);
    this.map.set(String(id), record);
  }

  /** Replaces the record with this id, or removes it if no record is given. */
  set(id: TemplateId, record: T | undefined): void {
    const previous = this.get(id);
    if (previous !== undefined) this.array.splice(this.array.indexOf(previous), 1);
    if (record === undefined) this.map.delete(String(id));
    else this.add(id, record);
  }

  merge(other: TemplateMap<T>): void {
    for (const [id, record] of other.map) this.map.set(id, record);
    for (const record of other.array) this.array.push(record);
  }
}
