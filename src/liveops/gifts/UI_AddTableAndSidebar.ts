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

/**
 * The launch rewards. The prefabs of `UI_Sidebar` and `UI_QiDongYouLi` use this class too, with the list for the sidebar
 * or the desktop alone. The game opens neither itself, but a host or a row of "hallBtnConfig" can.
 */
export class UI_AddTableAndSidebar extends UIView<UI_AddTableAndSidebar_UIBindings> {
  override _show(): void {
    const offersSidebar = this.lists.some(({ source }) => source === LaunchSource.Sidebar);
    this.auto_ui.sidebarBtn.node.active = offersSidebar && PlatformMgr.mg !== null && !PlatformMgr.isWxGame();
    this.refresh();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.sidebarBtn) this.openSidebar();
    else this._close();
  }

  private get lists(): LaunchList[] {
    return this.node.getComponentsInChildren(LaunchList);
  }

  private refresh(): void {
    for (const list of this.lists) list.refresh();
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
