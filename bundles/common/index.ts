/*
 * Gathers the bundle's modules, its picture and sound lists and the URLs of its other files,
 * through globs that Vite expands at build time.
 */
import type { BundleParts } from '@/engine';

/**
 * Files with a second dot in their name, such as `hall.pictures.ts`, are kept out of `modules`.
 */
export default {
  modules: import.meta.glob(['./**/*.ts', '!./index.ts', '!./**/*.*.ts'], { eager: true }),
  lists: import.meta.glob('/.content/common/{pictures,sounds}.json', { eager: true, import: 'default' }),
  files: import.meta.glob(
    [
      './**/*.{json,txt}',
      '/.content/common/**/*.{json,txt,webp,mp3}',
      '!/.content/common/{pictures,sounds}.json',
    ],
    { eager: true, import: 'default', query: '?url&no-inline' },
  ),
} satisfies BundleParts;
