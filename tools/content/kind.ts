import { ContentError } from './files';

/** A piece of content that is built independently, and rebuilt only when its inputs change. */
export interface Unit<Input = unknown> {
  bundle: string;
  /** The source file, for error messages. */
  source: string;
  /** A hash of all inputs. */
  key: string;
  /** The builder's input. Must be plain data, because it may be sent to a worker thread. */
  input: Input;
}

export interface Made<List> {
  source: string;
  list: List;
}

/** A kind of content. The manifests of a bundle's units are merged into `.content/<bundle>/<name>.json`. */
export interface Kind<Input = unknown, List = unknown> {
  name: string;
  /**
   * The extension of the output files, and their folder in the bundle if they aren't next to the manifest.
   */
  extension?: string;
  folder?: string;
  units(): Promise<Unit<Input>[]>;
  /** Writes a unit's files into a folder and resolves to their manifest. */
  make(input: Input, folder: string): Promise<List>;
  /** Merges the manifests. A kind without this has no manifest, and its files are found by name. */
  join?(parts: Made<List>[]): object;
}

/** Merges records by path. A path defined in two files is an error. */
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
