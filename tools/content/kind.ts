import { ContentError } from './files';

/** A piece of content that is built by itself, and again only when what it is made of has changed. */
export interface Unit<Input = unknown> {
  bundle: string;
  /** The file that describes it, for messages. */
  source: string;
  /** Hash of all it is made of. */
  key: string;
  /** What its maker needs to know, as plain data: it may run in another thread. */
  input: Input;
}

export interface Made<List> {
  source: string;
  list: List;
}

/** A kind of content. Its lists of one bundle are joined into `.content/<bundle>/<name>.json`. */
export interface Kind<Input = unknown, List = unknown> {
  name: string;
  /** How the names of its other files end, and where in the bundle they lie, if not beside the list. */
  extension?: string;
  folder?: string;
  units(): Promise<Unit<Input>[]>;
  /** Writes the files of a unit into a folder and answers the list of what they hold. */
  make(input: Input, folder: string): Promise<List>;
  /** A kind without it has no list: its files are found by their names. */
  join?(parts: Made<List>[]): object;
}

/** Joins records by path; what two files describe is an error. */
export function joinRecords<T>(parts: Made<Record<string, T>>[]): Record<string, T> {
  const joined: Record<string, T> = {};
  const sources = new Map<string, string>();
  for (const { source, list } of parts) {
    for (const [path, value] of Object.entries(list)) {
      const first = sources.get(path);
      if (first) throw new ContentError(`"${path}" stands in ${first} and in ${source}`);
      sources.set(path, source);
      joined[path] = value;
    }
  }
  return joined;
}
