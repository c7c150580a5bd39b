/** A missing or broken piece of content. */
export interface Gap {
  /** The category by which the report is grouped. */
  kind: string;
  /** The asset path or text. */
  what: string;
  /** Where it is referenced: a file and line, or a table and row. */
  place: string;
}

/** The default export of each check in this folder. Checks are discovered automatically. */
export type Check = () => Promise<Gap[]>;
