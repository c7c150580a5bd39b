import type { BrowserRow } from '../row';
import { benchSite, withBattles } from '../site';

export default {
  title:
    'drawing the full battle, against plain PixiJS with a sprite for each body and bullet and as many numbers',
  site: benchSite,
  measureIn: (host) =>
    withBattles(host, async (page) => {
      const { ours, plain, sent, away, unseen } = await page.evaluate(() => window.battles!.drawFull());
      return [
        { what: `a picture of ${Math.round(sent.ours.quads)} quads`, value: ours, unit: 'ms' },
        { what: `a plain one of ${sent.plain.quads}`, value: plain, unit: 'ms' },
        { what: 'of the plain one', value: ours / plain, unit: 'x', most: 1.5 },
        { what: 'as many quads', value: sent.ours.quads / sent.plain.quads, unit: 'x', least: 1 },
        { what: 'calls to the graphics card', value: sent.ours.calls, unit: '' },
        { what: 'quads of a battle that is off screen', value: unseen, unit: '', most: 0 },
        { what: 'a picture with the battle off screen', value: away, unit: 'ms' },
      ];
    }),
} satisfies BrowserRow;
