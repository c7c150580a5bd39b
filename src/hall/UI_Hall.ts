import { Button, Label, platform, Skeleton, SkeletonData } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { reportStart } from '@/battle/results';
import { AudioMgr } from '@/core/AudioMgr';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { SaveStorageMgr } from '@/save/SaveStorageMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView_Game } from '@/ui/UIConfig_Game';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_Hall: UI_Hall;
  }
}

/** Seconds until the iris covers everything. */
const COVERED = 0.35;

export class UI_Hall_UIBindings extends bindings({
  goldLb: Label,
  staminaLb: Label,
  levelLb: Label,
  levelNameLb: Label,
  boss: Skeleton,
  startBtn: Button,
  gmBtn: Button,
}) {}

/** Stands where the hall will: it shows how far the player is, and leads on to his next level. */
export class UI_Hall extends UIView<UI_Hall_UIBindings> {
  private levelId = 1;

  override onLoad(): void {
    GameGlobalVariable.isGameTime = false;
    GameGlobalVariable.fuBenId = -1;
    SaveStorageMgr.OpenTimeSaveData(this);
  }

  override CloseLoading(): void {
    LoadingMgr.hide(false);
  }

  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.ResetRich, this.showPurse);
    this._addEvent(EVENT_TYPE.ShowNewLevel, this.showLevel);
  }

  override async _show(): Promise<void> {
    this.auto_ui.gmBtn.node.active = platform.devTools;
    HallMgr.StartSetVipAttribute();
    AudioMgr.playMusic('dt_bgm');
    this.showPurse();
    await this.showLevel();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.gmBtn) {
      void UIManager.open(BundleNames.Home, UIView_Home.UI_GMView);
      return;
    }
    button.interactable = false;
    LoadingMgr.show(false);
    this.scheduleOnce(() => void this.startBattle(), COVERED);
  }

  private showPurse(): void {
    this.auto_ui.goldLb.string = String(PlayerDataMgr.GetPropById(PropId.金币));
    this.auto_ui.staminaLb.string = `${PlayerDataMgr.power}/${PlayerDataMgr.maxPower}`;
  }

  private async showLevel(): Promise<void> {
    const ui = this.auto_ui;
    this.levelId = Math.min(HallMgr.getMaxLevel()?.levelId ?? 1, Excel.dragonlevel_all.size);
    ui.levelLb.say(composed('第{1}关', [this.levelId]));
    const level = Excel.dragonlevel(this.levelId)!;
    ui.levelNameLb.string = level.levelname;
    const boss = await this._loadRes(
      BundleNames.Home,
      `ani/hallBossAni/${level.bossSpineName}`,
      SkeletonData,
    );
    if (!boss || !this.isValid || level.id !== this.levelId) return;
    ui.boss.data = boss;
    ui.boss.setAnimation('daiji', true);
  }

  private async startBattle(): Promise<void> {
    Logic_Game._levelModel = 0;
    Logic_Game.levelNanDu = 0;
    Logic_Game.levelId = this.levelId;
    reportStart();
    if (await UIManager.open(BundleNames.Game, UIView_Game.UI_Game)) this.CloseView();
    else this.auto_ui.startBtn.interactable = true;
  }
}
