import { clock, Prefab, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Downloads } from '@/core/Downloads';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { newBlock } from '@/ui/blocks';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { OVERLAY_DELAY_MS } from '@/ui/UIManager';
import { BaseModule } from './BaseModule';
import { pagePath, type TabData } from './Const_Module';
import { fadeBackIn, fadeIn } from './fadeIn';

/** Gives the first page time to settle behind the closed iris after a battle. */
export const REVEAL_DELAY_MS = 450;

/** Builds the hall's tab pages on demand, caches them and keeps exactly one active. */
class ModuleManager extends SingletonMgr {
  private readonly _modules = new Map<string, Node>();
  /** The request that is waiting for its prefab. A later request replaces it, so page and tab bar always agree. */
  private pending: object | null = null;
  /** Makes the page that is still shown usable again. */
  private uncover: (() => void) | null = null;

  /**
   * Shows the page `name`. A cached page is shown within the call. `data` reaches a page only if this request
   * builds it. With `hideLoadingLater` the loading overlay opens as an iris instead of vanishing. Resolves to false, with
   * the previous page still shown, if the page failed to load.
   */
  async show(name: string, parent: Node, data: TabData = {}, hideLoadingLater = false): Promise<boolean> {
    const request = (this.pending = {});
    this.uncover?.();
    const cached = this._modules.get(name);
    const previous = [...this._modules.values()].find(({ active }) => active);
    if (!previous) raiseOverlay();
    else if (!cached) this.uncover = cover(previous);
    // Offline, the player can go back to the page that is still shown.
    const prefab = cached ? null : await loadPage(name, { canCancel: this._modules.size > 0 });
    if (this.pending !== request) return true;
    this.pending = null;
    this.uncover?.();

    // Release the overlay first: the page's own hooks may raise it again.
    if (hideLoadingLater) clock.after(REVEAL_DELAY_MS, () => LoadingMgr.hide(false));
    else EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, false);

    if (!cached && !prefab) return false;
    for (const page of this._modules.values()) if (page !== cached) page.active = false;
    if (prefab) this.build(name, prefab, parent, data);
    if (!cached) return true;
    if (!cached.active) {
      cached.active = true;
      void fadeBackIn(cached);
    }
    if (name === 'Module_Fighting' && data.isGuide) GameGlobalVariable.selfMap.GuideFunction?.();
    return true;
  }

  /** The name of the page that is shown. */
  get shown(): string | undefined {
    return [...this._modules].find(([, { active }]) => active)?.[0];
  }

  /** Forgets the pages, which are destroyed with the hall, and abandons a page that is still loading. */
  cleanModule(): void {
    this._modules.clear();
    this.pending = null;
    this.uncover?.();
  }

  private build(name: string, prefab: Prefab, parent: Node, data: TabData): void {
    const node = ResUtil.instantiate(prefab);
    const page = node.getComponent(BaseModule)!;
    page.auto_ui?.addClickListener(page._clickListener, page);
    this._modules.set(name, node);
    // Also keeps the frames short: a page is built in one, and its texts are rasterised during the next few.
    fadeIn(node);
    parent.addChild(node);
    page.show(data);
  }
}

const raiseOverlay = (): void => EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, true);

/**
 * Blocks taps on the page that the player is leaving, but not yet on the tab bar: the loading overlay, which covers both,
 * only follows if the next page takes long. Returns a function that ends both.
 */
function cover(page: Node): () => void {
  const block = page.addChild(newBlock('page_block'));
  const overlay = clock.after(OVERLAY_DELAY_MS, raiseOverlay);
  return () => {
    block.destroy();
    overlay.cancel();
  };
}

async function loadPage(name: string, options: { canCancel: boolean }): Promise<Prefab | null> {
  const prefab = await ResLoader.loadRes(BundleNames.Home, pagePath(name), Prefab);
  return prefab && (await Downloads.requireImages(prefab, options)) ? prefab : null;
}

export const ModuleMgr = ModuleManager.getInstance();
