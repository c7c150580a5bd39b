/*
 * Adds a header and the sale of single levels to the shared track screen, with prices and
 * purchases handled by the pass module. A successful purchase raises the points to the level's
 * goal, so ResetView has to follow it.
 */
import { Label, ProgressBar } from '@/engine';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { RewardItem } from '@/save/rewards';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { daysLeftText } from './offerTexts';
import { buyLevel, currentLevel, levelPrice, pass } from './pass';
import { shareOf, type Milestone } from './RewardTrack';
import { TRACK_PARTS, TrackScreen } from './TrackScreen';

export class UI_ZhanLingView_UIBindings extends bindings({
  ...TRACK_PARTS,
  finishTimeLabel: Label,
  currLevelLabel: Label,
  expLabel: Label,
  expJinDuTiao: ProgressBar,
}) {}

/** The battle pass. Its header names the level that the player is working towards. */
export class UI_ZhanLingView extends TrackScreen<UI_ZhanLingView_UIBindings> {
  readonly track = pass;

  override priceOf(level: Milestone): RewardItem | null {
    return levelPrice(level);
  }

  override BuyThis(level: Milestone): void {
    if (!buyLevel(level)) return TipMgr.showToast('道具不足');
    AudioMgr.playEffect('level_up');
    this.ResetView();
  }

  protected showProgress(): void {
    const ui = this.auto_ui;
    const level = currentLevel();
    // currentLevel() is null once every level is reached. The label then shows the number of
    // levels, and the bar is full.
    ui.currLevelLabel.string = String(level?.level ?? pass.milestones().length);
    // Points count from the level's start: with start 100, goal 250 and 160 points, this reads
    // 60/150.
    ui.expLabel.string = level ? `${pass.progress() - level.start}/${level.goal - level.start}` : 'Max';
    ui.expJinDuTiao.progress = level ? shareOf(pass, level) : 1;
    // isPaid() holds only while the end time lies ahead, so an expired pass shows the inactive
    // text instead of a negative number of days.
    ui.finishTimeLabel.say(pass.isPaid() ? daysLeftText(PlayerDataMgr.GetZhanLingEndTime()) : '待激活');
  }
}
