import { fault, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { UIConfig_Entry } from './UIConfig_Entry';
import { UILoading } from './UILoading';
import { UIManager } from './UIManager';

/** The one loading overlay. It is made when it is first wanted. */
class Loading extends SingletonMgr {
  loadingComp: UILoading | null = null;
  private _isLoadRes = false;
  /** In which mode it is wanted while it isn't there yet; null when it isn't wanted any more. */
  private wish: 'spinner' | 'iris' | null = null;

  /** True after a battle, until the next screen opens the iris again. */
  get isIrisClosed(): boolean {
    return Boolean(this.loadingComp?.isValid && this.loadingComp.isShow);
  }

  /** With the spinner, or closing like an iris. */
  show(spinner = true): void {
    if (this.loadingComp?.isValid) {
      this.loadingComp.SetIsShow(spinner, true);
      return;
    }
    this.wish = spinner ? 'spinner' : 'iris';
    if (!this._isLoadRes) this.load().catch((error: unknown) => fault(error, 'The loading overlay'));
  }

  hide(spinner = true): void {
    this.wish = null;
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
    if (this.wish) this.loadingComp.SetIsShow(this.wish === 'spinner', true);
    this.wish = null;
  }
}

export const LoadingMgr = Loading.getInstance();

ports.loading = LoadingMgr;
