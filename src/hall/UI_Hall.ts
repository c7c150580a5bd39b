import { BlockInput, Button, instantiate, Label, Node, type Prefab } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/core/GameStatistics';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { returnFee } from '@/save/runFee';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { IRIS_SECONDS } from '@/ui/UILoading';
import { UIView } from '@/ui/UIView';
import { Logic_Game } from '@/battle/Logic_Game';
import { hallModuleData, ModuleIndexs, type TabData } from './Const_Module';
import { HallWelcome } from './HallWelcome';
import { fadeBackIn } from './fadeIn';
import { followLaunch, notifyHost } from './hostLaunch';
import { Item_HallBtnItem } from './Item_HallBtnItem';
import { ModuleMgr, REVEAL_DELAY_MS } from './ModuleMgr';
import { announceNewDays, today } from './today';

declare module '@/ui/Views' {
  interface Views {
    UI_Hall: UI_Hall;
  }
}

/** Seconds from the first page to the announcements. After a battle they wait until the iris has opened. */
const WELCOME_DELAY = 0.25;
const WELCOME_DELAY_AFTER_BATTLE = REVEAL_DELAY_MS / 1000 + IRIS_SECONDS;

/** Effects that may be heard soon after the hall has opened. */
const HALL_SOUNDS = ['Boss_anger', 'Unlock', 'gxhd', 'reward', 'dt_box', 'level_up', 'qianghua', 'zlts'];

export class UI_Hall_UIBindings extends bindings({
  moduleFather: Node,
  headNode: Node,
  headBtn: Button,
  levelLabel: Label,
  powerNode: Node,
  feedNode: Node,
  bottomBtnFather: Node,
  welcomeShield: BlockInput,
}) {}

/** The screen between battles: the currency bar, the page of the chosen tab and the tab bar. */
export class UI_Hall extends UIView<UI_Hall_UIBindings> {
  declare readonly tabButton: Prefab;
  private readonly _btnList = new Map<ModuleIndexs, Item_HallBtnItem>();
  private welcome!: HallWelcome;
  private hasPage = false;

  override onLoad(): void {
    AudioMgr.prefetchEffects(HALL_SOUNDS);
    GameGlobalVariable.isGameTime = false;
    SaveStorageMgr.OpenTimeSaveData(this);
    returnFee();
    HallMgr.StartSetVipAttribute();
    notifyHost(this);
    for (const { index } of hallModuleData) this.addTabButton(index);
    const tabs = {
      buttonOf: (tab: ModuleIndexs) => this._btnList.get(tab)!.node,
      openForGuide: (tab: ModuleIndexs) => void this.ShowViewByType(tab, true, { isGuide: true }),
    };
    this.welcome = new HallWelcome(tabs, this.auto_ui.welcomeShield);
  }

  /** Runs again whenever a full screen above the hall closes, such as a dungeon. */
  override onEnable(): void {
    GameGlobalVariable.fuBenId = -1;
    AudioMgr.playMusic('dt_bgm');
    this.welcome.prepare();
    if (this.hasPage) void this.comeBack();
  }

  /** The portrait leads to where the power beside it is raised, or says when that tab opens. */
  override _clickListener(): void {
    this._btnList.get(ModuleIndexs.UpLevel)!.OnClick();
  }

  /** The loading overlay stays until the first page is shown. */
  override CloseLoading(): void {}

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.Hall_ChangeModule, this.ShowViewByType);
  }

  override async _show(): Promise<void> {
    await Promise.all([this.showFirstPage(), beginDay()]);
    if (!this.isValid) return;
    announceNewDays(this);
    followLaunch(this.auto_ui.feedNode);
  }

  override onClose(): void {
    ModuleMgr.cleanModule();
  }

  /** Switches tabs without testing the lock: only the tab buttons enforce it. */
  async ShowViewByType(
    index: ModuleIndexs,
    instant = false,
    data: TabData = {},
    hideLoadingLater = false,
  ): Promise<void> {
    this.selectTab(index, instant);
    await this.showPage(hallModuleData[index].viewName, data, hideLoadingLater);
  }

  /** Shows a page that no tab leads to. Every tab button leads away from it again. */
  async showPageWithoutTab(viewName: string): Promise<void> {
    this.selectTab(undefined, true);
    await this.showPage(viewName);
  }

  /** If the page fails to load, the tab of the page that stays is selected again. */
  private async showPage(viewName: string, data?: TabData, hideLoadingLater?: boolean): Promise<void> {
    const isShown = await ModuleMgr.show(viewName, this.auto_ui.moduleFather, data, hideLoadingLater);
    if (isShown || !this.isValid) return;
    const { shown } = ModuleMgr;
    this.selectTab(hallModuleData.find((tab) => tab.viewName === shown)?.index, true);
  }

  private selectTab(index: ModuleIndexs | undefined, instant: boolean): void {
    const ui = this.auto_ui;
    openStore();
    for (const [tab, button] of this._btnList) button.SwitchToggle(tab === index, instant);
    ui.headNode.active = index === ModuleIndexs.Fighting;
    if (index !== ModuleIndexs.Fighting) ui.feedNode.active = false;
    ui.powerNode.active = index !== ModuleIndexs.WareHouse;
    ui.levelLabel.string = String(HallMgr.GetZhanLi());
  }

  private async comeBack(): Promise<void> {
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, true);
    await fadeBackIn(this.node);
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Load_View, false);
    if (this.isValid) this.scheduleOnce(this.presentWelcome, WELCOME_DELAY);
  }

  /** A player who returns from the coin dungeon lands on its tab. */
  private async showFirstPage(): Promise<void> {
    const tab = Logic_Game.leaveCoinDungeon() ? ModuleIndexs.Collectibles : ModuleIndexs.Fighting;
    const { isIrisClosed } = LoadingMgr;
    await this.ShowViewByType(tab, true, {}, isIrisClosed);
    this.hasPage = true;
    this.scheduleOnce(this.presentWelcome, isIrisClosed ? WELCOME_DELAY_AFTER_BATTLE : WELCOME_DELAY);
  }

  private presentWelcome(): void {
    ports.protectSaves();
    this.welcome.present();
  }

  private addTabButton(index: ModuleIndexs): void {
    const node = instantiate(this.tabButton);
    const button = node.getComponent(Item_HallBtnItem)!;
    button.StartSet(index, (tab, instant) => void this.ShowViewByType(tab, instant));
    this.auto_ui.bottomBtnFather.addChild(node);
    this._btnList.set(index, button);
  }
}

/** A host's store may connect long after the game has started, so every tab asks for it again. */
function openStore(): void {
  if (!GameStatistics.connectStore()) return;
  GameStatistics.loadProductInfo();
  GameStatistics.checkFailOrders();
  EventMgr.dispatchEvent(EVENT_TYPE.ResetAllCBLBtn);
}

/** Runs the day reset if it is due, and counts each day on which the hall is opened. */
async function beginDay(): Promise<void> {
  await NewNetstorageMgr.GetServerTime();
  const day = today();
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  if (day.isUseDayCount) return;
  day.isUseDayCount = 1;
  HallMgr.hallData.totalLoginDay++;
  HallMgr.SaveDayResetData();
  HallMgr.SaveHallData();
}
