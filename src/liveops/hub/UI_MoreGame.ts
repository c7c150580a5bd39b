import { Button, Node, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { fillRows, popInRows } from '@/hall/rows';
import { ModeHolder } from '@/hall/sidemode/ModeHolder';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import { HubTile } from './HubTile';
import { hubEntries, sideGameById, type SideGame } from './sideGames';

declare module '@/ui/Views' {
  interface Views {
    UI_MoreGame: UI_MoreGame;
  }
}

/** `zhiBoGameId` while a game without an id runs. */
const NO_ID = 0;

export class UI_MoreGame_UIBindings extends bindings({ tiles: Node, gameFather: Node, closeBtn: Button }) {}

/** The side-game hub. It lists the games, and hosts the chosen one in place of the hall until `Game0_Back`. */
export class UI_MoreGame extends UIView<UI_MoreGame_UIBindings> {
  declare readonly tile: Prefab;

  private holder!: ModeHolder;
  private game?: SideGame;
  private isLoading = false;

  override get hasGame(): boolean {
    return this.game !== undefined;
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Game0_Back, this.backToHall);
    this._addEvent(EVENT_TYPE.Game0_Reset, this.replay);
  }

  override _show(): void {
    const { tiles, gameFather } = this.auto_ui;
    this.holder = new ModeHolder(this, gameFather);
    fillRows(tiles, this.tile, hubEntries(), (node, entry) =>
      node.getComponent(HubTile)!.init(entry, () => void this.ShowLittleGame(entry)),
    );
    popInRows(tiles.children);
    HallMgr.wuYongMap.isClickMoreGame = 1;
    HallMgr.SaveHallData();
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  }

  override _clickListener(): void {
    if (!this.game) this._close();
  }

  override onClose(): void {
    this.holder.end();
  }

  /** Starts a game by its id, or by its bundle and prefab. Ignored while another one is loading. */
  async ShowLittleGame(which: number | SideGame): Promise<void> {
    if (this.isLoading) return;
    this.game = typeof which === 'number' ? sideGameById(which) : which;
    const hasStarted = this.game && (await this.launch(this.game));
    if (hasStarted || !this.isValid) return;
    Downloads.tellFailure();
    this.backToHall();
  }

  /** The list and the hall stay visible until the game has been downloaded. */
  private async launch(game: SideGame): Promise<boolean> {
    GameGlobalVariable.fuBenId = -1;
    GameGlobalVariable.zhiBoGameId = game.id ?? NO_ID;
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, true);
    this.isLoading = true;
    const hasStarted = await this.holder.start(game);
    this.isLoading = false;
    if (!hasStarted) return false;
    if (game.id) HallMgr.setZhiBoData(game.id);
    this.getRoot()!.active = false;
    UIManager.getViewByName(BundleNames.Home, UIView_Home.UI_Hall)?._close();
    return true;
  }

  private replay(): void {
    if (this.game) void this.ShowLittleGame(this.game);
  }

  /** Also closes any popup that the game has left open, or that is still loading and would end up below the hall. */
  private backToHall(): void {
    for (const view of UIManager.getAllViews()) if (view.uiName !== UIView_Home.UI_Hall) view._close();
    void UIManager.open(BundleNames.Home, UIView_Home.UI_Hall, true).then(
      (hall) => hall && UIManager.closeBelow(hall),
    );
  }
}
