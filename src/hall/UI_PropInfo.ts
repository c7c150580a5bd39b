import { Button, Label, Sprite } from '@/engine';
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
  item_iconItem: Item_IconItem,
  hengFuSprite: Sprite,
  nameLabel: Label,
  decLabel: Label,
  closeBigBtn: Button,
  closeBtn: Button,
}) {}

/** Explains one item of the table "gameProp". */
export class UI_PropInfo extends UIView<UI_PropInfo_UIBindings> {
  override _show(id: number): void {
    const ui = this.auto_ui;
    const { name = '', des = '', quality = 0 } = Excel.gameProp(id) ?? {};
    ui.item_iconItem.init(id, 0, false);
    ui.hengFuSprite.path = `${BundleNames.Home}/res/propInfo/henfu_${quality}`;
    ui.nameLabel.string = name;
    ui.nameLabel.outline = qualityInk(quality);
    ui.decLabel.string = des;
  }

  override _clickListener(): void {
    this._close();
  }
}
