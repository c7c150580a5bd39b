import { build } from 'vite';
import type { BrowserHost, OpenPage } from '../browser';
import { builtSite, type Site } from '../builtSite';
import { browserIdle } from './browserIdle';

export const BATTLE_PAGE = 'tools/bench/battle/index.html';
export const TABLES_PAGE = 'tools/bench/tables/index.html';
export const LISTS_PAGE = 'tools/bench/lists/index.html';
export const TOUR_PAGE = 'tools/bench/tour/index.html';
export const START_PAGE = 'tools/bench/start/index.html';
export const PAGES_FOLDER = '.cache/bench-pages';
const TOUR_FOLDER = '.cache/bench-tour';

/** Unminified, so that profiles and heap snapshots show function names. */
const buildPages = (outDir: string, input: string[], mode = 'production') =>
  build({
    mode,
    logLevel: 'error',
    build: { outDir, emptyOutDir: true, minify: false, rolldownOptions: { input } },
  });

let built: Promise<unknown> | null = null;

/** The bench's pages, built once. */
export async function benchSite(): Promise<Site> {
  await (built ??= buildPages(PAGES_FOLDER, [BATTLE_PAGE, TABLES_PAGE, LISTS_PAGE, START_PAGE]));
  return builtSite(PAGES_FOLDER);
}

/** The tour's page, built with the developer screens. */
export async function tourSite(): Promise<Site> {
  await buildPages(TOUR_FOLDER, [TOUR_PAGE], 'development');
  return builtSite(TOUR_FOLDER);
}

/** Runs `work` on the battle page at a pixel ratio of 2. Throws if the page logs an error. */
export async function withBattles<T>(
  host: BrowserHost,
  work: (page: OpenPage['page']) => Promise<T>,
): Promise<T> {
  const { page, errors } = await host.open(BATTLE_PAGE, { ratio: 2, prepare: browserIdle });
  await page.waitForFunction(() => window.battles);
  const result = await work(page);
  await page.close();
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return result;
}
