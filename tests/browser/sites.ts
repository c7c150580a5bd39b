import { build } from 'vite';
import { buildRelease } from '../../tools/releaseSite';
import { cantBrowse } from './limits';

export const SITES = {
  /** The game as players get it, with the hook. */
  game: '.cache/test-game',
  /** The tests' own pages, built as the game is: minified, and its bundles fetched. */
  pages: '.cache/test-pages',
};

/** Vitest calls it once, before the first test in a browser. */
export async function setup(): Promise<void> {
  if (cantBrowse) return;
  await buildRelease(SITES.game);
  const input = ['tests/browser/page.html', 'tests/browser/battle.html'];
  await build({
    logLevel: 'warn',
    build: { outDir: SITES.pages, emptyOutDir: true, rolldownOptions: { input } },
  });
}
