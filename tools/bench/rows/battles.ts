/*
 * Plays a long series of battles in one page and compares the heap after the first few with the
 * heap at the end. The early battles let caches and lazily loaded data settle, so that the growth
 * shows what later battles leave behind.
 */
import { pageHeap } from '../pageHeap';
import type { BrowserRow } from '../row';
import { benchSite, withBattles } from '../site';

const WARM_UP_BATTLES = 5;
const TOTAL_BATTLES = 30;
/** Proof that the battles opened their popups. */
const EXPECTED_TAPS = ['slot1', 'continueBtn', 'giveUpBtn', 'backBtn'];

export default {
  title: `memory after ${TOTAL_BATTLES} battles in a row, won and lost, with their choices, pauses, results and the hall`,
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      // The series stays in the page behind this handle, so both calls of `heapAfter` continue the
      // same one.
      const series = await page.evaluateHandle(() => window.battles!.battleSeries());
      async function heapAfter(count: number): Promise<number> {
        const tapped = await series.evaluate((play, count) => play(count), count);
        const missed = EXPECTED_TAPS.filter((name) => !tapped.includes(name));
        if (missed.length > 0) throw new Error(`Never tapped: ${missed.join(', ')}`);
        return pageHeap(page);
      }
      const first = await heapAfter(WARM_UP_BATTLES);
      // Plays the remaining 25 battles. A heap that goes from 100 to 108 MB is a growth of 8 %.
      const last = await heapAfter(TOTAL_BATTLES - WARM_UP_BATTLES);
      return [
        { what: `after ${WARM_UP_BATTLES}`, value: first, unit: 'MB' },
        { what: `growth after ${TOTAL_BATTLES}`, value: 100 * (last / first - 1), unit: '%', most: 10 },
      ];
    }),
} satisfies BrowserRow;
