import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { SCRIPT_END } from './src/start/splash/scriptEnd.ts';
import { bundleModules, bundleOf } from './tools/bundleModules.ts';
import { inlineSplash } from './tools/inlineSplash.ts';
import { licences } from './tools/licences/plugin.ts';
import { preloadBundles } from './tools/preloadBundles.ts';

/** In Node an asset's URL is its file path, so tools and tests read the same files that pages fetch. */
const filesInNode: Plugin = {
  name: 'files-in-node',
  enforce: 'pre',
  load(id) {
    const [file, query = ''] = id.split('?');
    if (this.environment.config.consumer !== 'server' || !query.split('&').includes('url')) return null;
    return `export default ${JSON.stringify(pathToFileURL(file).href)}`;
  },
};

/** Prints the showcase's address below the game's in `npm start`. */
const showcaseAddress: Plugin = {
  name: 'showcase-address',
  configureServer(server) {
    const { printUrls } = server;
    server.printUrls = () => {
      printUrls();
      server.config.logger.info(`  ➜  Showcase: ${server.resolvedUrls?.local[0]}tools/showcase/`);
    };
  },
};

/**
 * Names a bundle's chunk after its folder instead of "index". The names of PixiJS's chunks would contain "~", which some
 * hosts reject.
 */
const chunkName = ({ name, facadeModuleId }: { name: string; facadeModuleId?: string | null }) =>
  `assets/${bundleOf(facadeModuleId) ?? name.replaceAll('~', '-')}-[hash].js`;

/**
 * Keeps most of PixiJS out of the entry script: if the connection breaks again and again, only scripts arrive that are small
 * enough to do so from one break to the next. What few scripts need of PixiJS isn't affected.
 */
const RENDERER = { name: 'pixi', test: /node_modules[\\/]pixi\.js/, entriesAware: true, minSize: 300_000 };

export default defineConfig({
  // The site may be served from any folder.
  base: './',
  cacheDir: '.cache/vite',
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  plugins: [
    bundleModules,
    filesInNode,
    showcaseAddress,
    licences,
    inlineSplash,
    preloadBundles('resources', 'excel'),
  ],
  test: {
    // Generous for busy machines; only a hanging test should time out.
    testTimeout: 600_000,
    hookTimeout: 600_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          include: ['tests/**/*.test.ts'],
          exclude: ['tests/browser/**'],
          setupFiles: 'tests/setup.ts',
        },
      },
      {
        extends: true,
        test: {
          name: 'pages',
          include: ['tests/browser/*.test.ts'],
          globalSetup: 'tests/browser/sites.ts',
          // Browser tests run last and only two at a time, because software rendering uses several cores.
          sequence: { groupOrder: 1 },
          maxWorkers: 2,
        },
      },
    ],
  },
  build: {
    target: 'es2022',
    modulePreload: {
      // Vite preloads only scripts that import others, but the page finds the scripts it has to mend by their preload links.
      resolveDependencies: (file, imports) => (imports.length > 0 ? imports : [file]),
    },
    rolldownOptions: {
      // Keeps shared code out of the entry chunk, so that bundles don't wait for the entry script to finish.
      preserveEntrySignatures: 'strict',
      output: { chunkFileNames: chunkName, postFooter: SCRIPT_END, codeSplitting: { groups: [RENDERER] } },
    },
  },
});
