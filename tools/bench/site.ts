import { build } from 'vite';
import { builtSite, type BrowserHost, type OpenPage, type Site } from '../browser';
import { atRest } from './atRest';

export const BATTLE_PAGE = 'tools/bench/battle/index.html';
export const TABLES_PAGE = 'tools/bench/tables/index.html';
export const LISTS_PAGE = 'tools/bench/lists/index.html';
export const PAGES_FOLDER = '.cache/bench-pages';

let built: Promise<unknown> | null = null;

/** The bench's own pages, built once. Their functions keep their names, so that a profile can tell them. */
export async function benchSite(): Promise<Site> {
  await (built ??= build({
    logLevel: 'error',
    build: {
      outDir: PAGES_FOLDER,
      emptyOutDir: true,
      minify: false,
      rolldownOptions: { input: [BATTLE_PAGE, TABLES_PAGE, LISTS_PAGE] },
    },
  }));
  return builtSite(PAGES_FOLDER);
}

/** Works with the page of battles, on a screen as fine as a phone's. An error in its console fails the work. */
export async function withBattles<T>(
  host: BrowserHost,
  work: (page: OpenPage['page']) => Promise<T>,
): Promise<T> {
  const { page, errors } = await host.open(BATTLE_PAGE, { ratio: 2, prepare: atRest });
  await page.waitForFunction(() => window.battles);
  const result = await work(page);
  if (errors.length > 0) throw new Error(errors.join('\n'));
  return result;
}
