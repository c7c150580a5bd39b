import { BlockInput, Node, Size, view } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { ADMgr } from '@/platform/ADMgr';
import type { BaseUIBindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView } from '@/ui/UIView';
import { Logic_Game } from '../Logic_Game';
import type { PopupArgs } from './BattlePopups';

/** Seconds until the overlay covers everything. */
const COVERED = 0.35;

/**
 * Base of the popups of a battle; `T` is what one is about. It is opened by the battle's queue and leaves in one of
 * two ways, once: `CloseView` goes back to the battle, `backGame` ends it.
 */
export abstract class UI_BasePop<U extends BaseUIBindings | null = null, T = unknown> extends UIView<U> {
  closeBack: (() => void) | null = null;
  /** It lies over the battle, and not just in it. */
  protected readonly covers: boolean = true;
  private isLeaving = false;
  private isWatching = false;

  override _show(args?: PopupArgs<T>): void {
    this.closeBack = args?.closeBack ?? null;
    if (this.covers) Logic_Game.renderView?.showNumbers(false);
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Game_Video_End, Logic_Game.AddVideoCount, Logic_Game);
  }

  /** To the hall, or into the same battle anew. */
  backGame(restart = false): void {
    if (this.isLocked) return;
    this.isLeaving = true;
    LoadingMgr.show(false);
    this.scheduleOnce(() => Logic_Game.backHome(restart), COVERED);
  }

  override CloseView(): void {
    if (this.isLocked) return;
    this.isLeaving = true;
    super.CloseView();
    Logic_Game.renderView?.showNumbers(true);
    this.closeBack?.();
  }

  /** It is on its way out, or waits for the end of a video: nothing else can be chosen. */
  protected get isLocked(): boolean {
    return this.isLeaving || this.isWatching;
  }

  /** Asks for a video. The popup stays as it is until that is over; if it is gone all the same, so is the reward. */
  protected watch(place: string, reward: () => void, retries?: number): void {
    if (this.isLocked) return;
    this.isWatching = true;
    const unlock = () => (this.isWatching = false);
    const onSuccess = () => {
      unlock();
      if (this.isValid) reward();
    };
    void ADMgr.showRewardedVideo(place, onSuccess, undefined, retries).finally(unlock);
  }

  /**
   * What comes unasked finds the player's finger still fighting. A touch that begins within these seconds chooses
   * nothing, whenever it ends.
   */
  protected shield(seconds: number): void {
    const shield = new Node('shield');
    shield.addComponent(Size).setSize(view.width, view.height);
    shield.addComponent(BlockInput);
    this.node.addChild(shield);
    this.scheduleOnce(() => shield.destroy(), seconds);
  }
}
