import { platform, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { UIManager } from '@/ui/UIManager';
import type { UIDebug } from './dev/UIDebug';

/** An on-screen log for devices without a console. Only the developer profile shows it. */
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

  /** Call when a new scene opens: the panel was destroyed with the old one. */
  clean(): void {
    this._logs = [];
    this._debug = null;
    this._isLoadRes = false;
  }

  /** The panel registers itself, so that its code can stay in the bundle "dev", which players never load. */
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
