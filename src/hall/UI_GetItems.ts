import { Button, Layout, ScrollView, Size, tween, type Prefab } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { Item_IconItem } from '@/ui/Item_IconItem';
import type { GetItemsData } from '@/ui/showReward';
import { UIView } from '@/ui/UIView';
import { Item_RichComp } from './Item_RichComp';
import { showRewardIcons } from './rewardIcons';

declare module '@/ui/Views' {
  interface Views {
    UI_GetItems: UI_GetItems;
  }
}

/** Five rows and half of the sixth, which shows that the list scrolls. */
const MAX_LIST_HEIGHT = 740;

/** Seconds until the icon at this position pops in. */
const popDelay = (position: number) => 0.1 + 0.05 * position;

export class UI_GetItems_UIBindings extends bindings({
  list: ScrollView,
  itemFather: Layout,
  closeBtn: Button,
}) {}

/** Shows a reward that has been granted already. Open it through `showReward`. */
export class UI_GetItems extends UIView<UI_GetItems_UIBindings> {
  declare readonly item: Prefab;
  private clickCallBack?: () => void;

  override _show({ reward, clickCallBack }: GetItemsData): void {
    const { list, itemFather, closeBtn } = this.auto_ui;
    this.clickCallBack = clickCallBack;
    showRewardIcons(itemFather.node, this.item, reward);
    itemFather.updateLayout();
    const { height } = itemFather.getComponent(Size)!;
    list.getComponent(Size)!.height = Math.min(height, MAX_LIST_HEIGHT);
    itemFather.node.y = Math.min(height, MAX_LIST_HEIGHT) / 2;
    // A list that fits lets taps through to the close button behind it.
    list.enabled = height > MAX_LIST_HEIGHT;

    itemFather.node.children.forEach((icon, i) => {
      icon.scale = 0;
      tween(icon).delay(popDelay(i)).to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
    });
    closeBtn.node.active = false;
    this.scheduleOnce(() => (closeBtn.node.active = true), popDelay(reward.length));
    AudioMgr.playEffect('gxhd');
  }

  override _clickListener(): void {
    const icons = this.auto_ui.itemFather.node.getComponentsInChildren(Item_IconItem);
    for (const { id, node } of icons) Item_RichComp.collect(id, node.worldPosition);
    this._close();
    AudioMgr.playEffect('reward');
  }

  override onClose(): void {
    this.clickCallBack?.();
  }
}
