import { build } from 'vite';
import { buildGame } from '../../tools/releaseSite';
import { cantBrowse } from './limits';

export const SITES = {
  /** The release build, with the test hook. */
  game: '.cache/test-game',
  /** The same in the developer profile. */
  developer: '.cache/test-developer',
  /** The showcase and the tests' own pages, built like the game: minified, with lazily loaded bundles. */
  pages: '.cache/test-pages',
};

/** Vitest calls this once, before the first browser test. */
export async function setup(): Promise<void> {
  if (cantBrowse) return;
  await buildGame(SITES.game);
  await buildGame(SITES.developer, 'development');
  const pages = ['page', 'battle', 'client'].map((name) => `tests/browser/${name}.html`);
  await build({
    logLevel: 'warn',
    build: {
      outDir: SITES.pages,
      emptyOutDir: true,
      rolldownOptions: { input: [...pages, 'tools/showcase/index.html'] },
    },
  });
}
