import { clock, type Alarm } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { ScreenKey } from '@/ui/catalogue';
import { GameStatus } from '../Const_Game';
import { Logic_Game } from '../Logic_Game';
import { BoxType } from '../offers';

/** What every popup of a battle is opened with. */
export interface PopupArgs<T = unknown> {
  /** What it is about. */
  readonly data?: T;
  /** To be called once the popup has closed: the battle goes on, or the next one opens. */
  readonly closeBack: () => void;
}

type GameView = ScreenKey<'game'>;

interface Request {
  readonly viewName: GameView;
  readonly data?: object;
  /** What happens in its place when it can't be had. */
  readonly instead?: () => void;
}

/** Milliseconds in which a second wish for a pause is the same tap. */
const TAP = 300;
const BANNER = 'UI_BossComming';

/**
 * Opens the popups of a battle one after another, and says when the battle stands still: from the request of a
 * popup that pauses until none is open or waiting any more.
 */
export class BattlePopups {
  /** The result was asked for; a stray bullet changes nothing any more. */
  isDecided = false;

  private readonly waitViews: Request[] = [];
  private isopenView = false;
  private offtime = -Infinity;
  /** What the battle goes on with; null while nothing holds it. */
  private next: GameStatus | null = null;
  private isLeft = false;
  private delay: Alarm | null = null;
  /** Takes the banner away, while it is shown. */
  private dropBanner: (() => void) | null = null;

  // --- what the battle does

  /** The battle's status changes; under a popup it waits until the popup has closed. */
  goOnWith(status: GameStatus): void {
    if (this.next === null) Logic_Game.status = status;
    else this.next = status;
  }

  hold(): void {
    if (this.next !== null || Logic_Game.status === GameStatus.over) return;
    this.next = Logic_Game.status;
    Logic_Game.status = GameStatus.pause;
  }

  /** The chains are knocked back, or will be as soon as the popup has closed. */
  private get isRetreat(): boolean {
    return (this.next ?? Logic_Game.status) === GameStatus.fuhuo;
  }

  private release(): void {
    if (this.next !== null && Logic_Game.status === GameStatus.pause) Logic_Game.status = this.next;
    this.next = null;
  }

  // --- what is opened

  /** A choice of perks, or of a weapon, by the type of the box. */
  addOpenGameWord(boxtype = BoxType.perk): void {
    this.hold();
    this.addOpenView('UI_GameWord', { boxtype });
  }

  /** The choice of weapons in the coin dungeon. */
  addOpenWeapon(): void {
    this.hold();
    this.addOpenView('UI_GameWeapon', {});
  }

  /** The list of the perks taken. */
  addOpenWordPerView(): void {
    this.hold();
    this.addOpenView('UI_GameWordPerView');
  }

  addOpenPause(): void {
    const now = clock.monotonic();
    if (now - this.offtime < TAP) return;
    LogMgr.debug('时间查', now - this.offtime);
    this.offtime = now;
    this.hold();
    this.addOpenView('UI_GamePause');
  }

  /** The banner lets the battle run, unless a choice before it has stopped it. No other popup waits for it. */
  addBossComming(): void {
    this.addOpenView(BANNER);
  }

  addOpenView(viewName: GameView, data?: object, instead?: () => void): void {
    if (this.isDecided) return;
    // The first result stands, and nothing that waited matters any more.
    this.isDecided = viewName === 'UI_GameWin';
    if (this.isDecided) this.waitViews.length = 0;
    this.waitViews.push({ viewName, data, instead });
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
    if (this.isopenView || this.isLeft || this.delay) return;
    const request = this.waitViews.shift();
    if (!request) this.release();
    else if (this.isMissed(request)) this.openView();
    else void this.open(request);
  }

  /** Whoever runs back doesn't stop to choose, and the banner keeps nobody waiting. */
  private isMissed({ viewName }: Request): boolean {
    if (viewName === BANNER) return this.waitViews.length > 0;
    return viewName === 'UI_GameWord' && this.isRetreat;
  }

  private async open({ viewName, data, instead }: Request): Promise<void> {
    this.isopenView = true;
    let isClosed = false;
    const closeBack = () => {
      if (isClosed) return;
      isClosed = true;
      this.dropBanner = null;
      this.isopenView = false;
      this.openView();
    };
    const popup = await ports.screens?.open('game', viewName, false, { data, closeBack } satisfies PopupArgs);
    // A popup that comes too late has no battle; one that can't be had must not hold the battle for good.
    if (this.isLeft) popup?._close();
    else if (!popup) {
      instead?.();
      closeBack();
    } else if (viewName === BANNER && !isClosed) {
      this.dropBanner = () => {
        popup._close();
        closeBack();
      };
      if (this.waitViews.length > 0) this.dropBanner();
    }
  }

  /** The battle was left. */
  close(): void {
    this.isLeft = true;
    this.delay?.cancel();
    this.waitViews.length = 0;
  }
}
