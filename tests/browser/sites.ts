import { build } from 'vite';
import { buildRelease } from '../../tools/releaseSite';
import { cantBrowse } from './limits';

export const SITES = {
  /** The release build, with the test hook. */
  game: '.cache/test-game',
  /** The tests' own pages, built like the game: minified, with lazily loaded bundles. */
  pages: '.cache/test-pages',
};

/** Vitest calls this once, before the first browser test. */
export async function setup(): Promise<void> {
  if (cantBrowse) return;
  await buildRelease(SITES.game);
  const input = ['page', 'battle', 'client'].map((name) => `tests/browser/${name}.html`);
  await build({
    logLevel: 'warn',
    build: { outDir: SITES.pages, emptyOutDir: true, rolldownOptions: { input } },
  });
}
