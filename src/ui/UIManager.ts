import { clock, fault, Node, platform, Prefab, releaseUnseenImages } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads, fetchImages, type Attempt } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import { newBlock } from './blocks';
import {
  catalogue,
  type ScreenArgs,
  type ScreenBundle,
  type ScreenEntry,
  type ScreenKey,
  type Screens,
} from './catalogue';
import { layer, LAYERS } from './layers';
import { UIView } from './UIView';
import { UIView_Home } from './UIConfig_Home';
import type { Views } from './Views';

interface Request {
  readonly bundleName: string;
  readonly uiName: string;
  readonly uiInfo: ScreenEntry;
  readonly args: readonly unknown[];
  /** Resolves the caller's promise. */
  readonly opened: (view: UIView | null) => void;
  /** The request waited for the player to close the same screen. */
  readonly follows?: boolean;
}

/** A screen or tab page that takes longer than this to load is covered by the loading overlay. */
export const OVERLAY_DELAY_MS = 400;

/** The second tap of a double tap comes within this many seconds. */
const DOUBLE_TAP = 0.35;

const nameOf = (bundleName: string, uiName: string) => `${bundleName}_${uiName}`;

/**
 * Opens and closes screens by bundle and key. One screen opens at a time, and further requests are queued.
 * Opening a screen that is already open closes those above it and resumes it.
 */
class ScreenManager extends SingletonMgr {
  private readonly _uiConf = new Map<string, Screens>(Object.entries(catalogue));
  /** The open screens by name, in the order they were opened. */
  private readonly _uiList = new Map<string, UIView>();
  private readonly _openQueue: Request[] = [];
  /** Requests for `inTurn` screens, waiting for the open instance to close. */
  private readonly _inTurn: Request[] = [];
  private readonly _prerequisites = new Map<string, Attempt>();
  private _isOpening = false;
  /** Guards against a screen being closed again from its own `onClose`. */
  private readonly _closing = new WeakSet<UIView>();

  /** No screen of the bundle opens before `load` has succeeded. It is called for every screen. */
  setPrerequisite(bundleName: ScreenBundle, load: Attempt): void {
    this._prerequisites.set(bundleName, load);
  }

  register(bundleName: string, screens: Screens): void {
    if (this._uiConf.has(bundleName)) LogMgr.warn(`Bundle:${bundleName} 重复注册 UI配置`);
    this._uiConf.set(bundleName, screens);
  }

  unRegister(bundleName: string): void {
    this._uiConf.delete(bundleName);
  }

  unRegisterAll(): void {
    this._uiConf.clear();
  }

  /**
   * Opens a screen asynchronously, passing `args` to its `_show`. `showLoading` shows the loading overlay
   * meanwhile. Resolves to the screen, or null if it failed to load.
   */
  open<B extends ScreenBundle, K extends ScreenKey<B>>(
    bundleName: B,
    key: K,
    showLoading = false,
    ...args: ScreenArgs<K>
  ): Promise<UIView | null> {
    if (showLoading) EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, true);
    const screens = this._uiConf.get(bundleName);
    const uiInfo = screens && Object.hasOwn(screens, key) ? screens[key] : null;
    if (!uiInfo || (uiInfo.dev && !platform.devTools)) {
      LogMgr.warn(`Bundle:${bundleName} ${screens ? `UI:${key} ` : ''}未注册 UI配置`);
      this.stopLoading();
      return Promise.resolve(null);
    }
    return new Promise((opened) => {
      const request: Request = { bundleName, uiName: key, uiInfo, args, opened };
      if (!this._isOpening) this.serve(request);
      else {
        LogMgr.warn(`正在打开其他界面,${key}加入等待队列`);
        this._openQueue.push(request);
      }
    });
  }

  close(view: UIView): void {
    const name = nameOf(view.bundleName, view.uiName);
    if (this._uiList.get(name) !== view || this._closing.has(view)) return;
    this._closing.add(view);
    view.showHideViews();
    view.rmEvents();
    try {
      view.onClose();
    } catch (error) {
      fault(error, 'onClose', view.node);
    }
    this._uiList.delete(name);
    ResUtil.removeFromParent(view.node, !view.isCache);
    this.CheckUiHallIsTop('');
    // A popup is soon opened again, but a phone can't hold the hall and several games.
    if (view.uiName === UIView_Home.UI_Hall || this.isPlay(view)) releaseUnseenImages();
    const next = this._inTurn.findIndex((one) => nameOf(one.bundleName, one.uiName) === name);
    if (next < 0) return;
    const [request] = this._inTurn.splice(next, 1);
    // This request is older than everything in the queue.
    if (this._isOpening) this._openQueue.unshift(request);
    else this.serve(request);
  }

  closeView<B extends ScreenBundle>(bundleName: B, key: ScreenKey<B>): void {
    const view = this._uiList.get(nameOf(bundleName, key));
    if (view) this.close(view);
    else LogMgr.warn(`UIManager close view error: bundle: ${bundleName}, view: ${key}`);
  }

  /** A screen that is still loading opens anyway. */
  closeAll(): void {
    for (const view of this.getAllViews()) this.close(view);
  }

  /** Closes the screens that were opened before this one, including any that a second finger opened meanwhile. */
  closeBelow(view: UIView): void {
    const views = this.getAllViews();
    for (const below of views.slice(0, Math.max(0, views.indexOf(view)))) this.close(below);
  }

  getViewByName<B extends ScreenBundle, K extends ScreenKey<B>>(
    bundleName: B,
    key: K,
  ): (K extends keyof Views ? Views[K] : UIView) | null {
    const view = this._uiList.get(nameOf(bundleName, key));
    return (view as (K extends keyof Views ? Views[K] : UIView) | undefined) ?? null;
  }

  /** In the order they were opened. */
  getAllViews(): UIView[] {
    return [...this._uiList.values()];
  }

  /** Tells the hall whether it is the top screen, unless the hall itself has just opened. */
  CheckUiHallIsTop(key: string): void {
    if (key === UIView_Home.UI_Hall) return;
    const hall = this._uiList.get(nameOf(BundleNames.Home, UIView_Home.UI_Hall));
    if (!hall) return;
    const isTop = hall.node.siblingIndex >= this._uiList.size - 1;
    EventMgr.dispatchEvent(EVENT_TYPE.GameClubShow, isTop);
  }

  /** Whether a battle, a dungeon or a side game is running or loading. */
  isPlaying(): boolean {
    return this.getAllViews().some((view) => this.isPlay(view) && view.hasGame);
  }

  private isPlay({ bundleName, uiName }: UIView): boolean {
    return this._uiConf.get(bundleName)?.[uiName]?.isPlay === true;
  }

  getUIRoot(): Node {
    return layer(LAYERS.root);
  }

  getUIBlock(): Node {
    return layer(LAYERS.block);
  }

  getUIGuide(): Node {
    return layer(LAYERS.guide);
  }

  getUILoading(): Node {
    return layer(LAYERS.loading);
  }

  getUITips(): Node {
    return layer(LAYERS.tips);
  }

  private serve(request: Request): void {
    const view = this._uiList.get(nameOf(request.bundleName, request.uiName));
    if (request.uiInfo.notInPlay && this.isPlaying()) {
      this.stopLoading();
      request.opened(null);
    } else if (!view?.node.isValid) void this._show(request);
    else {
      this.stopLoading();
      if (request.uiInfo.inTurn) {
        this.raise(view);
        this._inTurn.push({ ...request, follows: true });
      } else {
        this.resume(view, request.args);
        request.opened(view);
      }
    }
  }

  /** A second finger may have opened another screen above this one, which might itself wait for the request. */
  private raise(view: UIView): void {
    const name = nameOf(view.bundleName, view.uiName);
    this._uiList.delete(name);
    this._uiList.set(name, view);
    view.node.siblingIndex = Infinity;
    view.node.active = true;
  }

  private resume(view: UIView, args: readonly unknown[]): void {
    const { siblingIndex } = view.node;
    for (const other of this.getAllViews()) if (other.node.siblingIndex > siblingIndex) this.close(other);
    try {
      view.onResume(...args);
    } catch (error) {
      fault(error, 'onResume', view.node);
    }
  }

  private async _show(request: Request): Promise<void> {
    this._isOpening = true;
    const { bundleName, uiName, uiInfo, args } = request;
    const block = uiInfo.block ? this._getBlockInputNode(request) : null;
    // A screen that doesn't block is shown over running gameplay, which the overlay would interrupt.
    const overlay =
      block && clock.after(OVERLAY_DELAY_MS, () => EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, true));
    let view: UIView | null = null;
    try {
      view = await this.create(request).finally(() => overlay?.cancel());
      if (view) {
        if (block) view.node.addChild(block, 0).setPosition(0, 0);
        if (request.follows) shield(view);
        const name = nameOf(bundleName, uiName);
        this._uiList.delete(name);
        this._uiList.set(name, view);
        view.init(bundleName, uiName, args);
        LogMgr.debug(`UIManager open view: ${uiName}`);
        this.CheckUiHallIsTop(uiName);
      }
    } catch (error) {
      fault(error, `Opening ${uiName}`);
    }
    if (!view) {
      block?.destroy();
      this.stopLoading();
    }
    request.opened(view);
    this._autoExecNext();
  }

  private _autoExecNext(): void {
    this._isOpening = false;
    while (!this._isOpening && this._openQueue.length > 0) this.serve(this._openQueue.shift()!);
  }

  /** Creates the screen above the others, not yet initialised. Resolves to null on failure. */
  private async create({ bundleName, uiName, uiInfo }: Request): Promise<UIView | null> {
    const source = uiInfo.bundle ?? bundleName;
    const home = uiInfo.dev ? BundleNames.Dev : source;
    // The player can do without a popup, but a battle can't go on without its own.
    const isBattlePopup = bundleName === BundleNames.Game && !uiInfo.isPlay;
    const canCancel = !isBattlePopup && this.hasScreenBehind();
    const bundle = await Downloads.load(() => ResLoader.loadBundle(home), { canCancel });
    if (!bundle) {
      LogMgr.error(`Unable to find bundle ${bundleName}`);
      return null;
    }
    const prefab = await bundle.load(uiInfo.prefab, Prefab, () =>
      LogMgr.error(`Unable to find bundle ${bundleName} prefab ${uiInfo.prefab}`),
    );
    if (!prefab) return null;
    const isLoaded = await Downloads.require(() => this.download(source, prefab), { canCancel });
    // A game outlasts a new release: without the images that are gone, its popups still show their texts.
    const isInOldGame = Downloads.isReloading && !uiInfo.isPlay && this.isPlaying();
    if (!isLoaded && !isInOldGame) return null;
    const node = ResUtil.instantiate(prefab);
    const view = node.getComponent(UIView);
    if (!view) {
      LogMgr.warn(`UI:${uiName} 未注册 UIView`);
      node.destroy();
      return null;
    }
    node.name = nameOf(bundleName, uiName);
    this.getUIRoot().addChild(node);
    return view;
  }

  /** Whether the player can go back to another screen. */
  private hasScreenBehind(): boolean {
    return this.getAllViews().some(({ bundleName }) => bundleName !== BundleNames.Resouce);
  }

  private async download(bundleName: string, prefab: Prefab): Promise<boolean> {
    const loaded = await Promise.all([fetchImages(prefab), this._prerequisites.get(bundleName)?.() ?? true]);
    return loaded.every(Boolean);
  }

  /** Blocks taps on everything below, from the moment the screen is requested. */
  private _getBlockInputNode({ bundleName, uiName, uiInfo }: Request): Node {
    const node = newBlock(`${nameOf(bundleName, uiName)}_block`, { dim: uiInfo.mask });
    return this.getUIBlock().addChild(node);
  }

  /** Hides the overlay when no new screen will open to do so. */
  private stopLoading(): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, false);
  }
}

/** Keeps the second tap of a double tap from answering a screen that the player hasn't seen yet. */
function shield(view: UIView): void {
  const node = view.node.addChild(newBlock('shield'));
  view.scheduleOnce(() => node.destroy(), DOUBLE_TAP);
}

export const UIManager = ScreenManager.getInstance();

ports.screens = UIManager;
ports.isPlaying = () => UIManager.isPlaying();
