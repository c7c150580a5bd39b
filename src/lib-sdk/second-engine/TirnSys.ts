/*
 * Answers the SDK's system questions from the engine's objects and turns visibility changes into
 * show and hide notifications. The constructor subscribes to the stage's visibility event and to
 * the host's pause and resume events, and all of them feed one setter, which drops repeats before
 * it emits. Callbacks registered from outside hang on that same emitter.
 */
import { Emitter } from '@/engine';
import { JSGameCallbackEnum as Callback } from '../core/JSGameCallbackEnum';
import { GameEvent } from '../core/SdkEventEmitter';
import { SysApi } from '../core/SysApi';
import type { TirnEngine } from './runtime';
import type { TirnNativeHelper } from './TirnNativeHelper';

/** The system adapter for the second engine. */
export class TirnSys extends SysApi {
  private readonly events = new Emitter<{ show: []; hide: [] }>();
  /** Null until the first report, which therefore always notifies. */
  private isShown: boolean | null = null;

  constructor(
    private readonly engine: TirnEngine,
    private readonly helper: TirnNativeHelper,
  ) {
    super();
    engine.stage.on('visibilitychange', () => this.setShown(engine.stage.isVisibility));
    GameEvent.on(Callback.onGamePause, () => this.setShown(false));
    GameEvent.on(Callback.onGameResume, () => this.setShown(true));
  }

  override getOS(): string {
    return this.helper.getOS();
  }

  override getNetworkType(): number {
    // Without a runtime the type falls back to 1. Values 0 and 1 pass through and all others
    // collapse to 2, so 5 becomes 2.
    const type = this.engine.runtime?.getNetworkType() ?? 1;
    return type === 0 || type === 1 ? type : 2;
  }

  override setAlertGlobalError(enabled: boolean): void {
    const { engine } = this;
    // The engine's member can be a function or a plain flag, so it is either called or
    // overwritten.
    if (typeof engine.alertGlobalError === 'function') engine.alertGlobalError(enabled);
    else engine.alertGlobalError = enabled;
    engine.runtime?.showAlertOnScriptError?.(enabled);
  }

  override onShow(callback: () => void, target?: object): void {
    this.events.on('show', callback, target);
  }

  override onHide(callback: () => void, target?: object): void {
    this.events.on('hide', callback, target);
  }

  override offShow(callback: () => void, target?: object): void {
    this.events.off('show', callback, target);
  }

  override offHide(callback: () => void, target?: object): void {
    this.events.off('hide', callback, target);
  }

  /** Both the stage and the host report the same change. */
  private setShown(isShown: boolean): void {
    if (isShown === this.isShown) return;
    // Stored before emitting, so a listener that causes the same report again does not start a
    // loop.
    this.isShown = isShown;
    this.events.emit(isShown ? 'show' : 'hide');
  }
}
