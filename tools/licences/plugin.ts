import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const read = (file: string) => readFileSync(file, 'utf8');

/** Where the fonts come from. */
function fontPackages(): string[] {
  const { devDependencies } = JSON.parse(read('package.json')) as { devDependencies: object };
  return Object.keys(devDependencies).filter((name) => name.startsWith('@fontsource/'));
}

/** Libraries, fonts and icons may be handed on only with their licences: a built site holds them in `licences/`. */
export const licences: Plugin = {
  name: 'licences',
  apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  config: () => ({ build: { license: { fileName: 'licences/code.txt' } } }),
  generateBundle() {
    const fonts = fontPackages().map((name) => `${name}\n\n${read(`node_modules/${name}/LICENSE`)}`);
    this.emitFile({ type: 'asset', fileName: 'licences/fonts.txt', source: fonts.join('\n\n') });
    // The package of the icons names its licence and comes without the text.
    this.emitFile({
      type: 'asset',
      fileName: 'licences/icons.txt',
      source: read('tools/licences/icons.txt'),
    });
  },
};
