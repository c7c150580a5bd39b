/*
 * Gathers the dev bundle at build time: code as eagerly loaded modules, the picture and sound
 * lists as data, the other files as URLs.
 */
import type { BundleParts } from '@/engine';

export default {
  modules: import.meta.glob(['./**/*.ts', '!./index.ts', '!./**/*.*.ts'], { eager: true }),
  lists: import.meta.glob('/.content/dev/{pictures,sounds}.json', { eager: true, import: 'default' }),
  files: import.meta.glob(
    ['./**/*.{json,txt}', '/.content/dev/**/*.{json,txt,webp,mp3}', '!/.content/dev/{pictures,sounds}.json'],
    { eager: true, import: 'default', query: '?url&no-inline' },
  ),
} satisfies BundleParts;
