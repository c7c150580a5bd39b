import { Button, Component, Label, Node, ProgressBar, Size, Sprite, stopTweens, tween } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LEVELS_PER_RANK, type LevelReward } from './levelRewards';
import { bandProgress, rewardBands } from './rewardBands';
import { itemFaces, rankNumber, showRankTip, showRewardTip, unlockFaces } from './rewardDisplay';

export class LevelBar_UIBindings extends bindings({
  levelProgressBar: ProgressBar,
  rwLabel1: Label,
  rwLabel2: Label,
  levelNode: Node,
  playerLevelLabel: Label,
  rewardTu: Button,
  rewardIconSprite: Sprite,
  rewardIconLabel: Label,
  weaponRewadItem: Button,
  wRIconSprite: Sprite,
  wRNameLabel: Label,
  tubiao: Button,
  jingYingLevel: Label,
}) {}

/** Where the markers of a band's middle and last level stand. */
export const MARKER_X = { middle: -80, last: 257 };
/** Sliding the bar this far puts a band's end where the next band begins. */
export const BAND_SLIDE = 532;
const MOVE_SECONDS = 0.5;

const SMALL_REWARD = 1;
const BIG_REWARD = 2;

/** The player level within its band, with markers for the rewards and the rank-up still ahead in the band. */
export class LevelBar extends Component {
  declare readonly auto_ui: LevelBar_UIBindings;
  private readonly rewardList = rewardBands();
  private band = this.rewardList[0];
  private readonly markedRewards = new Map<Button, LevelReward>();

  /** The player level has reached the end of the band that is shown, and another band follows. */
  get isBandComplete(): boolean {
    return PlayerDataMgr.playerLevel >= this.band.end && this.band !== this.rewardList.at(-1);
  }

  override onLoad(): void {
    this.auto_ui.addClickListener(this.ShowLittleRule, this);
  }

  show(instant: boolean): void {
    const ui = this.auto_ui;
    const level = PlayerDataMgr.playerLevel;
    const band = this.rewardList.findLast(({ start }) => start <= level)!;
    this.band = band;
    ui.rwLabel1.say(composed('{1}级', [band.end - 10]));
    ui.rwLabel2.say(composed('{1}级', [band.end]));
    ui.playerLevelLabel.string = String(level);
    for (const { node } of [ui.rewardTu, ui.weaponRewadItem, ui.tubiao]) node.active = false;
    for (const reward of band.rewards) {
      const marker = reward.level > level && this.fillMarker(reward);
      if (!marker) continue;
      this.markedRewards.set(marker, reward);
      marker.node.x = reward.level - band.start < 15 ? MARKER_X.middle : MARKER_X.last;
      marker.node.active = true;
    }
    this.moveTo(bandProgress(level, band), instant ? 0 : MOVE_SECONDS);
  }

  /** Slides the finished band out to the left. */
  slideOut(done: () => void): void {
    const { node } = this.auto_ui.levelProgressBar;
    this.auto_ui.playerLevelLabel.string = String(PlayerDataMgr.playerLevel);
    tween(node).to(MOVE_SECONDS, { x: -BAND_SLIDE }).set({ x: 0 }).call(done).start();
  }

  /** Empties the bar, so that the next animated `show` fills it from its start. */
  empty(): void {
    this.moveTo(0, 0);
  }

  popInMarkers(): void {
    for (const { node } of [this.auto_ui.rewardTu, this.auto_ui.weaponRewadItem]) {
      stopTweens(node);
      node.scale = 0;
      tween(node).delay(0.1).to(0.1, { scale: 1 }, { easing: 'backOut' }).start();
    }
  }

  /** Returns the marker that now shows the reward, or null if the reward has none. */
  private fillMarker(reward: LevelReward): Button | null {
    const ui = this.auto_ui;
    if (reward.level % LEVELS_PER_RANK === 0) {
      ui.jingYingLevel.say(rankNumber(PlayerDataMgr.playerJieJi + 1));
      return ui.tubiao;
    }
    const [item] = itemFaces(reward);
    if (reward.type === SMALL_REWARD && item) {
      ui.rewardIconSprite.path = item.icon;
      ui.rewardIconLabel.string = item.caption;
      return ui.rewardTu;
    }
    const [unlock] = unlockFaces(reward);
    if (reward.type === BIG_REWARD && unlock) {
      ui.wRIconSprite.path = unlock.icon;
      ui.wRNameLabel.string = unlock.caption;
      return ui.weaponRewadItem;
    }
    return null;
  }

  private moveTo(progress: number, seconds: number): void {
    const { levelProgressBar: bar, levelNode } = this.auto_ui;
    const travel = bar.length - levelNode.getComponent(Size)!.width;
    const onUpdate = () => (levelNode.x = (bar.progress - 0.5) * travel);
    stopTweens(bar);
    if (seconds > 0) tween(bar).to(seconds, { progress }, { onUpdate }).start();
    else bar.progress = progress;
    onUpdate();
  }

  private ShowLittleRule(marker: Button): void {
    const { tubiao, jingYingLevel } = this.auto_ui;
    if (marker === tubiao) showRankTip(marker.node, jingYingLevel.string);
    else showRewardTip(marker.node, this.markedRewards.get(marker)!);
  }
}
