/*
 * Hands the engine this bundle's parts: modules except index.ts and names with an extra dot,
 * parsed lists, and URLs for the remaining files.
 */
import type { BundleParts } from '@/engine';

export default {
  modules: import.meta.glob(['./**/*.ts', '!./index.ts', '!./**/*.*.ts'], { eager: true }),
  lists: import.meta.glob('/.content/en/{pictures,sounds}.json', { eager: true, import: 'default' }),
  files: import.meta.glob(
    ['./**/*.{json,txt}', '/.content/en/**/*.{json,txt,webp,mp3}', '!/.content/en/{pictures,sounds}.json'],
    { eager: true, import: 'default', query: '?url&no-inline' },
  ),
} satisfies BundleParts;
