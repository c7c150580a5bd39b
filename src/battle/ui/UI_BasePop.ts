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
  private isLeaving = false;

  override _show(args?: PopupArgs<T>): void {
    this.closeBack = args?.closeBack ?? null;
  }

  /** To the hall, or into the same battle anew. Answers whether the player may still do so: rewards hang on it. */
  backGame(restart = false): boolean {
    if (this.isLeaving) return false;
    this.isLeaving = true;
    LoadingMgr.show(false);
    this.scheduleOnce(() => Logic_Game.backHome(restart), COVERED);
    return true;
  }

  override CloseView(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    super.CloseView();
    this.closeBack?.();
  }
}
