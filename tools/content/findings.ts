/** A missing or broken piece of content. */
export interface Gap {
  /** The category by which the report is grouped. */
  kind: string;
  /** The asset path or text. */
  what: string;
  /** Where it is referenced: a file and line, or a table and row. */
  place: string;
}

export interface Findings {
  /** How many items were checked, by category. */
  readonly checked: Readonly<Record<string, number>>;
  readonly gaps: readonly Gap[];
}

/** The default export of each file in `checks/`. */
export type Check = () => Promise<Findings>;

export function combine(all: readonly Findings[]): Findings {
  const checked: Record<string, number> = {};
  for (const [category, count] of all.flatMap((one) => Object.entries(one.checked))) {
    checked[category] = (checked[category] ?? 0) + count;
  }
  return { checked, gaps: all.flatMap(({ gaps }) => gaps) };
}

/** A category without a single item is a gap itself: its check no longer finds what it should read. */
export const idleChecks = ({ checked }: Findings): Gap[] =>
  Object.keys(checked)
    .filter((category) => checked[category] === 0)
    .map((category) => ({ kind: 'items to check', what: category, place: 'tools/content/checks/' }));
