import { instantiate, Label, Node, type Prefab } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { HallMgr } from '@/save/HallMgr';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView } from '@/ui/UIView';
import { hasTab } from './availability';
import { hallModuleData, ModuleIndexs, type TabData } from './Const_Module';
import { Item_HallBtnItem } from './Item_HallBtnItem';
import { ModuleMgr } from './ModuleMgr';

declare module '@/ui/Views' {
  interface Views {
    UI_Hall: UI_Hall;
  }
}

export class UI_Hall_UIBindings extends bindings({
  moduleFather: Node,
  headNode: Node,
  levelLabel: Label,
  powerNode: Node,
  bottomBtnFather: Node,
}) {}

/** The screen between battles: the currency bar, the page of the chosen tab and the tab bar. */
export class UI_Hall extends UIView<UI_Hall_UIBindings> {
  declare readonly tabButton: Prefab;
  private readonly _btnList = new Map<ModuleIndexs, Item_HallBtnItem>();

  override onLoad(): void {
    GameGlobalVariable.isGameTime = false;
    SaveStorageMgr.OpenTimeSaveData(this);
    HallMgr.StartSetVipAttribute();
    AudioMgr.playMusic('dt_bgm');
    for (const { index } of hallModuleData) if (hasTab(index)) this.addTabButton(index);
  }

  /** The loading overlay stays until the first page is shown. */
  override CloseLoading(): void {}

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Hall_ChangeModule, this.ShowViewByType);
  }

  override async _show(): Promise<void> {
    this.ShowViewByType(ModuleIndexs.Fighting, true, {}, LoadingMgr.isIrisClosed);
    GameGlobalVariable.fuBenId = -1;
    await NewNetstorageMgr.GetServerTime();
    if (!this.isValid) return;
    HallMgr.CheckNextResetTime();
    countLoginDay();
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  }

  override onClose(): void {
    ModuleMgr.cleanModule();
  }

  /** Switches tabs without testing the lock: only the tab buttons enforce it. */
  ShowViewByType(index: ModuleIndexs, instant = false, data: TabData = {}, hideLoadingLater = false): void {
    if (!this._btnList.has(index)) return;
    const ui = this.auto_ui;
    for (const [tab, button] of this._btnList) button.SwitchToggle(tab === index, instant);
    ui.headNode.active = index === ModuleIndexs.Fighting;
    ui.powerNode.active = index !== ModuleIndexs.WareHouse;
    ui.levelLabel.string = String(HallMgr.GetZhanLi());
    void ModuleMgr.show(hallModuleData[index].viewName, ui.moduleFather, data, hideLoadingLater);
  }

  private addTabButton(index: ModuleIndexs): void {
    const node = instantiate(this.tabButton);
    const button = node.getComponent(Item_HallBtnItem)!;
    button.StartSet(index, (tab, instant) => this.ShowViewByType(tab, instant));
    this.auto_ui.bottomBtnFather.addChild(node);
    this._btnList.set(index, button);
  }
}

/** Must follow the day reset, which clears the mark. */
function countLoginDay(): void {
  if (HallMgr.hallDayResetData.isUseDayCount) return;
  HallMgr.hallDayResetData.isUseDayCount = 1;
  HallMgr.hallData.totalLoginDay++;
  HallMgr.SaveDayResetData();
  HallMgr.SaveHallData();
}
