import type { BrowserHost } from '../browser';
import type { Site } from '../builtSite';

/** One measurement with its budget. */
export interface Figure {
  readonly what: string;
  readonly value: number;
  /** 'ref' stands for multiples of the reference work's time, and is the only unit of time that a budget may have. */
  readonly unit: 'ref' | 'ms' | 'x' | '%' | 'MB' | 'KB' | 'B' | 's' | '';
  /** The budget: the value must not be above `most`, or not below `least`. */
  readonly most?: number;
  readonly least?: number;
}

/**
 * A benchmark: the default export of a file in `rows/`. If its budget is a ratio, it also measures the baseline,
 * in alternating rounds.
 */
export interface Row {
  readonly title: string;
  measure(): Figure[] | Promise<Figure[]>;
}

/** A row that needs the project's pages in a real browser. */
export interface BrowserRow {
  readonly title: string;
  /** The site to open. Defaults to the development server. */
  site?(): Promise<Site>;
  measureIn(host: BrowserHost): Promise<Figure[]>;
}

export function meetsBudget({ value, most = Infinity, least = -Infinity }: Figure): boolean {
  return value <= most && value >= least;
}
