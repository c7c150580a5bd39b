import { Button, Label, platform, Skeleton, SkeletonData } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { reportStart } from '@/battle/results';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIView_Game } from '@/ui/UIConfig_Game';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { BaseModule } from '../BaseModule';

/** Seconds until the iris covers everything. */
const COVERED = 0.35;

export class Module_Fighting_UIBindings extends bindings({
  levelLb: Label,
  levelNameLb: Label,
  boss: Skeleton,
  startBtn: Button,
  gmBtn: Button,
}) {}

/** Shows the furthest chapter and starts it. */
export class Module_Fighting extends BaseModule<Module_Fighting_UIBindings> {
  private levelId = 1;

  override onEnable(): void {
    this.auto_ui.gmBtn.node.active = platform.devTools;
    EventMgr.addEventListener(EVENT_TYPE.ShowNewLevel, this.showLevel, this);
    void this.showLevel();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ShowNewLevel, this.showLevel, this);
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
    if (await UIManager.open(BundleNames.Game, UIView_Game.UI_Game)) UIManager.closeView('home', 'UI_Hall');
    else this.auto_ui.startBtn.interactable = true;
  }
}
