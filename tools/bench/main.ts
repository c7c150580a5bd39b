/*
 * Runs the chosen benchmark rows one after another, prints each figure beside its budget, and
 * turns the outcome into the exit code. The modules in `rows/` supply the rows, and their file
 * names are the names that the command line accepts. A row with `measure` runs in this process,
 * while the others get a browser host that lives for that row alone. Missed budgets and thrown
 * errors both add to `missed`, but a skipped row does not.
 */
import { BrowserHost, findBrowser } from '../browser';
import { readOptions, requireNames } from '../options';
import { meetsBudget, type BrowserRow, type Figure, type Row } from './row';

/**
 * With `eager`, the top-level code of every row runs at startup, even if only one row was asked
 * for.
 */
const files = import.meta.glob<{ default: Row | BrowserRow }>('./rows/*.ts', { eager: true });
const nameOf = (file: string) => file.slice('./rows/'.length, -'.ts'.length);
const rows = Object.keys(files).map(nameOf);

const { values, names: wanted } = readOptions({
  usage: 'npm run bench -- [row]...',
  about:
    'Measures speed and memory against their budgets; all rows by default. 1 ref is the time that a fixed piece of work takes in the same run. See tools/bench/README.md.',
  names: { Rows: rows },
  options: { json: { help: 'prints one JSON array instead of the table' } },
});
requireNames('row', wanted, rows);

/** Resolves to null if the row needs a browser and none is installed. */
async function runRow(row: Row | BrowserRow): Promise<Figure[] | null> {
  if ('measure' in row) return row.measure();
  if (!findBrowser()) return null;
  // Each row gets a new browser: an earlier row's pages would keep rendering.
  const host = await BrowserHost.start(row.site);
  // The host is closed even if the row throws, because the loop below catches the error and goes
  // on to the next row.
  try {
    return await row.measureIn(host);
  } finally {
    await host.close();
  }
}

function format({ what, value, unit, most, least }: Figure): string {
  const budget = most ?? least;
  const limit =
    budget === undefined ? '' : `  ${most === undefined ? 'at least' : 'at most'} ${budget} ${unit}`;
  // Below 100 a value keeps three significant digits, so 0.5 prints as 0.500 and 12.34 as 12.3;
  // from 100 up it is rounded to a whole number.
  return `  ${(value < 100 ? value.toPrecision(3) : value.toFixed(0)).padStart(8)} ${unit.padEnd(3)} ${what}${limit}`;
}

/**
 * With `--json` these lines are dropped, so that standard output holds nothing but the array;
 * failures go to standard error.
 */
const print = (line: string) => values.json || console.log(line);
const all: object[] = [];
let missed = 0;

for (const [file, { default: row }] of Object.entries(files)) {
  const name = nameOf(file);
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  print(`${name}: ${row.title}`);
  try {
    const figures = await runRow(row);
    if (!figures) print('  skipped: there is no browser');
    for (const figure of figures ?? []) {
      const ok = meetsBudget(figure);
      if (!ok) missed++;
      all.push({ row: name, ...figure, ok });
      print(format(figure) + (ok ? '' : '  MISSED'));
    }
  } catch (error) {
    // A row that throws counts as one miss, and figures already collected from other rows are
    // kept.
    missed++;
    console.error(`${name} failed:`, error);
  }
}

if (values.json) console.log(JSON.stringify(all, null, 2));
process.exit(missed > 0 ? 1 : 0);
