import { BlockInput, Node, Size, view } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView } from '@/ui/UIView';
import { Logic_Game } from '../Logic_Game';
import type { PopupArgs } from './BattlePopups';

/** Time for the loading iris to close. */
const IRIS_SECONDS = 0.35;

/**
 * Base class of battle popups; `T` is the type of the popup's data. `BattlePopups` opens them. Each closes
 * exactly once: `CloseView` returns to the battle, `backGame` leaves it.
 */
export abstract class UI_BasePop<U extends BaseUIBindings | null = null, T = unknown> extends UIView<U> {
  closeBack: (() => void) | null = null;
  /** Whether the popup dims the battle, in which case HP and damage numbers are hidden. */
  protected readonly covers: boolean = true;
  private isLeaving = false;

  override _show(args?: PopupArgs<T>): void {
    this.closeBack = args?.closeBack ?? null;
    if (this.covers) Logic_Game.renderView?.showNumbers(false);
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Game_Video_End, Logic_Game.AddVideoCount, Logic_Game);
  }

  /** Leaves for the hall, or restarts the level. */
  backGame(restart = false): void {
    if (this.isLocked) return;
    this.isLeaving = true;
    LoadingMgr.show(false);
    this.scheduleOnce(() => Logic_Game.backHome(restart), IRIS_SECONDS);
  }

  override CloseView(): void {
    if (this.isLocked) return;
    this.isLeaving = true;
    super.CloseView();
    Logic_Game.renderView?.showNumbers(true);
    this.closeBack?.();
  }

  /** Input is ignored while the popup is closing or waiting for a video. */
  protected get isLocked(): boolean {
    return this.isLeaving || ADMgr.isBusy;
  }

  /** Requests a rewarded video. The player may have left the popup before a late video is reported. */
  protected watch(place: AdPlace, reward: () => void, retries?: number): void {
    if (this.isLocked) return;
    const onSuccess = () => {
      if (!this.isValid || this.isLocked) return false;
      reward();
      return true;
    };
    void ADMgr.showRewardedVideo(place, onSuccess, undefined, retries);
  }

  /**
   * Blocks touches that begin within `seconds`. Popups appear while the player is still dragging, and that
   * finger must not choose anything.
   */
  protected shield(seconds: number): void {
    const shield = new Node('shield');
    shield.addComponent(Size).setSize(view.width, view.height);
    shield.addComponent(BlockInput);
    this.node.addChild(shield);
    this.scheduleOnce(() => shield.destroy(), seconds);
  }
}
