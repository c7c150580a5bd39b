import { instantiate, loadedBundle, Prefab, type Node } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { BundleNames } from '@/core/BundleNames';
import { DOWNLOAD_FAILED, Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/platform/GameStatistics';
import { DungeonKind, type Dungeon } from '@/save/dungeonTable';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Game } from '@/ui/UIConfig_Game';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import { HOSTED_MODES, type HostedMode } from './dungeonModes';

declare module '@/ui/Views' {
  interface Views {
    UI_FenBenGame: UI_FenBenGame;
  }
}

export interface DungeonRun {
  readonly data: Dungeon;
  /** The difficulty, counted from 0. */
  readonly nandu: number;
  /** Runs if the mode fails to load. The host then returns to the hall. */
  readonly onFail?: () => void;
}

/** Runs one paid dungeon: it hosts the dungeon's mode above the hall, or hands over to the main battle screen. */
export class UI_FenBenGame extends UIView<null> {
  /** The difficulty of the latest run, counted from 1. The modes read it. */
  static nownandu = 1;

  private mode?: HostedMode;
  private modeNode?: Node;

  /** The loading overlay stays until the mode is there. */
  override CloseLoading(): void {}

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.FuBen_Back, this.back);
  }

  override async _show({ data, nandu, onFail }: DungeonRun): Promise<void> {
    UI_FenBenGame.nownandu = nandu + 1;
    GameGlobalVariable.fuBenId = data.id;
    this.mode = HOSTED_MODES.get(data.fubenres);
    const starting = data.fubenres === DungeonKind.Coins ? this.startCoinBattle() : this.attachMode();
    GameStatistics.game_start();
    if ((await starting) || !this.isValid) return;
    onFail?.();
    TipMgr.showToast(DOWNLOAD_FAILED);
    this.back();
  }

  /** The hall closes only once the battle is open, so that a failed download leaves the player somewhere. */
  private async startCoinBattle(): Promise<boolean> {
    // Setting `levelId` reads the model, so the model comes first.
    Logic_Game._levelModel = 1;
    Logic_Game.levelNanDu = 0;
    Logic_Game.levelId = UI_FenBenGame.nownandu;
    if (!(await UIManager.open(BundleNames.Game, UIView_Game.UI_Game))) {
      Logic_Game._levelModel = 0;
      return false;
    }
    UIManager.closeView(BundleNames.Home, UIView_Home.UI_Hall);
    this._close();
    return true;
  }

  private async attachMode(): Promise<boolean> {
    const prefab = this.mode && (await this._loadRes(this.mode.bundle, this.mode.prefab, Prefab));
    if (prefab) await Downloads.requireImages(prefab);
    if (!prefab || !this.isValid) return false;
    this.modeNode = this.node.addChild(instantiate(prefab));
    LoadingMgr.hide(false);
    return true;
  }

  /** Opening the hall, which is still open below, closes the host and every popup of the mode. */
  private back(): void {
    this.modeNode?.destroy();
    if (this.mode) loadedBundle(this.mode.bundle)?.release();
    void UIManager.open(BundleNames.Home, UIView_Home.UI_Hall);
  }
}
