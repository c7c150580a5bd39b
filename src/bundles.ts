import { addBundles, type BundleParts } from '@/engine';

/** Every folder of `bundles/` with an index file. Each arrives when it is first asked for. */
addBundles(import.meta.glob<BundleParts>('/bundles/*/index.ts', { import: 'default' }));
