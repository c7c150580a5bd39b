import { Button, Layout, ScrollView, Size, type Prefab } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { Item_IconItem } from '@/ui/Item_IconItem';
import type { GetItemsData } from '@/ui/showReward';
import { UIView } from '@/ui/UIView';
import { Item_RichComp } from './Item_RichComp';
import { fillRows, popInRows } from './listRows';

declare module '@/ui/Views' {
  interface Views {
    UI_GetItems: UI_GetItems;
  }
}

/** Five rows and half of the sixth, which shows that the list scrolls. */
const MAX_LIST_HEIGHT = 740;
const ITEM_INTERVAL = 0.05;

export class UI_GetItems_UIBindings extends bindings({
  list: ScrollView,
  itemFather: Layout,
  closeBtn: Button,
}) {}

/** Shows a reward that has been granted already. Open it through `showReward`. */
export class UI_GetItems extends UIView<UI_GetItems_UIBindings> {
  declare readonly item: Prefab;
  private icons: Item_IconItem[] = [];
  private clickCallBack?: () => void;

  override _show({ reward, clickCallBack }: GetItemsData): void {
    const { list, itemFather, closeBtn } = this.auto_ui;
    this.clickCallBack = clickCallBack;
    this.icons = fillRows(itemFather.node, this.item, Item_IconItem, reward, (icon, { id, count }) =>
      icon.init(id, count),
    );
    itemFather.updateLayout();
    const { height } = itemFather.getComponent(Size)!;
    list.getComponent(Size)!.height = Math.min(height, MAX_LIST_HEIGHT);
    itemFather.node.y = Math.min(height, MAX_LIST_HEIGHT) / 2;
    // A list that fits lets taps through to the close button behind it.
    list.enabled = height > MAX_LIST_HEIGHT;

    const nodes = this.icons.map(({ node }) => node);
    closeBtn.node.active = false;
    this.scheduleOnce(() => (closeBtn.node.active = true), popInRows(nodes, ITEM_INTERVAL));
    AudioMgr.playEffect('gxhd');
  }

  override _clickListener(): void {
    for (const { id, node } of this.icons) Item_RichComp.collect(id, node.worldPosition);
    this.clickCallBack?.();
    AudioMgr.playEffect('reward');
    this._close();
  }
}
