import type { SideGame } from '@/liveops/hub/sideGames';
import type { BrowserHost } from '../../browser';
import { transferSize } from '../../firstVisit';
import { releaseSite } from '../../releaseSite';
import { dismissUnlocks, HUB_GAMES, launch, openHub, UNLOCKED_SAVE } from '../../side/inBrowser';
import type { BrowserRow, Figure } from '../row';

const SITE = '.cache/bench-site';
const MAX_MEGABYTES = 0.7;
/** The music may follow later. */
const MUSIC = 'bgm';

/** The bytes that a visitor without a cache fetches from the hub until the game can be played. */
async function download(host: BrowserHost, game: SideGame): Promise<number> {
  const { page } = await host.open('', {
    width: 375,
    height: 667,
    prepare: async (fresh) =>
      void (await fresh.addInitScript((records) => {
        for (const [key, record] of records) localStorage.setItem(key, JSON.stringify(record));
      }, Object.entries(UNLOCKED_SAVE))),
  });
  await dismissUnlocks(page);
  await openHub(page);
  // The hub requests its own icons when it first draws them.
  await page.evaluate(async () => {
    await window.hook!.skip(1);
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  });
  const files = new Set<string>();
  page.on('request', (request) => files.add(decodeURIComponent(new URL(request.url()).pathname)));
  await launch(page, game);
  await page.waitForFunction(() =>
    window.hook!.find('gameFather')?.children[0]?.components.some((one) => 'isReady' in one && one.isReady),
  );
  await page.close();
  return [...files]
    .filter((file) => !file.includes(MUSIC))
    .reduce((sum, file) => sum + transferSize(SITE + file), 0);
}

export default {
  title: "each hub game's own download, without its music",
  site: () => releaseSite(SITE),
  async measureIn(host) {
    const figures: Figure[] = [];
    for (const [what, game] of HUB_GAMES) {
      figures.push({ what, value: (await download(host, game)) / 1e6, unit: 'MB', most: MAX_MEGABYTES });
    }
    return figures;
  },
} satisfies BrowserRow;
