import { Button, clock, fault, tween, type Node } from '@/engine';
import { EVENT_TYPE, type EventArgs } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { ResKeeper } from '@/core/ResKeeper';
import type { BaseUIBindings } from './BaseUIBindings';
import { opacityOf } from './opacityOf';
import { popIn } from './PopAni';
import { UIManager } from './UIManager';
import { UITools } from './UITools';

/** A screen's opening animation. */
export enum UIViewShowType {
  Normal,
  Sclae,
  Opacity,
  /** The clip "window_in". */
  Animation,
}

/** The second tap of the double tap that opened a popup must not close it again. */
const DOUBLE_TAP_MS = 500;

interface Listening<K extends keyof EventArgs = keyof EventArgs> {
  readonly name: K;
  readonly callback: (...args: EventArgs[K]) => void;
  readonly target: object;
}

/**
 * The component on the root of every screen. `U` is its bindings class. A screen fills itself in `_show`, and
 * handles its buttons in `_clickListener`.
 */
export abstract class UIView<U extends BaseUIBindings | null = BaseUIBindings | null> extends ResKeeper {
  /** If true, closing detaches the screen instead of destroying it. */
  isCache = false;
  /** Hides the screens below it, so that they need not be drawn. */
  isFull = false;
  showType = UIViewShowType.Normal;
  /** The close button in a popup's corner. A tap beside the popup presses it too. */
  cross: Button | null = null;
  declare readonly auto_ui: U;

  private _bundleName = '';
  private _uiName = '';
  private _params: readonly unknown[] | null = null;
  private _eventMap: Listening[] = [];
  private _hideViews: UIView[] = [];
  private readonly _actTime = 0.3;
  private openedAt = 0;

  /** Whether a game runs in this screen now. Only asked of screens with `isPlay` in the catalogue. */
  get hasGame(): boolean {
    return true;
  }

  get bundleName(): string {
    return this._bundleName;
  }

  get uiName(): string {
    return this._uiName;
  }

  get params(): readonly unknown[] | null {
    return this._params;
  }

  // --- what screens fill in

  /** Fills the screen from the arguments it was opened with. */
  abstract _show(...args: never[]): void | Promise<void>;
  /** One of the buttons of `auto_ui` was clicked. */
  _clickListener(_button: Button): void {}
  /** The backdrop behind the screen was clicked. */
  _clickBlock(): void {
    if (this.cross && clock.monotonic() - this.openedAt > DOUBLE_TAP_MS) this._clickListener(this.cross);
  }
  /** Override this to subscribe with `_addEvent`. */
  _addEventListener(): void {}
  _addGuideListener(): void {}
  /** Called when the opening animation has ended. */
  _checkGuide(): void {}
  /** Called when the screen is opened while it is already open. */
  onResume(..._args: readonly unknown[]): void {}
  /**
   * Called whenever the screen closes, even if another screen closes it. So this is the place to call back whoever can't
   * go on without that.
   */
  onClose(): void {}

  CloseLoading(): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, false);
  }

  CloseView(): void {
    this._close();
  }

  // --- what the manager and screens call

  init(bundleName: string, uiName: string, params: readonly unknown[] | null): void {
    this.CloseLoading();
    this._bundleName = bundleName;
    this._uiName = uiName;
    this._params = params;
    this.openedAt = clock.monotonic();
    this._addClickListener();
    this._addEventListener();
    this._addGuideListener();
    // A screen whose `_show` throws still opens, so that it can be closed again.
    this.fill(params ?? []).catch((error: unknown) => fault(error, '_show', this.node));
    this._showOpenAnim();
  }

  _close(): void {
    UIManager.close(this);
  }

  /** Listens to the event bus until the screen closes. */
  _addEvent<K extends keyof EventArgs>(
    name: K,
    callback: (...args: EventArgs[K]) => void,
    target: object = this,
  ): void {
    const known = this._eventMap.some(
      (one) => one.name === name && one.callback === callback && one.target === target,
    );
    if (known) {
      LogMgr.error(`重复注册事件:${name}`);
      return;
    }
    if (!EventMgr.addEventListener(name, callback, target)) return;
    this._eventMap.push({ name, callback, target } as unknown as Listening);
  }

  rmEvents(): void {
    for (const { name, callback, target } of this._eventMap) EventMgr.rmEventListener(name, callback, target);
    this._eventMap = [];
  }

  showHideViews(): void {
    for (const { node } of this._hideViews) if (node.isValid) node.active = true;
    this._hideViews = [];
  }

  /** The node that the opening animation moves, which excludes the backdrop. */
  getRoot(): Node | null {
    return this.node.getChildByName('root');
  }

  private async fill(args: readonly unknown[]): Promise<void> {
    await this._show(...(args as never[]));
  }

  private _addClickListener(): void {
    this.auto_ui?.addClickListener(this._clickListener, this);
    const block = this._getBlockNode()?.getComponent(Button);
    if (block) UITools.addClickEvent(block, this._clickBlock, this);
  }

  private _getBlockNode(): Node | null {
    return this.node.getChildByName(`${this._bundleName}_${this._uiName}_block`);
  }

  private _showOpenAnim(): void {
    const target = this.getRoot() ?? this.node;
    const over = () => this._onOpenAnimOver();
    switch (this.showType) {
      case UIViewShowType.Animation:
        return popIn(target) ? this.scheduleOnce(over, this._actTime) : over();
      case UIViewShowType.Sclae:
        target.scale = 0.1;
        tween(target).to(this._actTime, { scale: 1 }, { easing: 'backOut' }).call(over).start();
        return;
      case UIViewShowType.Opacity:
        tween(opacityOf(target, 0), target).to(this._actTime, { opacity: 255 }).call(over).start();
        return;
      default:
        over();
    }
  }

  private _onOpenAnimOver(): void {
    // The screen may have been closed during its opening animation.
    if (!this.node.isValid || !this.node.parent) return;
    if (this.isFull) this._hideOtherViews();
    this._checkGuide();
  }

  private _hideOtherViews(): void {
    const { siblingIndex } = this.node;
    for (const view of UIManager.getAllViews()) {
      if (!view.node.active || view.node.siblingIndex >= siblingIndex) continue;
      view.node.active = false;
      this._hideViews.push(view);
    }
  }
}
