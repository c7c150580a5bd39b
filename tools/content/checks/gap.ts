/** Something that is missing or wrong. */
export interface Gap {
  /** What it is one of: the list is sorted by it. */
  kind: string;
  /** The path of a picture, a text. */
  what: string;
  /** Who asks for it: a file and line, a table and row. */
  place: string;
}

/** The default export of a file beside this one; the list finds it by itself. */
export type Check = () => Promise<Gap[]>;
