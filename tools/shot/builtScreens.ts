import { existsSync } from 'node:fs';
import { BundleNames } from '@/core/BundleNames';
import { catalogue, type Screens } from '@/ui/catalogue';

/** These screens show nothing on their own; the scenes in `tools/shots/` cover them. */
const IN_SCENES = ['UI_Game', 'UI_Toast', 'UI_Loading', 'UI_Debug', 'UI_FenBenGame'];

/** Every catalogued screen that has a prefab, as "bundle/key". */
export const builtScreens = Object.entries(catalogue).flatMap(([bundle, entries]) => {
  const folder = bundle === BundleNames.Resouce ? 'resources' : bundle;
  return Object.entries(entries as Screens)
    .filter(([key]) => !IN_SCENES.includes(key))
    .filter(([, { prefab, dev, bundle: source = folder }]) =>
      existsSync(`bundles/${dev ? 'dev' : source}/${prefab}.ts`),
    )
    .map(([key]) => `${bundle}/${key}`);
});
