/*
 * Runs the hall tab where attribute levels are bought. Opening the tab draws the rows and the
 * summary, then shows the level bar and starts the reward chain; a row's callback does the same
 * for the bar and the chain, with a flying star and a combat power banner on top. The chain calls
 * back to redraw the rows and summary when the rank rises. `startZhanLi` is overwritten by each
 * summary, so the banner must take the old value first.
 */
import { Button, instantiate, Label, Node, Skeleton, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { dengJieLevelStrs, GuideName, UpPlayerLevelGuideIndex } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { BaseModule } from '../BaseModule';
import { playOnce, showValue } from '../effects';
import { MoveToTargetTween } from '../MoveToTargetTween';
import { pointAt } from '../pointAt';
import { fillRows, FIRST_ROW_IN, popInRows } from '../rows';
import { ATTRIBUTES } from './attributeLevels';
import { Item_UpLevelItem } from './Item_UpLevelItem';
import { LevelBar } from './LevelBar';
import { RewardChain } from './RewardChain';
import { ZhanLiUpNode } from './ZhanLiUpNode';

export class Module_UpLevel_UIBindings extends bindings({
  huiZhangSprite: Node,
  dengjieLabel: Label,
  playerZhanLiLabel: Label,
  atkValueLabel: Label,
  critValueLabel: Label,
  cdValueLabel: Label,
  yulanBtn: Button,
  levelBar: LevelBar,
  levelNode: Node,
  upFather: Node,
  startFather: Node,
  bannerFather: Node,
  spine_upLevel: Skeleton,
  lockView: Node,
}) {}

const percent = (fraction: number) => `${(100 * fraction).toFixed(1)}%`;

/** Returns a hidden child of `pool` or a new one, shown and in front of the others. */
function takeIdle(pool: Node, prefab: Prefab): Node {
  // Hidden children are the idle ones, so the pool grows only while all are in use: with two stars
  // still flying a third is created, and after one lands the next call reuses it.
  const node = pool.children.find(({ active }) => !active) ?? pool.addChild(instantiate(prefab));
  node.siblingIndex = pool.children.length - 1;
  node.active = true;
  return node;
}

/**
 * Hiding a node is all it takes to return it, because `takeIdle` looks for inactive children. Both
 * the star and the banner get this as their end callback.
 */
const release = ({ node }: { node: Node }) => (node.active = false);

/** The role tab: three attributes to buy levels of, the level bar with its rewards, and the rank. */
export class Module_UpLevel extends BaseModule<Module_UpLevel_UIBindings> {
  declare readonly attributeButton: Prefab;
  /** The star that flies from a button to the level marker. */
  declare readonly startItem: Prefab;
  declare readonly LevelUpNode: Prefab;

  /** The combat power shown last, from which the next banner counts up. */
  private startZhanLi = 0;
  /**
   * False until the tab has been enabled once; it tells the first opening from later ones.
   */
  private isLoadEnd = false;
  /**
   * A new rank starts a new stage, which changes each attribute's next level and the rank label,
   * so both are redrawn.
   */
  private readonly rewardChain = new RewardChain(this, () => {
    this.showAttributes();
    this.showSummary();
  });

  override onEnable(): void {
    const { upFather, levelBar } = this.auto_ui;
    this.showAttributes();
    this.showSummary();
    // On the first opening the bar is shown with `instant` set. Later openings empty it first and
    // show it without `instant`.
    if (this.isLoadEnd) levelBar.empty();
    this.ShowReward(!this.isLoadEnd);
    this.isLoadEnd = true;
    // Must follow `showAttributes`, since only rows that are already active are popped in.
    popInRows(upFather.children);
    levelBar.popInMarkers();
    // The pop-in starts the rows at scale 0, so the guide waits until the first row has its full
    // size before pointing at it.
    this.scheduleOnce(this.showGuide, FIRST_ROW_IN);
  }

  override _clickListener(): void {
    void UIManager.open(BundleNames.Home, UIView_Home.UI_RewardPreview, true);
  }

  private showAttributes(): void {
    fillRows(this.auto_ui.upFather, this.attributeButton, ATTRIBUTES, (row, index) =>
      row.getComponent(Item_UpLevelItem)!.StartSet(index, () => this.onUpLevelClick(row)),
    );
  }

  private showSummary(): void {
    const ui = this.auto_ui;
    const rank = PlayerDataMgr.playerJieJi;
    // Ranks count from 1, so rank 1 reads index 0, and ranks past the end of the list keep the
    // last numeral. Rank 0 would read index -1, but the label below then uses the fixed text
    // instead.
    const numeral = dengJieLevelStrs[Math.min(rank, dengJieLevelStrs.length) - 1];
    ui.huiZhangSprite.active = rank > 0;
    ui.dengjieLabel.say(rank > 0 ? numeral : composed('冒险等阶{1}', [1]));

    this.startZhanLi = HallMgr.GetZhanLi();
    const { attack, crit, cd } = HallMgr.playerBaseAttribute!;
    showValue(ui.playerZhanLiLabel, String(this.startZhanLi));
    showValue(ui.atkValueLabel, String(attack));
    showValue(ui.critValueLabel, percent(crit));
    // `cd` is a factor around 1 and only the part above it is shown: 1.25 becomes "25.0%". `crit`
    // is a plain fraction, so 0.05 becomes "5.0%".
    showValue(ui.cdValueLabel, percent(cd - 1));
  }

  private ShowReward(instant: boolean): void {
    this.auto_ui.levelBar.show(instant);
    EventMgr.dispatchEvent(EVENT_TYPE.Player_Level_Change);
    // Not awaited. A call while the chain is still running is remembered and makes it go round
    // once more, so quick taps lose no reward.
    void this.rewardChain.run();
  }

  private onUpLevelClick(row: Node): void {
    const { startFather, levelNode, levelBar, spine_upLevel } = this.auto_ui;
    const star = takeIdle(startFather, this.startItem);
    star.worldPosition = row.worldPosition;
    star.getComponent(MoveToTargetTween)!.StartSet(levelNode, release);
    // With a complete band, `ShowReward` waits for the slide-out to end, and so do the level
    // change event and the reward chain. The banner below does not wait.
    if (levelBar.isBandComplete) this.changeBand();
    else this.ShowReward(false);
    this.ShowOneTiao();
    playOnce(spine_upLevel);
    AudioMgr.playEffect('qianghua');
  }

  private changeBand(): void {
    const { levelBar, lockView } = this.auto_ui;
    lockView.active = true;
    levelBar.slideOut(() => {
      lockView.active = false;
      this.ShowReward(true);
    });
  }

  private ShowOneTiao(): void {
    // Read before `showSummary` replaces it with the new power; afterwards both values would be
    // equal and the banner would show "+0".
    const before = this.startZhanLi;
    this.showSummary();
    const banner = takeIdle(this.auto_ui.bannerFather, this.LevelUpNode).getComponent(ZhanLiUpNode)!;
    banner.ShowOne(before, this.startZhanLi, release);
    AudioMgr.playEffect('zlts');
  }

  private showGuide(): void {
    const step = PlayerDataMgr.GetGuideIndexByTaskName(GuideName.人物升级);
    if (step !== UpPlayerLevelGuideIndex.引导点击升级界面) return;
    const [row] = this.auto_ui.upFather.children;
    pointAt(row, () => {
      // Saved before the click is passed on, so the next opening of the tab stops at the step
      // check above.
      PlayerDataMgr.SetGuideIndex(GuideName.人物升级, UpPlayerLevelGuideIndex.引导完结);
      row.getComponent(Item_UpLevelItem)!.onClick();
    });
  }
}
