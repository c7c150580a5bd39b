import { Button } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { SCROLL_VERTICAL, ScrollList } from '@/ui/ScrollList';
import { UIView } from '@/ui/UIView';
import { popInRows } from '../rows';
import { ROW_HEIGHT, type PreviewEntry } from './Item_PreviewItem';
import { isClaimed, listedRewards } from './levelRewards';

export class UI_RewardPreview_UIBindings extends bindings({ closeBtn: Button, scrollViewNode: ScrollList }) {}

/** Lists every level reward, highest level first, scrolled to the first one not received yet. */
export class UI_RewardPreview extends UIView<UI_RewardPreview_UIBindings> {
  override _show(): void {
    const list = this.auto_ui.scrollViewNode;
    const rewards = listedRewards();
    const entries = rewards.map((reward, i): PreviewEntry => ({
      reward,
      previousLevel: rewards[i - 1]?.level ?? 0,
    }));
    // The lowest row's progress segment starts half a row below it.
    list.setDataList(entries.toReversed(), SCROLL_VERTICAL, [0, ROW_HEIGHT / 2 + 30]);
    const firstOpen = rewards.findIndex((reward) => !isClaimed(reward));
    list.scrollTo(Math.max(0, firstOpen) / rewards.length);
    popInRows(list.content!.children.toSorted((a, b) => a.y - b.y));
  }

  override _clickListener(): void {
    this._close();
  }

  override onClose(): void {
    LittleRuleMgr.HideAll();
  }
}
