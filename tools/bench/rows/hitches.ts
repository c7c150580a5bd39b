import type { BrowserRow, Figure } from '../row';
import { benchSite, withBattles } from '../site';

/** Popups and new weapons may take longer: a pause covers the former, and the latter's code is cold. */
const IN_THE_FIGHT = 'in the fight';

export default {
  title: "the longest frames of a new player's first battle",
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      const { longest, late } = await page.evaluate(() => window.battles!.longestFrames());
      return [
        ...Object.entries(longest).map(([what, value]): Figure => ({
          what,
          value,
          unit: 'ms',
          most: what === IN_THE_FIGHT ? 25 : undefined,
        })),
        {
          what: ['files that a new weapon waits for', ...late].join(', '),
          value: late.length,
          unit: '',
          most: 0,
        },
      ];
    }),
} satisfies BrowserRow;
