/*
 * Compares the game's way of loading its start-up tables with merely fetching and parsing their
 * file. Both methods take turns over five rounds, each in a page of its own. Every visit also
 * measures a reference time, by which the limited figure is divided to make machines comparable.
 */
import { PACKS, tablesIn } from '@/excel';
import type { BrowserHost } from '../../browser';
import { browserIdle } from '../browserIdle';
import type { BrowserRow } from '../row';
import { benchSite, TABLES_PAGE } from '../site';
import type { LoadMethod } from '../tables/page';
import { median } from '../timing';

const VISITS = 5;

/** Opens a new page each time, so that the cache is empty and the code is cold. */
async function visit(host: BrowserHost, method: LoadMethod): Promise<{ milliseconds: number; unit: number }> {
  const { page, errors } = await host.open(TABLES_PAGE, { prepare: browserIdle });
  await page.waitForFunction(() => window.loadTables);
  const milliseconds = await page.evaluate((method) => window.loadTables!(method), method);
  // Measured in the same page after the load, so it cannot warm anything up beforehand.
  const unit = await page.evaluate(() => window.referenceTime());
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return { milliseconds, unit };
}

export default {
  title: `loading the ${tablesIn(PACKS.main).length} start-up tables from a built site on localhost`,
  site: benchSite,
  async measureIn(host) {
    const times = { ours: [] as number[], plain: [] as number[] };
    const units: number[] = [];
    // Gives five times for each method but ten reference times, since both methods add one.
    for (let i = 0; i < VISITS; i++)
      for (const method of ['ours', 'plain'] as const) {
        const { milliseconds, unit } = await visit(host, method);
        times[method].push(milliseconds);
        units.push(unit);
      }
    // With a median of 300 ms and a reference time of 2 ms, the first figure is exactly its limit
    // of 150.
    return [
      { what: 'a first visit', value: median(times.ours) / median(units), unit: 'ref', most: 150 },
      { what: 'the quickest one', value: Math.min(...times.ours), unit: 'ms' },
      { what: 'to fetch and parse their file alone', value: median(times.plain), unit: 'ms' },
    ];
  },
} satisfies BrowserRow;
