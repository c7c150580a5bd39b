import { platform, type Button, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GuideName, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/core/GameStatistics';
import { ADMgr } from '@/platform/ADMgr';
import type { Difficulty } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { BaseModule } from '../BaseModule';
import { pointAt } from '../pointAt';
import { markAnnounced, pendingAnnouncement, type Announcement } from './announcements';
import { BattleLauncher } from './BattleLauncher';
import { ChapterBoxBar } from './ChapterBoxBar';
import { nearestReadyBox } from './chapterBoxes';
import { ChapterCarousel } from './ChapterCarousel';
import { ChapterPanel } from './ChapterPanel';
import {
  chapterToResume,
  lastViewableChapter,
  lowerPickToPlayable,
  newestChapterAt,
  pickDifficulty,
  pickedDifficulty,
} from './chapters';
import { ChapterStage } from './ChapterStage';
import { isDifficultyOpen } from './difficulties';
import { heldIdleBoxes, IDLE_BOXES, idleAccrual } from './idleBoxes';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';
import { SideColumns } from './SideColumns';
import { canSweep, nextSweepPayment, sweep, sweepRefusal, SWEEP_VIDEO, type SweepPayment } from './sweep';

/** The hall's main tab. It keeps track of the shown chapter and routes taps and events to the parts of the page. */
export class Module_Fighting extends BaseModule<Module_Fighting_UIBindings> {
  declare readonly mapStrip: Prefab;
  declare readonly cblItem: Prefab;
  declare readonly iconPfb: Prefab;

  /** The chapter that is shown, or that the carousel is sliding to. */
  private chapter = 1;
  private isLoadEnd = false;
  private carousel!: ChapterCarousel;
  private stage!: ChapterStage;
  private panel!: ChapterPanel;
  private boxBar!: ChapterBoxBar;
  private sideColumns!: SideColumns;
  private readonly launcher = new BattleLauncher();

  override onLoad(): void {
    const ui = this.auto_ui;
    PlayerShopMgr.deliverOwed();
    GameStatistics.checkFailOrders();
    GameStatistics.CloudArchiveConfig();
    GameGlobalVariable.selfMap.GuideFunction = () => this.GuideFunction();
    ui.gmBtn.node.active = platform.devTools;
    this.carousel = new ChapterCarousel(ui, this.mapStrip);
    this.stage = new ChapterStage(ui, this);
    this.panel = new ChapterPanel(ui);
    this.boxBar = new ChapterBoxBar(ui, this.iconPfb);
    this.sideColumns = new SideColumns(ui, this.cblItem);
    this.CreateCBLBtn();
    EventMgr.addEventListener(EVENT_TYPE.ResetAllCBLBtn, this.CreateCBLBtn, this);
  }

  override onEnable(): void {
    // Opens a chapter in which the difficulty that is about to be announced can be played.
    const announced = this.isLoadEnd ? null : this.announcement()?.difficulty;
    if (announced) this.goTo(newestChapterAt(announced)!);
    else this.ShowNewLevel();
    this.isLoadEnd = true;
    this.ResetBoxCount();
    this.SetGameClubShow(true);
    this.followEvents('addEventListener');
  }

  override onDisable(): void {
    this.followEvents('rmEventListener');
  }

  override onDestroy(): void {
    delete GameGlobalVariable.selfMap.GuideFunction;
    EventMgr.rmEventListener(EVENT_TYPE.ResetAllCBLBtn, this.CreateCBLBtn, this);
    super.onDestroy();
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    const box = this.boxBar.buttons.indexOf(button);
    this.stage.stopShaking();
    if (box >= 0) this.claimBox(box);
    else if (button === ui.startBtn) this.startGame();
    else if (button === ui.leftBtn || button === ui.rightBtn) this.turn(button === ui.rightBtn);
    else if (button === ui.leftBoxBtn || button === ui.rightBoxBtn)
      this.goToBox(button === ui.rightBoxBtn ? 1 : -1);
    else if (button === ui.saoDangBtn) this.requestSweep();
    else if (button === ui.nanDuBtn) this.openDifficultyPicker();
    else if (button === ui.closeRewardBtn) this.boxBar.closeBubble();
    else if (button === ui.guaJiBoxBtn) this.openIdleBoxes();
    else if (button === ui.gmBtn) void UIManager.open(BundleNames.Home, UIView_Home.UI_GMView);
    else this.sideColumns.toggle(button);
  }

  private followEvents(change: 'addEventListener' | 'rmEventListener'): void {
    EventMgr[change](EVENT_TYPE.ShowNewLevel, this.ShowNewLevel, this);
    EventMgr[change](EVENT_TYPE.UnlockViewClose, this.CheckGuide, this);
    EventMgr[change](EVENT_TYPE.GameClubShow, this.SetGameClubShow, this);
    EventMgr[change](EVENT_TYPE.ShowNanDuByTask, this.ShowNanDuByTask, this);
    EventMgr[change](EVENT_TYPE.JumpLevel, this.JumpLevel, this);
    EventMgr[change](EVENT_TYPE.ResetBoxCount, this.ResetBoxCount, this);
    EventMgr[change](EVENT_TYPE.ResetRich, this.showOffers, this);
    EventMgr[change](EVENT_TYPE.New_Day, this.showOffers, this);
  }

  // --- the shown chapter

  private ShowNewLevel(): void {
    this.goTo(chapterToResume());
  }

  private ShowNanDuByTask(difficulty: Difficulty): void {
    if (!isDifficultyOpen(difficulty)) return this.ShowNewLevel();
    const chapter = difficulty === 0 ? chapterToResume() : newestChapterAt(difficulty);
    if (chapter !== null) this.JumpLevel(chapter, difficulty);
  }

  private JumpLevel(chapter: number, difficulty: Difficulty): void {
    pickDifficulty(chapter, difficulty);
    this.goTo(chapter, true);
  }

  private goTo(chapter: number, keepsPick = false): void {
    this.chapter = chapter;
    this.carousel.ResetChaoXueId(chapter);
    this.ShowLevel(keepsPick);
  }

  private turn(toNext: boolean): void {
    if (this.carousel.isSliding) return;
    const target = this.chapter + (toNext ? 1 : -1);
    if (target < 1) return TipMgr.showToast('已经是第一章了');
    if (target > lastViewableChapter()) return TipMgr.showToast('已经是最后一章了');
    this.chapter = target;
    this.boxBar.closeBubble();
    this.carousel.ShowBgMove(toNext, () => this.ShowLevel());
  }

  /** Slides to the chapter beside the shown one, and jumps to any other. */
  private goToBox(side: -1 | 1): void {
    const box = nearestReadyBox(this.chapter, side);
    if (!box || this.carousel.isSliding) return;
    if (box.chapter !== this.chapter + side) return this.JumpLevel(box.chapter, box.difficulty);
    pickDifficulty(box.chapter, box.difficulty);
    this.turn(side > 0);
  }

  /** With `keepsPick` a difficulty that can't be played yet stays picked, and the page says why it is locked. */
  private ShowLevel(keepsPick = false): void {
    const { chapter } = this;
    if (!keepsPick) lowerPickToPlayable(chapter);
    this.carousel.ResetChaoXueById(chapter);
    this.stage.show(chapter);
    this.panel.show(chapter);
    this.boxBar.ShowBox(chapter);
  }

  private showOffers(): void {
    this.panel.showOffers(this.chapter);
  }

  private openDifficultyPicker(guideNanDu?: Difficulty): void {
    const args = { level: this.chapter, callBack: () => this.NanDuPickCallBack(), guideNanDu };
    void UIManager.open(BundleNames.Home, UIView_Home.UI_DifficultyChange, true, args);
  }

  private NanDuPickCallBack(): void {
    this.ShowLevel(true);
  }

  // --- battles and rewards. During a slide the controls still describe the previous chapter, so they wait.

  private startGame(): void {
    if (!this.carousel.isSliding) this.launcher.start(this.chapter);
  }

  private claimBox(box: number): void {
    if (!this.carousel.isSliding) this.boxBar.GetReward(this.chapter, box);
  }

  private requestSweep(): void {
    const { chapter } = this;
    const difficulty = pickedDifficulty(chapter);
    if (this.carousel.isSliding || !canSweep(chapter, difficulty)) return;
    const refusal = sweepRefusal(chapter);
    if (refusal) TipMgr.showToast(refusal);
    else if (nextSweepPayment() === 'stamina') this.ClickSaoDang(chapter, difficulty, 'stamina');
    else {
      ADMgr.addVideoNode(this.auto_ui.saoDangBtn.node, SWEEP_VIDEO);
      void ADMgr.showRewardedVideo(SWEEP_VIDEO, () => this.ClickSaoDang(chapter, difficulty, 'video'));
    }
  }

  /** Returns false if the sweep is refused. */
  private ClickSaoDang(chapter: number, difficulty: Difficulty, payment: SweepPayment): boolean {
    const reward = sweep(chapter, difficulty, payment);
    if (this.isValid) this.showOffers();
    if (reward) showReward(reward);
    return reward !== null;
  }

  private openIdleBoxes(): void {
    void UIManager.open(BundleNames.Home, UIView_Home.UI_BoxInfo, false, {
      callBack: () => {
        if (this.isValid) this.ResetBoxCount();
      },
    });
  }

  /** Only counts: the idle-box screen collects. */
  private ResetBoxCount(): void {
    const ui = this.auto_ui;
    const { earned, wait } = idleAccrual();
    const count = IDLE_BOXES.reduce((sum, _, colour) => sum + heldIdleBoxes(colour), earned);
    ui.boxCountLabel.string = String(count);
    ui.boxCountBadge.active = count > 0;
    ui.boxTimeLabel.run(wait, () => this.ResetBoxCount());
  }

  // --- side buttons and tutorial steps

  private CreateCBLBtn(): void {
    this.sideColumns.build();
  }

  /** `isOnTop` is false while another screen lies over the hall. */
  private SetGameClubShow(isOnTop: boolean): void {
    this.stage.isCovered = !isOnTop;
    // A month card bought meanwhile adds sweeps.
    if (isOnTop) this.showOffers();
  }

  /** The daily tasks wait until they have a button to point at. */
  private announcement(): Announcement | null {
    const pending = pendingAnnouncement();
    return pending?.difficulty === null && !this.sideColumns.taskViewIconNode ? null : pending;
  }

  private CheckGuide(): void {
    const pending = this.announcement();
    if (!pending) return;
    const { feature, difficulty, text } = pending;
    markAnnounced(feature);
    if (difficulty !== null) {
      pointAt(this.auto_ui.nanDuBtn.node, () => this.openDifficultyPicker(difficulty), text);
    } else {
      const openTasks = () => void UIManager.open(BundleNames.Home, UIView_Home.UI_TaskView, true);
      pointAt(this.sideColumns.taskViewIconNode!, openTasks, text);
    }
  }

  /** Ends the tutorial on weapon upgrades by leading back into battle. */
  private GuideFunction(): void {
    PlayerDataMgr.SetGuideIndex(GuideName.武器升级, UpSkillLevelGuideIndex.引导完结);
    pointAt(this.auto_ui.startBtn.node, () => this.startGame(), '让我们继续战斗吧', 0);
  }
}
