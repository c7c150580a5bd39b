import type { Page } from 'playwright-core';
import { listedDungeons } from '@/hall/sidemode/dungeons';
import { loadGame } from '../../battle/stage';
import type { BrowserHost } from '../../browser';
import { transferSize } from '../../firstVisit';
import { releaseSite } from '../../releaseSite';
import {
  dismissUnlocks,
  DUNGEONS,
  enterDungeon,
  HUB_GAMES,
  launch,
  openDungeonEntrance,
  openHub,
  UNLOCKED_SAVE,
} from '../../side/inBrowser';
import type { BrowserRow, Figure } from '../row';

const SITE = '.cache/bench-site';
const MAX_MEGABYTES = 0.7;
/** The music may follow later. */
const MUSIC = 'bgm';

/** The way from the hall into one game. */
interface Route {
  readonly name: string;
  /** Opens the screen from which the game is started. */
  approach(page: Page): Promise<void>;
  start(page: Page): Promise<void>;
  /** The name of the node that the game is attached to. */
  readonly holder: string;
}

async function routes(): Promise<Route[]> {
  await loadGame();
  const rowOf = (id: number) => listedDungeons().findIndex((row) => row.id === id);
  return [
    ...HUB_GAMES.map(([name, game]): Route => ({
      name,
      approach: openHub,
      start: (page) => launch(page, game),
      holder: 'gameFather',
    })),
    ...DUNGEONS.map(([name, id]): Route => ({
      name,
      approach: (page) => openDungeonEntrance(page, rowOf(id)),
      start: enterDungeon,
      holder: 'home_UI_FenBenGame',
    })),
  ];
}

/** The bytes that a visitor without a cache fetches from the game's start until it can be played. */
async function download(host: BrowserHost, { approach, start, holder }: Route): Promise<number> {
  const { page } = await host.open('', {
    width: 375,
    height: 667,
    prepare: async (fresh) =>
      void (await fresh.addInitScript((records) => {
        for (const [key, record] of records) localStorage.setItem(key, JSON.stringify(record));
      }, Object.entries(UNLOCKED_SAVE))),
  });
  await page.waitForFunction(() => window.hook);
  // Every frame is still drawn and requests its files, but software rendering no longer slows the page.
  await page.evaluate(() => {
    const gl = document.querySelector('canvas')!.getContext('webgl2')!;
    gl.enable(gl.RASTERIZER_DISCARD);
  });
  await dismissUnlocks(page);
  await approach(page);
  // The hub and the entrance popup request their own icons when they first draw them.
  await page.evaluate(async () => {
    await window.hook!.skip(1);
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  });
  const files = new Set<string>();
  page.on('request', (request) => files.add(decodeURIComponent(new URL(request.url()).pathname)));
  await start(page);
  await page.waitForFunction(
    (parent) =>
      window
        .hook!.find(parent)
        ?.children.some(({ components }) => components.some((one) => 'isReady' in one && one.isReady)),
    holder,
  );
  await page.close();
  return [...files]
    .filter((file) => !file.includes(MUSIC))
    .reduce((sum, file) => sum + transferSize(SITE + file), 0);
}

export default {
  title: "each hub game's and dungeon's own download, without its music",
  site: () => releaseSite(SITE),
  async measureIn(host) {
    const figures: Figure[] = [];
    for (const route of await routes()) {
      const value = (await download(host, route)) / 1e6;
      figures.push({ what: route.name, value, unit: 'MB', most: MAX_MEGABYTES });
    }
    return figures;
  },
} satisfies BrowserRow;
