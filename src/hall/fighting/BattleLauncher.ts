import { clock } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { returnFee } from '@/save/runFee';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { IRIS_SECONDS } from '@/ui/UILoading';
import { UIManager } from '@/ui/UIManager';
import { leaveForBattle } from '../leaveForBattle';
import { enterChapter, entryRefusal, isUnderpowered } from './chapterEntry';
import { ZhanLiAnswer } from './UI_ZhanLi';

/** Leads from the start button into a battle: the checks, the power warning, the cover and the change of screens. */
export class BattleLauncher {
  /** From the payment until the battle screen is open, further starts are ignored. */
  private isLaunching = false;

  start(chapter: number): void {
    if (this.isLaunching) return;
    const refusal = entryRefusal(chapter);
    if (refusal) TipMgr.showToast(refusal);
    else if (!isUnderpowered(chapter)) this.launch(chapter);
    else {
      const back = (answer: ZhanLiAnswer) => {
        if (answer === ZhanLiAnswer.fight) this.launch(chapter);
      };
      void UIManager.open(BundleNames.Home, UIView_Home.UI_ZhanLi, false, { back });
    }
  }

  private launch(chapter: number): void {
    if (this.isLaunching || !enterChapter(chapter)) return;
    this.isLaunching = true;
    LoadingMgr.show(false);
    // Not a timer of the tab, which would stand still if another tab were shown meanwhile.
    clock.after(IRIS_SECONDS * 1000, () => void this.openBattle());
  }

  private async openBattle(): Promise<void> {
    if (await leaveForBattle()) return;
    returnFee();
    LoadingMgr.hide(false);
    Downloads.tellFailure();
    this.isLaunching = false;
  }
}
