/*
 * Compares a frame of the full battle with a plain PixiJS frame in the same page, and also looks
 * at a battle that is off screen. The ratio of times is what has a budget; the milliseconds are
 * there for information.
 */
import type { BrowserRow } from '../row';
import { benchSite, withBattles } from '../site';

export default {
  title:
    'drawing the full battle, against plain PixiJS with a sprite for each body and bullet and as many numbers',
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      // The two ratios belong together: 2 ms against 4 ms gives 0.5 and passes, but only counts if
      // our frame sends at least as many quads as the plain one.
      const { ours, plain, sent, away, unseen } = await page.evaluate(() => window.battles!.drawFull());
      return [
        { what: `a frame of ${Math.round(sent.ours.quads)} quads`, value: ours, unit: 'ms' },
        { what: `a plain PixiJS frame of ${sent.plain.quads} quads`, value: plain, unit: 'ms' },
        { what: 'time, as a ratio to plain PixiJS', value: ours / plain, unit: 'x', most: 1 },
        {
          what: 'quads, as a ratio to plain PixiJS',
          value: sent.ours.quads / sent.plain.quads,
          unit: 'x',
          least: 1,
        },
        { what: 'draw calls', value: sent.ours.calls, unit: '' },
        { what: 'quads of a battle that is off screen', value: unseen, unit: '', most: 0 },
        { what: 'a frame with the battle off screen', value: away, unit: 'ms' },
      ];
    }),
} satisfies BrowserRow;
