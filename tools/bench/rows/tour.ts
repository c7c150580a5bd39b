/*
 * Tours the whole game five times in a single page and checks that the heap hardly grows. Each
 * tour's counts are kept together with the heap measured after it. The counts have lower limits,
 * because a tour that skipped things would make the memory figures look good.
 */
import { hallModuleData } from '@/hall/Const_Module';
import { screenNames } from '../../shot/screenNames';
import { BOTS } from '../../side/SideBot';
import { pageHeap } from '../pageHeap';
import type { BrowserRow } from '../row';
import { tourSite, TOUR_PAGE } from '../site';
import { meterTextures } from '../textureMeter';
import type { TourCounts } from '../tour/Tour';

const TOURS = 5;
/** The main battle and the coin dungeon have no side-game bot. */
const BATTLES = 2;
/** Proof that the tour was not empty. */
const MIN_SCREENS = 45;
const MIN_FRAMES = 4000;

export default {
  title: `memory after ${TOURS} tours of every hall page, screen, dungeon and side game`,
  site: tourSite,
  async measureIn(host) {
    const { page, errors } = await host.open(TOUR_PAGE, { ratio: 3, before: meterTextures });
    await page.waitForFunction(() => window.tour);
    const tours: (TourCounts & { heap: number })[] = [];
    for (let i = 0; i < TOURS; i++) {
      const counts = await page.evaluate((screens) => window.tour!.make(screens), screenNames);
      // Checked after every tour, so an error ends the row before its heap is recorded.
      if (errors.length > 0) throw new Error(errors.join('\n'));
      tours.push({ ...counts, heap: await pageHeap(page) });
    }
    // Read once at the end, since the peak covers all the tours.
    const textures = await page.evaluate(() => window.textures.peak);
    // Uses the smallest count, so one incomplete tour is enough to miss the limit.
    const fewest = (what: keyof TourCounts) => Math.min(...tours.map((tour) => tour[what]));
    // Compares the last heap with the first, leaving out what the first tour loads. From 50 MB to
    // 54 MB, for example, is 8%.
    const growth = 100 * (tours.at(-1)!.heap / tours[0].heap - 1);
    return [
      { what: 'hall pages per tour', value: fewest('pages'), unit: '', least: hallModuleData.length },
      { what: 'screens per tour', value: fewest('screens'), unit: '', least: MIN_SCREENS },
      { what: 'games per tour', value: fewest('games'), unit: '', least: BOTS.size + BATTLES },
      { what: 'frames drawn per tour', value: fewest('frames'), unit: '', least: MIN_FRAMES },
      { what: 'after the first tour', value: tours[0].heap, unit: 'MB' },
      { what: `growth after ${TOURS}`, value: growth, unit: '%', most: 10 },
      { what: "GPU textures at most, on a phone's canvas (aim: 128 MB)", value: textures, unit: 'MB' },
    ];
  },
} satisfies BrowserRow;
