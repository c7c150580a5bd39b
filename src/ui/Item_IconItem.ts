/*
 * Fills an icon prefab from the item table and handles its taps. `init` stores the id, writes the
 * count, lets `LoadSprite` choose the pictures from the item's row, and then sets whether the
 * button works and which action it runs. `onClick` reads the stored id and action at the time of
 * the tap, so another `init` redirects the taps.
 */
import { Button, Label, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropType } from '@/core/Const_Common';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { bindings } from './BaseUIBindings';
import { qualityInk } from './tones';
import { UIView_Home } from './UIConfig_Home';
import { UIManager } from './UIManager';
import { UITools } from './UITools';

export class item_iconItem_UIBindings extends bindings({
  countLabel: Label,
  qualitySprite: Sprite,
  iconSprite: Sprite,
  suiPianIcon: Sprite,
}) {}

/** An item's icon with its quality frame and count. By default, a tap opens the item's details. */
export class Item_IconItem extends ResKeeper {
  declare readonly auto_ui: item_iconItem_UIBindings;
  /**
   * -1 stands for no item: without an action of its own, a tap then opens nothing.
   */
  id = -1;
  newClickCallBack: (() => void) | null = null;

  override onLoad(): void {
    UITools.addClickEvent(this.getComponent(Button), this.onClick, this);
  }

  /** A missing or zero count shows no number. */
  init(
    id: number,
    count = 0,
    clickable = true,
    showShardMark = true,
    clickAction: (() => void) | null = null,
  ): void {
    this.id = id;
    this.auto_ui.countLabel.string = count >= 1 ? `x${count}` : '';
    this.LoadSprite(id, showShardMark);
    const button = this.getComponent(Button);
    if (button) button.enabled = clickable;
    // Overwritten by each call, so a reused icon doesn't keep its former item's action.
    this.newClickCallBack = clickable ? clickAction : null;
  }

  /**
   * Changes the pictures but not `this.id`, so after a direct call a tap still opens the item
   * given to `init`.
   */
  LoadSprite(id: number, showShardMark = true): void {
    const { countLabel, qualitySprite, iconSprite, suiPianIcon } = this.auto_ui;
    const row = Excel.gameProp(id);
    // An id without a row gets the frame of quality 3 and no icon.
    const quality = row?.quality ?? 3;
    const isShard = row?.type === PropType.武器碎片 || row?.type === PropType.藏品碎片;
    iconSprite.node.active = row !== null;
    if (row) iconSprite.path = `${BundleNames.Common}/res/prop/${row.icon}`;
    qualitySprite.path = `${BundleNames.Common}/res/prop/propQuality_${quality}`;
    countLabel.outline = qualityInk(quality);
    suiPianIcon.node.active = isShard && showShardMark;
    // With quality 0 the mark is shard_1, while the frame is propQuality_0.
    if (isShard) suiPianIcon.path = `${BundleNames.Common}/res/icon/shard_${quality || 1}`;
  }

  private onClick(): void {
    if (this.newClickCallBack) return this.newClickCallBack();
    if (this.id === -1) return;
    // If it is still open below this icon's screen, showing it again would close that screen.
    UIManager.getViewByName(BundleNames.Home, UIView_Home.UI_PropInfo)?._close();
    void UIManager.open(BundleNames.Home, UIView_Home.UI_PropInfo, true, this.id);
  }
}
