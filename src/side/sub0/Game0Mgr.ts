import { contactGroups } from '@/engine';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import type { Ctrl } from './board/Ctrl';
import type { Game0 } from './Game0';
import type { Battle } from './lane/Battle';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    bounceBall: true;
    bouncePiece: true;
    bounceMonster: true;
    bounceAttack: true;
  }
}

contactGroups.meet('bounceBall', 'bouncePiece');
contactGroups.meet('bounceAttack', 'bounceMonster');

export enum GameState {
  GAME_START,
  /** The only state in which the monsters walk and the main ball flies. */
  GAME_PLAYING,
  /** Between flights, and under a popup. Only the pause popup also sets `GamePause`, which stops everything. */
  GAME_PAUSE,
  GAME_OVER,
}

class BounceMgr extends MiNiGameMgr<Game0> {
  private state = GameState.GAME_START;

  /** `GAME_OVER` is final until the next game starts. A popup only interrupts play; it doesn't start it. */
  get gameState(): GameState {
    if (this.IsGameOver) return GameState.GAME_OVER;
    const isInterrupted = this.state === GameState.GAME_PLAYING && this.Instance.hasOpenPopup;
    return isInterrupted ? GameState.GAME_PAUSE : this.state;
  }

  get battle(): Battle {
    return this.Instance.battle;
  }

  get ctrl(): Ctrl {
    return this.Instance.ctrl;
  }

  override reset(root: Game0): void {
    super.reset(root);
    this.state = GameState.GAME_START;
  }

  isGameIng(): boolean {
    return this.gameState === GameState.GAME_PLAYING && !this.GamePause;
  }

  /** A flight has begun. */
  gamePlaying(): void {
    this.state = GameState.GAME_PLAYING;
  }

  /** A flight has ended. */
  gamePause(): void {
    this.state = GameState.GAME_PAUSE;
  }
}

export const Game0Mgr = new BounceMgr('sub0');
