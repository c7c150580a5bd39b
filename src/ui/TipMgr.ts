import { clock, fault, Prefab, spell, type Node, type Words } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import type { DialogOptions } from './UI_Dialog';
import { UIConfig_Entry, UIView_Entry } from './UIConfig_Entry';
import { UIManager } from './UIManager';
import { UIToast } from './UIToast';

interface Toast {
  readonly words: Words;
  /** The text at the time of the request. */
  readonly text: string;
  readonly isRich: boolean;
}

/** The minimum milliseconds that a toast stays before the next replaces it. */
const READABLE = 900;

/** Toasts and the dialog, above all screens. */
class Tips extends SingletonMgr {
  private _toast: Node | null = null;
  private showing = '';
  private readonly waiting: Toast[] = [];
  private busy = false;

  /**
   * Replaces the current toast once it has been readable. A text that is already showing or queued isn't
   * repeated.
   */
  showToast(words: Words, isRich = false): void {
    const text = spell(words);
    if (!text || text === this.showing || this.waiting.some((one) => one.text === text)) return;
    this.waiting.push({ words, text, isRich });
    if (this.busy) return;
    this.busy = true;
    this.showAll()
      .catch((error: unknown) => fault(error, 'A toast'))
      .finally(() => {
        this.showing = '';
        this.busy = false;
      });
  }

  /** Further dialogs wait until the player has answered the open one. */
  showDialog(options: DialogOptions): void {
    UIManager.open(BundleNames.Resouce, UIView_Entry.UI_Dialog, false, options);
  }

  private async showAll(): Promise<void> {
    const toast = await this.toast();
    for (let next = this.waiting.shift(); next; next = this.waiting.shift()) {
      if (!toast?.isValid) continue;
      this.showing = next.text;
      toast.show(next.words, next.isRich);
      await clock.delay(READABLE);
    }
  }

  /** Created once. If loading fails, the next message tries again. */
  private async toast(): Promise<UIToast | null> {
    if (!this._toast?.isValid) {
      const prefab = await ResLoader.loadRes(BundleNames.Resouce, UIConfig_Entry.UI_Toast.prefab, Prefab);
      if (!prefab) return null;
      this._toast = UIManager.getUITips().addChild(ResUtil.instantiate(prefab));
    }
    return this._toast.getComponent(UIToast);
  }
}

export const TipMgr = Tips.getInstance();

ports.toast = (text) => TipMgr.showToast(text);
