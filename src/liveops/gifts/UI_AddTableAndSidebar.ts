import { Button, Component, type Prefab } from '@/engine';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { rewardOf } from '@/save/rewards';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView } from '@/ui/UIView';
import { showSlots } from '../RewardSlot';
import {
  claimLaunchReward,
  countLaunch,
  launchRewardsOf,
  launchRewardState,
  LaunchSource,
} from './launchRewards';

/** The seven rewards of one launch source. */
export class LaunchList extends Component {
  declare readonly card: Prefab;
  source = LaunchSource.Sidebar;

  refresh(): void {
    countLaunch(this.source);
    const contents = launchRewardsOf(this.source).map((row) => ({
      caption: row.title,
      reward: rewardOf(row.awards),
      state: launchRewardState(row),
      claim: () => {
        showReward(claimLaunchReward(row));
        this.refresh();
      },
    }));
    showSlots(this.node, this.card, contents);
  }
}

export class UI_AddTableAndSidebar_UIBindings extends bindings({ sidebarBtn: Button, closeBtn: Button }) {}

/** The launch rewards. The prefab of `UI_Sidebar` uses this class too, with the sidebar's list alone. */
export class UI_AddTableAndSidebar extends UIView<UI_AddTableAndSidebar_UIBindings> {
  override _show(): void {
    this.auto_ui.sidebarBtn.node.active = PlatformMgr.mg !== null && !PlatformMgr.isWxGame();
    this.refresh();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.sidebarBtn) this.openSidebar();
    else this._close();
  }

  private refresh(): void {
    for (const list of this.node.getComponentsInChildren(LaunchList)) list.refresh();
  }

  /** A visit to the sidebar counts as a launch from it. */
  private openSidebar(): void {
    const callbacks = {
      success: () => {
        PlatformMgr.isSiderCall = true;
        if (this.isValid) this.refresh();
      },
      fail: () => TipMgr.showToast('平台暂不支持'),
    };
    if (PlatformMgr.isKsGame()) PlatformMgr.mg?.addCommonUse(callbacks);
    else PlatformMgr.mg?.navigateToScene({ scene: 'sidebar', ...callbacks });
  }
}
