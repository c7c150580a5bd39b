/*
 * Keeps the rows of the dungeon tab up to date. Each refill goes through initModule, which runs
 * when the tab is enabled, when a new day starts and when the entrance popup closes. A row gets a
 * callback to showPop, which opens that popup or shows a toast for a dungeon that can't be played.
 */
import { Node, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { Dungeon } from '@/save/dungeonTable';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { BaseModule } from '../BaseModule';
import { fillRows, popInRows } from '../rows';
import { isPlayable } from './dungeonModes';
import { listedDungeons } from './dungeons';
import { Item_NewMoude } from './Item_NewMoude';

export class Module_NewModule_UIBindings extends bindings({ dungeonRows: Node, jqqd: Node }) {}

/** The dungeon tab: one row per dungeon, and a closing coming-soon row. */
export class Module_NewModule extends BaseModule<Module_NewModule_UIBindings> {
  declare readonly row: Prefab;

  override onEnable(): void {
    const { dungeonRows, jqqd } = this.auto_ui;
    this.initModule();
    // Needs the refill above to come first, because it reads the children that are in dungeonRows
    // now.
    popInRows([...dungeonRows.children, jqqd]);
    EventMgr.addEventListener(EVENT_TYPE.New_Day, this.initModule, this);
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.New_Day, this.initModule, this);
  }

  private initModule(): void {
    fillRows(this.auto_ui.dungeonRows, this.row, listedDungeons(), (node, dungeon) =>
      node.getComponent(Item_NewMoude)!.init(dungeon, () => this.showPop(dungeon)),
    );
  }

  private showPop(dungeon: Dungeon): void {
    if (!isPlayable(dungeon)) return TipMgr.showToast('功能未开放');
    void UIManager.open(BundleNames.Home, UIView_Home.UI_ModulePop, false, dungeon, () => {
      // The popup can outlive this tab, so the rows are refilled only while the tab is still
      // valid.
      if (this.isValid) this.initModule();
    });
  }
}
