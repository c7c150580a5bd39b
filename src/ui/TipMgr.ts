import { Prefab, spell, type Node, type Words } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import type { DialogOptions } from './UI_Dialog';
import { UIConfig_Entry, UIView_Entry } from './UIConfig_Entry';
import { UIManager } from './UIManager';
import { UIToast } from './UIToast';

/** Toasts and the dialog, above all screens. */
class Tips extends SingletonMgr {
  private _toast: Node | null = null;
  private _isLoadRes = false;

  /** Replaces the current toast. While the first one is still loading, later ones are dropped. */
  showToast(words: Words, isRich = false): void {
    if (!spell(words) || this._isLoadRes) return;
    if (this._toast?.isValid) this._toast.getComponent(UIToast)!.show(words, isRich);
    else void this.loadToast(words, isRich);
  }

  /** Further dialogs wait until the player has answered the open one. */
  showDialog(options: DialogOptions): void {
    UIManager.open(BundleNames.Resouce, UIView_Entry.UI_Dialog, false, options);
  }

  /** If loading fails, the next message tries again. */
  private async loadToast(words: Words, isRich: boolean): Promise<void> {
    this._isLoadRes = true;
    const prefab = await ResLoader.loadRes(BundleNames.Resouce, UIConfig_Entry.UI_Toast.prefab, Prefab);
    this._isLoadRes = false;
    if (!prefab) return;
    this._toast = UIManager.getUITips().addChild(ResUtil.instantiate(prefab));
    this._toast.getComponent(UIToast)!.show(words, isRich);
  }
}

export const TipMgr = Tips.getInstance();

ports.toast = (text) => TipMgr.showToast(text);
