import { PACKS, tablesIn } from '@/excel';
import type { BrowserHost } from '../../browser';
import { atRest } from '../atRest';
import type { BrowserRow } from '../row';
import { benchSite, TABLES_PAGE } from '../site';
import type { Way } from '../tables/page';
import { median } from '../timing';

const VISITS = 5;

/** Each visit is a first one: a page of its own has nothing in its cache, and no code that has run before. */
async function visit(host: BrowserHost, way: Way): Promise<number> {
  const { page, errors } = await host.open(TABLES_PAGE, { prepare: atRest });
  await page.waitForFunction(() => window.loadTables);
  const milliseconds = await page.evaluate((way) => window.loadTables!(way), way);
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return milliseconds;
}

export default {
  title: `loading the ${tablesIn(PACKS.main).length} start-up tables from a built site on localhost`,
  site: benchSite,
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
