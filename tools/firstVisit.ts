/* Measures a new player's way into the first battle, for the tests and the bench. */
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import type { Page, Request } from 'playwright-core';
import type { Language } from '@/engine';
import type { BrowserHost } from './browser';

/** The download budget of the first battle, compressed. */
export const FIRST_BATTLE_MAX_BYTES = 1_400_000;

/** Files that the first shots, the warning banner and the first hits request count too. */
const COUNTED_PLAY_SECONDS = 3;
/** Music is not counted, because the game starts without it. */
const MUSIC = '_bgm';
export const PHONE = { width: 390, height: 844 };

export interface FirstVisit {
  /** From navigation until the battle is playable. */
  readonly seconds: number;
  /** Relative to the site's folder. */
  readonly files: readonly string[];
  /** As a server with gzip sends them. */
  readonly bytes: number;
}

export interface VisitHooks {
  /** Runs before navigation. */
  prepare?(page: Page): Promise<void>;
  /** Runs before the page is closed. */
  inspect?(page: Page): Promise<void>;
}

/** Opens the site built in `folder` with an empty cache. Throws if the page logs an error. */
export async function firstVisit(
  host: BrowserHost,
  folder: string,
  language: Language,
  hooks: VisitHooks = {},
): Promise<FirstVisit> {
  const requests: Request[] = [];
  const { page, errors } = await host.open('', {
    ...PHONE,
    async prepare(fresh) {
      fresh.on('request', (request) => requests.push(request));
      await fresh.addInitScript((picked) => localStorage.setItem('local_key', picked), language);
      await hooks.prepare?.(fresh);
    },
  });
  try {
    await page.waitForFunction(() => window.hook);
    const { playableAt, countedUntil } = await page.evaluate(playFirstSeconds, COUNTED_PLAY_SECONDS);
    await hooks.inspect?.(page);
    // The page lists a request only once it has finished.
    await Promise.all(requests.map(async (request) => (await request.response())?.finished()));
    const addresses = await page.evaluate(
      (until) =>
        performance
          .getEntriesByType('resource')
          .filter(({ startTime }) => startTime <= until)
          .map(({ name }) => name),
      countedUntil,
    );
    if (errors.length > 0) throw new Error(errors.join('\n'));
    const files = [
      'index.html',
      ...new Set(addresses.map((address) => new URL(address).pathname.slice(1))),
    ].filter((file) => !file.includes(MUSIC));
    const bytes = files.reduce((sum, file) => sum + transferSize(`${folder}/${file}`), 0);
    return { seconds: playableAt / 1000, files, bytes };
  } finally {
    await page.close();
  }
}

/** Runs inside the page, so that a slow test process can't let the battle advance to its prefetches. */
async function playFirstSeconds(seconds: number): Promise<{ playableAt: number; countedUntil: number }> {
  const hook = window.hook!;
  const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
  while (!hook.find('game_UI_Game') || hook.find('resouce_UI_Entry')) await nextFrame();
  const playableAt = performance.now();
  for (let second = 0; second < seconds; second++) {
    await hook.skip(1);
    // Fonts and some images are requested when they are first drawn.
    await nextFrame();
    await nextFrame();
  }
  return { playableAt, countedUntil: performance.now() };
}

export function transferSize(path: string): number {
  const content = readFileSync(path);
  return Math.min(content.length, gzipSync(content).length);
}
