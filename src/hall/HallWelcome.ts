/*
 * Decides what a player sees on entering the hall, in two phases. `prepare` collects the new
 * unlocks and blocks input if anything is due; `present` lifts the block and starts a chain in
 * which each step begins when the one before it has closed: unlock views, gift, tutorial pointer.
 * The collected entries and the gift flag carry the news from the first phase to the second, so
 * `prepare` has to run before `present`.
 */
import type { BlockInput, Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import {
  GuideName,
  ModuleUnlockType,
  UpPlayerLevelGuideIndex,
  UpSkillLevelGuideIndex,
} from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { ModuleIndexs } from './Const_Module';
import { pointAt } from './pointAt';
import { featureEntry, showUnlocks, weaponEntry, type UnlockEntry } from './UI_UnLockView';
import { grantDueWeapons, takeNewFeatures } from './unlocks';

/** The tutorial steps that point at a tab, in order of priority. A battle sets the step `due`. */
const TAB_GUIDES = [
  {
    guide: GuideName.武器升级,
    due: UpSkillLevelGuideIndex.第一次通关,
    shown: UpSkillLevelGuideIndex.引导点击武器,
    tab: ModuleIndexs.WareHouse,
    text: '现在可以去升级武器了',
  },
  {
    guide: GuideName.人物升级,
    due: UpPlayerLevelGuideIndex.通关第二章,
    shown: UpPlayerLevelGuideIndex.引导点击升级界面,
    tab: ModuleIndexs.UpLevel,
    text: '角色属性模块解锁了，现在可以去升级角色了',
  },
] as const;

/**
 * Matches only a saved index equal to `due`; a guide that stands at any other step is passed over.
 */
const dueGuide = () =>
  TAB_GUIDES.find(({ guide, due }) => PlayerDataMgr.GetGuideIndexByTaskName(guide) === due);

interface Tabs {
  buttonOf(tab: ModuleIndexs): Node;
  openForGuide(tab: ModuleIndexs): void;
}

/** Greets a player who enters the hall: new unlocks, then the first-purchase gift, then a tutorial pointer. */
export class HallWelcome {
  private readonly entries: UnlockEntry[] = [];
  private giftFollows = false;

  constructor(
    private readonly tabs: Tabs,
    private readonly shield: BlockInput,
  ) {}

  /** Grants what is due. If there is news, input is blocked until `present`, so no battle starts underneath it. */
  prepare(): void {
    const features = takeNewFeatures();
    this.entries.push(...grantDueWeapons().map(weaponEntry), ...features.map(featureEntry));
    // `||=` keeps a gift noted by an earlier `prepare` that has not been presented yet.
    this.giftFollows ||= features.some(({ viewName }) => viewName === ModuleUnlockType.UI_ShouChongGift);
    this.shield.node.active = this.entries.length > 0 || dueGuide() !== undefined;
  }

  present(): void {
    this.shield.node.active = false;
    // Without unlocks the gift is skipped too, as it is itself announced by an entry. `splice(0)`
    // empties the list while handing it over, so the next `prepare` starts from nothing.
    if (this.entries.length === 0) this.checkGuide();
    else showUnlocks(this.entries.splice(0), () => void this.afterUnlocks());
  }

  private async afterUnlocks(): Promise<void> {
    const closeCallBack = () => {
      this.checkGuide();
      EventMgr.dispatchEvent(EVENT_TYPE.UnlockViewClose, false);
    };
    // Read and cleared before the await, so a `prepare` that runs while the gift opens can set the
    // flag again without it being lost.
    const { giftFollows } = this;
    this.giftFollows = false;
    const gift =
      giftFollows &&
      (await UIManager.open(BundleNames.Home, UIView_Home.UI_ShouChongGift, true, { closeCallBack }));
    // With no gift due, or none opened, no view is left to call back, so the chain continues from
    // here.
    if (!gift) closeCallBack();
  }

  private checkGuide(): void {
    const step = dueGuide();
    // The hall may have been destroyed while the views before this step were open.
    if (!step || !this.shield.isValid) return;
    PlayerDataMgr.SetGuideIndex(step.guide, step.shown);
    pointAt(this.tabs.buttonOf(step.tab), () => this.tabs.openForGuide(step.tab), step.text);
  }
}
