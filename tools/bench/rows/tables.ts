import { build } from 'vite';
import { allFiles } from '@/excel';
import { builtSite, type BrowserHost } from '../../browser';
import type { BrowserRow } from '../row';

const PAGE = 'tools/bench/tables/index.html';
const SITE = '.cache/tables-site';
const VISITS = 7;

/** Each visit is a first one: a page of its own has nothing in its cache, and no code that has run before. */
async function visit(host: BrowserHost): Promise<number> {
  const { page, errors } = await host.open(PAGE);
  await page.waitForFunction(() => window.loadTables);
  const { milliseconds, missing, rows } = await page.evaluate(() => window.loadTables!());
  await page.close();
  if (errors.length + missing.length > 0 || rows === 0) throw new Error([...errors, ...missing].join('\n'));
  return milliseconds;
}

export default {
  title: `loading the ${allFiles.length} tables from a built site on localhost`,
  async site() {
    await build({
      logLevel: 'warn',
      build: { outDir: SITE, emptyOutDir: true, rolldownOptions: { input: PAGE } },
    });
    return builtSite(SITE);
  },
  async measureIn(host) {
    const times: number[] = [];
    for (let i = 0; i < VISITS; i++) times.push(await visit(host));
    times.sort((a, b) => a - b);
    return [
      { what: 'a first visit', value: times[VISITS >> 1], unit: 'ms', most: 150 },
      { what: 'the quickest one', value: times[0], unit: 'ms' },
    ];
  },
} satisfies BrowserRow;
