import type { BrowserRow } from '../row';
import { benchSite, withBattles } from '../site';

const FIRST = 5;
const ALL = 30;
/** Without these the popups would have had no part in it. */
const TAPPED = ['slot1', 'continueBtn', 'giveUpBtn', 'backBtn'];

export default {
  title: `memory after ${ALL} battles in a row, won and lost, with their choices, pauses, results and the hall`,
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      const evening = await page.evaluateHandle(() => window.battles!.evening());
      const devtools = await page.context().newCDPSession(page);
      /** In megabytes, with what typed arrays hold. */
      async function heapAfter(count: number): Promise<number> {
        const tapped = await evening.evaluate((play, count) => play(count), count);
        const missed = TAPPED.filter((name) => !tapped.includes(name));
        if (missed.length > 0) throw new Error(`Never tapped: ${missed.join(', ')}`);
        await devtools.send('HeapProfiler.collectGarbage');
        const { usedSize, backingStorageSize = 0 } = await devtools.send('Runtime.getHeapUsage');
        return (usedSize + backingStorageSize) / 1e6;
      }
      const first = await heapAfter(FIRST);
      const last = await heapAfter(ALL - FIRST);
      return [
        { what: `after ${FIRST}`, value: first, unit: 'MB' },
        { what: `more after ${ALL}`, value: 100 * (last / first - 1), unit: '%', most: 10 },
      ];
    }),
} satisfies BrowserRow;
