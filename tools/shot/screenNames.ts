import { catalogue } from '@/ui/catalogue';

/** These screens show nothing on their own; the scenes in `tools/shots/` cover them. */
const IN_SCENES = ['UI_Game', 'UI_Toast', 'UI_Loading', 'UI_Debug', 'UI_FenBenGame'];

/** Every screen that can be opened on its own, as "bundle/key". */
export const screenNames = Object.entries(catalogue).flatMap(([bundle, screens]) =>
  Object.keys(screens)
    .filter((key) => !IN_SCENES.includes(key))
    .map((key) => `${bundle}/${key}`),
);
