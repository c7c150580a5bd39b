/*
 * Gathers the folder's TypeScript modules, its two JSON lists and the URLs of its other files into
 * one bundle.
 */
import type { BundleParts } from '@/engine';

export default {
  modules: import.meta.glob(['./*.ts', '!./index.ts'], { eager: true }),
  lists: import.meta.glob('./{pictures,sounds}.json', { eager: true, import: 'default' }),
  files: import.meta.glob(['./*.{json,webp,mp3}', '!./{pictures,sounds}.json'], {
    eager: true,
    import: 'default',
    query: '?url&no-inline',
  }),
} satisfies BundleParts;
