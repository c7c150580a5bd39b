import { fault, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { UIConfig_Entry } from './UIConfig_Entry';
import { UILoading } from './UILoading';
import { UIManager } from './UIManager';

/** The loading overlay, created on first use. */
class Loading extends SingletonMgr {
  loadingComp: UILoading | null = null;
  private _isLoadRes = false;
  /** The mode requested while the overlay is still loading; null if it is no longer wanted. */
  private requested: 'spinner' | 'iris' | null = null;

  /** True after a battle, until the next screen opens the iris again. */
  get isIrisClosed(): boolean {
    return Boolean(this.loadingComp?.isValid && this.loadingComp.isShow);
  }

  /** Shows the spinner, or otherwise a closing iris. */
  show(spinner = true): void {
    if (this.loadingComp?.isValid) {
      this.loadingComp.SetIsShow(spinner, true);
      return;
    }
    this.requested = spinner ? 'spinner' : 'iris';
    if (!this._isLoadRes) this.load().catch((error: unknown) => fault(error, 'The loading overlay'));
  }

  hide(spinner = true): void {
    this.requested = null;
    if (this.loadingComp?.isValid) this.loadingComp.SetIsShow(spinner, false);
  }

  private async load(): Promise<void> {
    this._isLoadRes = true;
    const prefab = await ResLoader.loadRes(BundleNames.Resouce, UIConfig_Entry.UI_Loading.prefab, Prefab);
    this._isLoadRes = false;
    if (!prefab) return;
    const node = ResUtil.instantiate(prefab);
    node.active = false;
    this.loadingComp = UIManager.getUILoading().addChild(node).getComponent(UILoading)!;
    if (this.requested) this.loadingComp.SetIsShow(this.requested === 'spinner', true);
    this.requested = null;
  }
}

export const LoadingMgr = Loading.getInstance();

ports.loading = LoadingMgr;
