import { addBundles, type BundleParts } from '@/engine';

/** Every folder of `bundles/` with an index file. Each arrives when it is first asked for. */
addBundles(
  import.meta.glob<BundleParts>(['/bundles/*/index.ts', '!/bundles/dev/index.ts'], { import: 'default' }),
);

// The site for players is built without the developer's tools.
if (import.meta.env.SSR || import.meta.env.MODE !== 'production')
  addBundles(import.meta.glob<BundleParts>('/bundles/dev/index.ts', { import: 'default' }));
