/*
 * Fills a dialog with a title, a text, optional item icons and one or two buttons, all taken from
 * a single options object. `_show` keeps that object, and `_clickListener` later reads the
 * callbacks back from it, so one click both answers and closes the dialog.
 */
import { Button, Label, Layout, Node, Prefab, type Words } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResUtil } from '@/core/ResUtil';
import { bindings } from './BaseUIBindings';
import { Item_IconItem } from './Item_IconItem';
import { UIView } from './UIView';

declare module './Views' {
  interface Views {
    UI_Dialog: UI_Dialog;
  }
}

export interface DialogOptions {
  title?: Words;
  content?: Words;
  /** Without the button "取消". */
  onlyConfirm?: boolean;
  /** Replaces the caption "确认". */
  confirmLabel?: string;
  horizontalAlign?: Label['align'];
  /** Items below the text, and how many of each. */
  ItemList_ids?: readonly number[];
  ItemList_counts?: readonly number[];
  confirm?: (...params: never[]) => void;
  cancel?: (...params: never[]) => void;
  /** The callbacks' `this` and their argument. */
  target?: object;
  /**
   * Spread over the callback's parameters: `[5, 'a']` calls `confirm(5, 'a')`.
   */
  params?: readonly unknown[];
}

export class UI_Dialog_UIBindings extends bindings({
  txt_title: Label,
  txt_desc: Label,
  btn_cancel: Button,
  cancelLabel: Label,
  btn_confirm: Button,
  confirmLabel: Label,
  ItemListNode: Node,
}) {}

/** A question or a message. Only its buttons close it. */
export class UI_Dialog extends UIView<UI_Dialog_UIBindings> {
  private _dialog: DialogOptions = {};

  override async _show(options: DialogOptions): Promise<void> {
    const ui = this.auto_ui;
    // Stored before the icons are awaited, so that a click during loading already finds its
    // callbacks.
    this._dialog = options;
    ui.txt_title.say(options.title ?? '');
    ui.txt_desc.say(options.content ?? '');
    if (options.horizontalAlign) ui.txt_desc.align = options.horizontalAlign;
    if (options.confirmLabel) ui.confirmLabel.string = options.confirmLabel;
    ui.btn_cancel.node.active = !options.onlyConfirm;
    ui.ItemListNode.active = Boolean(options.ItemList_ids?.length);
    await this.showItems(options.ItemList_ids ?? [], options.ItemList_counts ?? []);
  }

  override _clickListener(button: Button): void {
    const { confirm, cancel, target, params = [] } = this._dialog;
    // Every button other than `btn_confirm` counts as cancelling.
    const answer = button === this.auto_ui.btn_confirm ? confirm : cancel;
    try {
      answer?.apply(target, params as never[]);
    } finally {
      // Closes even if the callback throws. The callback runs first, while this dialog still
      // counts as open.
      this._close();
    }
  }

  private async showItems(ids: readonly number[], counts: readonly number[]): Promise<void> {
    if (ids.length === 0) return;
    const prefab = await this._loadRes(BundleNames.Home, 'item/item_iconItem', Prefab);
    // The dialog may have been closed during loading. Without the prefab, it keeps its text and
    // buttons but shows no icons.
    if (!prefab || !this.isValid) return;
    const { ItemListNode } = this.auto_ui;
    ids.forEach((id, i) => {
      const icon = ItemListNode.addChild(ResUtil.instantiate(prefab));
      // Paired by index: ids `[7, 9]` with counts `[3]` give 9 an undefined count.
      icon.getComponent(Item_IconItem)!.init(id, counts[i]);
    });
    ItemListNode.getComponent(Layout)?.updateLayout();
  }
}
