import { clock, type Alarm } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { ScreenKey } from '@/ui/catalogue';
import { GameStatus } from '../Const_Game';
import { Logic_Game } from '../Logic_Game';
import { BoxType } from '../offers';

/** The argument that every battle popup is opened with. */
export interface PopupArgs<T = unknown> {
  /** Popup-specific data. */
  readonly data?: T;
  /** The popup calls this after closing, to open the next one or resume the battle. */
  readonly closeBack: () => void;
}

type GameView = ScreenKey<'game'>;

interface Request {
  readonly viewName: GameView;
  readonly data?: object;
  /** Runs if the popup fails to load. */
  readonly onLoadFailed?: () => void;
}

/** Pause requests closer together than this count as one tap. */
const DOUBLE_TAP_MS = 300;
const BANNER = 'UI_BossComming';

/**
 * Queues a battle's popups and opens them one at a time. The battle is paused from the request of a pausing
 * popup until the queue is empty.
 */
export class BattlePopups {
  /** True once the result popup was requested; later hits can't change the outcome. */
  isDecided = false;

  private readonly waitViews: Request[] = [];
  /** The popup that is open or loading. */
  private current: GameView | null = null;
  private offtime = -Infinity;
  /** The status to resume with; null while the battle isn't paused by a popup. */
  private resumeStatus: GameStatus | null = null;
  private isBattleClosed = false;
  private delay: Alarm | null = null;
  /** Set while the boss banner is shown. */
  private dropBanner: (() => void) | null = null;

  // --- pausing and resuming

  /** Sets the battle's status, or defers the change until the popups have closed. */
  goOnWith(status: GameStatus): void {
    if (this.resumeStatus === null) Logic_Game.status = status;
    else this.resumeStatus = status;
  }

  hold(): void {
    if (this.resumeStatus !== null || Logic_Game.status === GameStatus.over) return;
    this.resumeStatus = Logic_Game.status;
    Logic_Game.status = GameStatus.pause;
  }

  /** True if the chains are being knocked back, or will be when the battle resumes. */
  private get isRetreat(): boolean {
    return (this.resumeStatus ?? Logic_Game.status) === GameStatus.fuhuo;
  }

  private release(): void {
    if (this.resumeStatus !== null && Logic_Game.status === GameStatus.pause)
      Logic_Game.status = this.resumeStatus;
    this.resumeStatus = null;
  }

  // --- the queue

  /** Queues a choice of perks or weapons, depending on the chest type. */
  addOpenGameWord(boxtype = BoxType.perk): void {
    this.hold();
    this.addOpenView('UI_GameWord', { boxtype });
  }

  /** Queues the coin dungeon's weapon choice. */
  addOpenWeapon(): void {
    this.hold();
    this.addOpenView('UI_GameWeapon', {});
  }

  /** Whether the revive offer is open or waiting. Taps on the HUD would open their popups after the revive. */
  private get isReviveDue(): boolean {
    return [this.current, ...this.waitViews.map((one) => one.viewName)].includes('UI_GameRevive');
  }

  /** Queues the list of perks taken so far. */
  addOpenWordPerView(): void {
    if (this.isReviveDue) return;
    this.hold();
    this.addOpenView('UI_GameWordPerView');
  }

  addOpenPause(): void {
    const now = clock.monotonic();
    if (now - this.offtime < DOUBLE_TAP_MS || this.isReviveDue) return;
    LogMgr.debug('时间查', now - this.offtime);
    this.offtime = now;
    this.hold();
    this.addOpenView('UI_GamePause');
  }

  /** The boss banner neither pauses nor resumes the battle, and any other popup replaces it. */
  addBossComming(): void {
    this.addOpenView(BANNER);
  }

  addOpenView(viewName: GameView, data?: object, onLoadFailed?: () => void): void {
    if (this.isDecided) return;
    // The first result is final and discards all waiting popups.
    this.isDecided = viewName === 'UI_GameWin';
    if (this.isDecided) this.waitViews.length = 0;
    this.waitViews.push({ viewName, data, onLoadFailed });
    if (this.dropBanner) this.dropBanner();
    else this.openView();
  }

  /** No popup opens for this long; requests wait their turn. */
  delayNext(milliseconds: number): void {
    this.delay?.cancel();
    this.delay = clock.after(milliseconds, () => {
      this.delay = null;
      this.openView();
    });
  }

  private openView(): void {
    if (this.current || this.isBattleClosed || this.delay) return;
    const request = this.waitViews.shift();
    if (!request) this.release();
    else if (this.isSkipped(request)) this.openView();
    else void this.open(request);
  }

  /** Perk choices are skipped during a knock-back, and the banner is skipped if another popup is waiting. */
  private isSkipped({ viewName }: Request): boolean {
    if (viewName === BANNER) return this.waitViews.length > 0;
    return viewName === 'UI_GameWord' && this.isRetreat;
  }

  private async open({ viewName, data, onLoadFailed }: Request): Promise<void> {
    this.current = viewName;
    let isClosed = false;
    const closeBack = () => {
      if (isClosed) return;
      isClosed = true;
      this.dropBanner = null;
      this.current = null;
      this.openView();
    };
    const popup = await ports.screens?.open('game', viewName, false, { data, closeBack } satisfies PopupArgs);
    // Close a popup that loaded after the battle ended. One that failed to load must not block the queue.
    if (this.isBattleClosed) popup?._close();
    else if (!popup) {
      onLoadFailed?.();
      closeBack();
    } else if (viewName === BANNER && !isClosed) {
      this.dropBanner = () => {
        popup._close();
        closeBack();
      };
      if (this.waitViews.length > 0) this.dropBanner();
    }
  }

  /** Called when the player leaves the battle. */
  close(): void {
    this.isBattleClosed = true;
    this.delay?.cancel();
    this.waitViews.length = 0;
  }
}
