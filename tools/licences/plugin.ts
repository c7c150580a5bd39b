import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const read = (file: string) => readFileSync(file, 'utf8');

/** Lists the font packages. */
function fontPackages(): string[] {
  const { devDependencies } = JSON.parse(read('package.json')) as { devDependencies: object };
  return Object.keys(devDependencies).filter((name) => name.startsWith('@fontsource/'));
}

/**
 * Copies the licences of libraries and fonts to `licences/` in the built site, as their terms require.
 */
export const licences: Plugin = {
  name: 'licences',
  apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  config: () => ({ build: { license: { fileName: 'licences/code.txt' } } }),
  generateBundle() {
    const fonts = fontPackages().map((name) => `${name}\n\n${read(`node_modules/${name}/LICENSE`)}`);
    this.emitFile({ type: 'asset', fileName: 'licences/fonts.txt', source: fonts.join('\n\n') });
  },
};
