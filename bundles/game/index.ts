/*
 * Collects the bundle's modules, asset lists and file URLs for the engine through Vite's glob
 * imports, which are resolved at build time.
 */
import type { BundleParts } from '@/engine';

/**
 * Names with a second dot, such as `field.pictures.ts`, are left out of the modules because they
 * import the drawing tools. The two JSON lists are imported as data, so `files` excludes them.
 */
export default {
  modules: import.meta.glob(['./**/*.ts', '!./index.ts', '!./**/*.*.ts'], { eager: true }),
  lists: import.meta.glob('/.content/game/{pictures,sounds}.json', { eager: true, import: 'default' }),
  files: import.meta.glob(
    [
      './**/*.{json,txt}',
      '/.content/game/**/*.{json,txt,webp,mp3}',
      '!/.content/game/{pictures,sounds}.json',
    ],
    { eager: true, import: 'default', query: '?url&no-inline' },
  ),
} satisfies BundleParts;
