import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { UIView_Home } from './UIConfig_Home';

/** The argument of the reward popup, which only displays: the reward has been granted already. */
export interface GetItemsData {
  readonly reward: Reward;
  readonly clickCallBack?: () => void;
}

/**
 * Shows a reward that has been granted. `clickCallBack` runs when the popup closes, or without a popup if the
 * reward is empty or the popup fails to load.
 */
export function showReward(reward: Reward, clickCallBack?: () => void): void {
  const data: GetItemsData = { reward, clickCallBack };
  const opening =
    reward.length > 0 && ports.screens?.open(BundleNames.Home, UIView_Home.UI_GetItems, false, data);
  void Promise.resolve(opening).then((popup) => popup || clickCallBack?.());
}

/** Grants a reward, then shows it. The player keeps it even if the popup never opens. */
export function ShowGetitemsView(reward: Reward, clickCallBack?: () => void): void {
  showReward(GetPropRewardByID(reward), clickCallBack);
}
