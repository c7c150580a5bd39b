import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { bundleModules, bundleOf } from './tools/bundleModules.ts';
import { licences } from './tools/licences/plugin.ts';
import { preloadBundles } from './tools/preloadBundles.ts';

/** In Node the address of an asset is that of its file, so that tools and tests read what pages fetch. */
const filesInNode: Plugin = {
  name: 'files-in-node',
  enforce: 'pre',
  load(id) {
    const [file, query = ''] = id.split('?');
    if (this.environment.config.consumer !== 'server' || !query.split('&').includes('url')) return null;
    return `export default ${JSON.stringify(pathToFileURL(file).href)}`;
  },
};

/** `npm start` names the developer's page below the game's address. */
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

/** Names a bundle's chunk after its folder instead of "index". */
const chunkName = ({ facadeModuleId }: { facadeModuleId?: string | null }) =>
  `assets/${bundleOf(facadeModuleId) ?? '[name]'}-[hash].js`;

export default defineConfig({
  // The site may lie in any folder of its server.
  base: './',
  cacheDir: '.cache/vite',
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  plugins: [bundleModules, filesInNode, showcaseAddress, licences, preloadBundles('resources', 'excel')],
  test: {
    // A busy machine may take its time: a test ends late only where something hangs.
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
          // After the others, and one page at a time: each draws with all the machine has.
          sequence: { groupOrder: 1 },
          fileParallelism: false,
        },
      },
    ],
  },
  build: {
    target: 'es2022',
    rolldownOptions: {
      // Keeps what bundles share with a page's entry file out of it: they must not wait for its last line.
      preserveEntrySignatures: 'strict',
      output: { chunkFileNames: chunkName },
    },
  },
});
