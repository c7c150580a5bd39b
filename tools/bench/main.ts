import { BrowserHost, findBrowser } from '../browser';
import { met, type BrowserRow, type Figure, type Row } from './row';

const files = import.meta.glob<{ default: Row | BrowserRow }>('./rows/*.ts', { eager: true });
const args = process.argv.slice(2);
const json = args.includes('--json');
const wanted = args.filter((arg) => !arg.startsWith('--'));

/** Opened by the first row that needs one. */
const hosts: BrowserHost[] = [];

/** Null where there is no browser for it. */
async function measured(row: Row | BrowserRow): Promise<Figure[] | null> {
  if ('measure' in row) return row.measure();
  if (!findBrowser()) return null;
  if (hosts.length === 0) hosts.push(await BrowserHost.start());
  return row.measureIn(hosts[0]);
}

function told({ what, value, unit, most, least }: Figure): string {
  const budget = most ?? least;
  const limit =
    budget === undefined ? '' : `  ${most === undefined ? 'at least' : 'at most'} ${budget} ${unit}`;
  return `  ${value.toPrecision(3).padStart(8)} ${unit.padEnd(2)} ${what}${limit}`;
}

const say = (line: string) => json || console.log(line);
const all: object[] = [];
let missed = 0;

for (const [file, { default: row }] of Object.entries(files)) {
  const name = file.slice('./rows/'.length, -'.ts'.length);
  if (wanted.length > 0 && !wanted.includes(name)) continue;
  say(`${name}: ${row.title}`);
  try {
    const figures = await measured(row);
    if (!figures) say('  skipped: there is no browser');
    for (const figure of figures ?? []) {
      const ok = met(figure);
      if (!ok) missed++;
      all.push({ row: name, ...figure, ok });
      say(told(figure) + (ok ? '' : '  MISSED'));
    }
  } catch (error) {
    missed++;
    console.error(`${name} failed:`, error);
  }
}

for (const host of hosts) await host.close();
if (json) console.log(JSON.stringify(all, null, 2));
process.exit(missed > 0 ? 1 : 0);
