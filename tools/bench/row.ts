import type { BrowserHost, Site } from '../browser';

/** One measured figure beside its budget. */
export interface Figure {
  readonly what: string;
  readonly value: number;
  readonly unit: 'ms' | 'x' | '%' | 'MB' | 'KB' | 'B' | 's' | '';
  /** The budget: the value must not be above `most`, or not below `least`. */
  readonly most?: number;
  readonly least?: number;
}

/**
 * A row of the bench: the default export of a file in `rows`. Where a budget is relative, the row measures its
 * yardstick as well, in turns with what it is held against.
 */
export interface Row {
  readonly title: string;
  measure(): Figure[] | Promise<Figure[]>;
}

/** A row that needs the project's pages in a real browser. */
export interface BrowserRow {
  readonly title: string;
  /** Where its pages come from, if not from the project as it is being written. */
  site?(): Promise<Site>;
  measureIn(host: BrowserHost): Promise<Figure[]>;
}

export function met({ value, most = Infinity, least = -Infinity }: Figure): boolean {
  return value <= most && value >= least;
}
