/*
 * Reports how long the reference work takes here, in Node and in a page, without budgets. With
 * these figures a result in ref can be turned into time: 0.5 ref at 2 ms is 1 ms.
 */
import type { BrowserHost } from '../../browser';
import { browserIdle } from '../browserIdle';
import type { BrowserRow } from '../row';
import { benchSite, TABLES_PAGE } from '../site';
import { referenceTime } from '../timing';

/** The milliseconds that the reference work takes in a page of its own. */
async function pageReferenceTime(host: BrowserHost): Promise<number> {
  const { page } = await host.open(TABLES_PAGE, { prepare: browserIdle });
  // The page's script sets this function when it has loaded; calling it earlier would throw.
  await page.waitForFunction(() => window.referenceTime);
  const milliseconds = await page.evaluate(() => window.referenceTime());
  await page.close();
  return milliseconds;
}

export default {
  title: 'this machine: 1 ref is the time that the reference work takes',
  site: benchSite,
  measureIn: async (host) => [
    { what: 'in Node', value: referenceTime(), unit: 'ms' },
    { what: 'in a page, with drawing', value: await pageReferenceTime(host), unit: 'ms' },
  ],
} satisfies BrowserRow;
