import type { BundleParts } from '@/engine';

/** The sheets beside this file are packed into one by the content build. */
export default {
  modules: {},
  lists: {},
  files: import.meta.glob('/.content/excel/*.json', {
    eager: true,
    import: 'default',
    query: '?url&no-inline',
  }),
} satisfies BundleParts;
