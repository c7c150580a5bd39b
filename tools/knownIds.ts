import { readTable } from './content/texts/tables';
import { refuse } from './options';

/** What a tool's options can name by id, from the built tables. */
const ROWS = {
  level: () => readTable('dragonlevel'),
  chapter: () => readTable('dragonlevel'),
  'coin level': () => readTable('dragonjinzhulevel'),
  // A passive weapon has no class and can't fight.
  weapon: () => readTable('dragonskill').filter(({ skilllogic }) => skilllogic),
  perk: () => readTable('dragonword'),
};

/** Writes 1, 2, 3 and 5 as "1-3, 5". */
function asSpans(ids: readonly number[]): string {
  const spans: [from: number, to: number][] = [];
  for (const id of ids.toSorted((a, b) => a - b)) {
    const last = spans.at(-1);
    if (last?.[1] === id - 1) last[1] = id;
    else spans.push([id, id]);
  }
  return spans.map(([from, to]) => (from === to ? from : `${from}-${to}`)).join(', ');
}

/** Ends the tool if one of these ids doesn't exist. */
export function requireIds(what: keyof typeof ROWS, ids: readonly number[] = []): void {
  if (ids.length === 0) return;
  const known = ROWS[what]().map(({ id }) => id);
  const wrong = ids.find((id) => !known.includes(id));
  if (wrong !== undefined) refuse(`There is no ${what} ${wrong}, only ${asSpans(known)}.`);
}
