/*
 * Puts the growth fund's track into the shared track screen and fills the two labels that are its
 * own, one from fundDiamonds() and one with the role level that fund.progress() returns.
 */
import { Label } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { bindings } from '@/ui/BaseUIBindings';
import { fund, fundDiamonds } from './fund';
import { TRACK_PARTS, TrackScreen } from './TrackScreen';

export class UI_JiJinView_UIBindings extends bindings({
  ...TRACK_PARTS,
  rewardCountLabel: Label,
  roleLevelLabel: Label,
}) {}

/** The growth fund. */
export class UI_JiJinView extends TrackScreen<UI_JiJinView_UIBindings> {
  readonly track = fund;

  protected showProgress(): void {
    const ui = this.auto_ui;
    ui.rewardCountLabel.string = String(fundDiamonds());
    ui.roleLevelLabel.say(composed('当前角色等级: {1}', [fund.progress()]));
  }
}
