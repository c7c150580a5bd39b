import { build } from 'vite';
import { allFiles } from '@/excel';
import { builtSite, type BrowserHost } from '../../browser';
import type { BrowserRow } from '../row';
import type { Way } from '../tables/page';

const PAGE = 'tools/bench/tables/index.html';
const SITE = '.cache/tables-site';
const VISITS = 7;

/** Each visit is a first one: a page of its own has nothing in its cache, and no code that has run before. */
async function visit(host: BrowserHost, way: Way): Promise<number> {
  const { page, errors } = await host.open(PAGE);
  await page.waitForFunction(() => window.loadTables);
  const milliseconds = await page.evaluate((way) => window.loadTables!(way), way);
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return milliseconds;
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];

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
    const times = { ours: [] as number[], plain: [] as number[] };
    for (let i = 0; i < VISITS; i++) {
      for (const way of ['ours', 'plain'] as const) times[way].push(await visit(host, way));
    }
    return [
      { what: 'a first visit', value: median(times.ours), unit: 'ms', most: 150 },
      { what: 'the quickest one', value: Math.min(...times.ours), unit: 'ms' },
      { what: 'to fetch and parse their file alone', value: median(times.plain), unit: 'ms' },
    ];
  },
} satisfies BrowserRow;
