import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/core/GameStatistics';
import { DungeonKind, type Dungeon } from '@/save/dungeonTable';
import { forgetFee, returnFee } from '@/save/runFee';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import { Logic_Game } from '@/battle/Logic_Game';
import { leaveForBattle } from '../leaveForBattle';
import { HOSTED_MODES } from './dungeonModes';
import { ModeHolder } from './ModeHolder';

declare module '@/ui/Views' {
  interface Views {
    UI_FenBenGame: UI_FenBenGame;
  }
}

export interface DungeonRun {
  readonly data: Dungeon;
  /** The difficulty, counted from 0. */
  readonly nandu: number;
}

/** Runs one paid dungeon: it hosts the dungeon's mode above the hall, or hands over to the main battle screen. */
export class UI_FenBenGame extends UIView<null> {
  /** The difficulty of the latest run, counted from 1. The modes read it. */
  static nownandu = 1;

  private holder?: ModeHolder;

  /** The loading overlay stays until the mode is there. */
  override CloseLoading(): void {}

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.FuBen_Back, this.back);
  }

  override async _show({ data, nandu }: DungeonRun): Promise<void> {
    UI_FenBenGame.nownandu = nandu + 1;
    GameGlobalVariable.fuBenId = data.id;
    const starting =
      data.fubenres === DungeonKind.Coins ? this.startCoinBattle() : this.attachMode(data.fubenres);
    GameStatistics.game_start();
    if (await starting) return;
    returnFee();
    if (!this.isValid) return;
    Downloads.tellFailure();
    this.back();
  }

  /** The battle forgets the fee once it has loaded. */
  private async startCoinBattle(): Promise<boolean> {
    Logic_Game.choose({ levelId: UI_FenBenGame.nownandu, isCoinDungeon: true });
    if (await leaveForBattle()) return true;
    Logic_Game.leaveCoinDungeon();
    return false;
  }

  private async attachMode(kind: DungeonKind): Promise<boolean> {
    const mode = HOSTED_MODES.get(kind);
    this.holder = new ModeHolder(this, this.node);
    if (!mode || !(await this.holder.start(mode))) return false;
    forgetFee();
    return true;
  }

  /** Opening the hall, which is still open below, closes the host and every popup of the mode. */
  private back(): void {
    this.holder?.end();
    void UIManager.open(BundleNames.Home, UIView_Home.UI_Hall);
  }
}
