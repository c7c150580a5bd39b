import { platform, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { UIManager } from '@/ui/UIManager';
import type { UIDebug } from './dev/UIDebug';

/** Lines on the screen, for a device without a console. Only the developer profile shows them. */
class Debug extends SingletonMgr {
  private _logs: unknown[] = [];
  private _debug: UIDebug | null = null;
  private _isLoadRes = false;

  addLog(entry: unknown): void {
    this._logs.push(entry);
    if (this._debug) this._doDebug();
    else void this._getDebug();
  }

  rmLog(entry: unknown): void {
    const at = this._logs.indexOf(entry);
    if (at < 0) return;
    this._logs.splice(at, 1);
    this._doDebug();
  }

  /** For a new scene: the panel went with the last one. */
  clean(): void {
    this._logs = [];
    this._debug = null;
    this._isLoadRes = false;
  }

  /** The panel reports when it is on the screen. So its code stays in its bundle, which no player loads. */
  showOn(panel: UIDebug): void {
    this._debug = panel;
    this._doDebug();
  }

  private async _getDebug(): Promise<void> {
    if (this._isLoadRes || !platform.devTools) return;
    this._isLoadRes = true;
    const prefab = await ResLoader.loadRes(BundleNames.Dev, UIConfig_Entry.UI_Debug.prefab, Prefab);
    if (prefab && !this._debug) UIManager.getUITips().addChild(ResUtil.instantiate(prefab), 0);
  }

  private _doDebug(): void {
    if (this._debug?.isValid) this._debug.show([...this._logs]);
  }
}

export const DebugMgr = Debug.getInstance();
