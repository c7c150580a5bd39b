import { keysOf } from './keysOf';

/**
 * The start-up screens. The toast, loading overlay and debug panel are shown by their own services; the first
 * two are listed so that they are preloaded with the others.
 */
export const UIConfig_Entry = {
  UI_Entry: { prefab: 'common/UI_Entry', block: true },
  UI_Toast: { prefab: 'common/UI_Toast', block: false },
  UI_Loading: { prefab: 'common/UI_Loading', block: true },
  UI_Debug: { prefab: 'common/UI_Debug', block: false, dev: true },
  UI_Dialog: { prefab: 'common/UI_Dialog', block: true, mask: true, inTurn: true },
} as const;

export const UIView_Entry = keysOf(UIConfig_Entry);
