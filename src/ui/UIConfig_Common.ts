import { BundleNames } from '@/core/BundleNames';
import { keysOf } from './keysOf';

export const UIConfig_common = {
  UI_Setting: { prefab: 'prefabs/UI_Setting', block: true, mask: true },
  // Redeeming needs the shop's code, which the first battle must not download.
  UI_DuiHuanMa: { prefab: 'prefabs/UI_DuiHuanMa', bundle: BundleNames.Home, block: true, mask: true },
  UI_UseAdvoucher: { prefab: 'prefabs/UI_UseAdvoucher', block: true, mask: true },
} as const;

export const UIView_common = keysOf(UIConfig_common);
