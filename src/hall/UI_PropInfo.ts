/*
 * Fills a popup from one row of the item table: the icon, a banner for the quality, the name in
 * the ink of that quality, and the description. The opener passes only the item's id, and each
 * click that reaches the listener closes the popup.
 */
import { Button, instantiate, Label, Node, Sprite, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { qualityInk } from '@/ui/tones';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_PropInfo: UI_PropInfo;
  }
}

export class UI_PropInfo_UIBindings extends bindings({
  itemFather: Node,
  hengFuSprite: Sprite,
  nameLabel: Label,
  decLabel: Label,
  closeBigBtn: Button,
  closeBtn: Button,
}) {}

/** Explains one item of the table "gameProp". */
export class UI_PropInfo extends UIView<UI_PropInfo_UIBindings> {
  declare readonly item: Prefab;

  override _show(id: number): void {
    const ui = this.auto_ui;
    // An id without a row still opens the popup, with empty texts and the banner path for quality
    // 0.
    const { name = '', des = '', quality = 0 } = Excel.gameProp(id) ?? {};
    ui.itemFather.addChild(instantiate(this.item)).getComponent(Item_IconItem)!.init(id, 0, false);
    ui.hengFuSprite.path = `${BundleNames.Home}/res/propInfo/henfu_${quality}`;
    ui.nameLabel.string = name;
    ui.nameLabel.outline = qualityInk(quality);
    ui.decLabel.string = des;
  }

  override _clickListener(): void {
    this._close();
  }
}
