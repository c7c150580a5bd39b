import { hostEvents, Label, nextUpdate, Opacity, ProgressBar, tween } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { Downloads } from '@/core/Downloads';
import { getI18NText2, initLocal, LoadLocal, type TextRow } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { ProgressMonitor } from '@/core/ProgressMonitor';
import { excelToObject } from '@/excel/csv';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { RETRY_DIALOG } from '@/ui/RetryPrompt';
import { TipMgr } from '@/ui/TipMgr';
import { UIView_Entry } from '@/ui/UIConfig_Entry';
import { UIManager } from '@/ui/UIManager';
import { UIView } from '@/ui/UIView';
import launchTexts from '../../bundles/excel/i18n/launch.csv?raw';
import { StartFailure, TaskChain } from './TaskChain';
import { START, type StartPlan } from './tasks';

declare module '@/ui/Views' {
  interface Views {
    UI_Entry: UI_Entry;
  }
}

type Work = Promise<StartFailure | null>;

/** Seconds without news after which the start counts as failed. */
const STALLED = 25;
/** Between two pieces of news the bar creeps over so much of what is left, most of it within so many seconds. */
const CREEP = { share: 0.4, seconds: 6 };
/** The share of its way that the bar makes in an update. */
const GLIDE = 0.2;
const FADE_SECONDS = 0.15;

/** The loading screen. It brings the game up, and leaves when the first battle or the hall stands behind it. */
export class UI_Entry extends UIView<null> {
  static readonly parts = { progress_loading: ProgressBar, lab_progress: Label };
  declare readonly progress_loading: ProgressBar;
  declare readonly lab_progress: Label;

  private readonly progress = new ProgressMonitor(() => (this.waited = 0));
  private chains: TaskChain[] = [];
  private last!: TaskChain;
  /** Seconds since the last news, counted in updates: time out of sight is not held against the start. */
  private waited = 0;
  /** Ends the running attempt; null while the player is being asked. */
  private giveUp: ((failure: StartFailure) => void) | null = null;
  private wasHidden = false;

  override async _show(plan: StartPlan = START): Promise<void> {
    LoadLocal();
    initLocal(excelToObject(launchTexts) as TextRow[]);
    PlatformMgr.StartCheckIsSiderCall();
    this.chains = plan.chains.map((tasks) => new TaskChain(tasks, this.progress));
    this.last = new TaskChain(plan.last, this.progress);
    this._setProgress(0);
    await this._loading();
    if (this.isValid) this.leave();
  }

  override onEnable(): void {
    hostEvents.on('hide', this.noteHidden, this);
  }

  override onDisable(): void {
    hostEvents.off('hide', this.noteHidden, this);
  }

  override update(dt: number): void {
    if (!this.giveUp || Downloads.isBlocking) return;
    this.waited += dt;
    const done = this.progress.percentage;
    const aim = done + (1 - done) * CREEP.share * (1 - Math.exp(-this.waited / CREEP.seconds));
    const shown = this.progress_loading.progress;
    if (aim > shown) this._setProgress(shown + (aim - shown) * GLIDE);
    if (this.waited > STALLED) this.giveUp(new StartFailure());
  }

  private _setProgress(share: number): void {
    this.progress_loading.progress = share;
    this.lab_progress.string = `${Math.floor(100 * share)}%`;
  }

  /** Ends only when all is done. */
  private async _loading(): Promise<void> {
    for (let isRetry = false; ;) {
      const work = this.work();
      const failure = await this.watch(work);
      if (!failure) return;
      LogMgr.warn('The start has failed:', failure.message);
      // A phone cuts off the requests of a page that is out of sight: that is nothing to trouble the player with.
      if (this.wasHidden) {
        await nextUpdate();
        continue;
      }
      // A browser remembers code that it could not fetch, until the page is loaded anew.
      if (isRetry) await ports.refetch();
      await askToRetry(failure, work);
      isRetry = true;
    }
  }

  /** Does what is left to do. Answers what has kept it from the end, if anything. */
  private async work(): Work {
    try {
      await Promise.all(this.chains.map((chain) => chain.run()));
      await this.last.run();
      return null;
    } catch (error) {
      if (error instanceof StartFailure) return error;
      LogMgr.error(error);
      return new StartFailure('游戏启动失败，请重试');
    }
  }

  /** Lets the bar run until the work is over, or has stood still for too long. */
  private async watch(work: Work): Work {
    this.waited = 0;
    this.wasHidden = false;
    const failure = await Promise.race([
      work,
      new Promise<StartFailure>((stalled) => (this.giveUp = stalled)),
    ]);
    this.giveUp = null;
    return failure;
  }

  private noteHidden(): void {
    this.wasHidden = true;
  }

  private leave(): void {
    this._setProgress(1);
    tween(this.getComponent(Opacity) ?? this.addComponent(Opacity), this.node)
      .to(FADE_SECONDS, { opacity: 0 }, { easing: 'quadIn' })
      .call(() => this.CloseView())
      .start();
  }
}

/** Ends when the player wants to try again, or when work that was only slow has come to its end after all. */
function askToRetry({ key, args }: StartFailure, work: Work): Promise<void> {
  const content = getI18NText2(key, args);
  return new Promise((confirm) => {
    TipMgr.showDialog({ ...RETRY_DIALOG, content, onlyConfirm: true, confirm });
    void work.then((failure) => {
      if (failure) return;
      UIManager.getViewByName(BundleNames.Resouce, UIView_Entry.UI_Dialog)?.CloseView();
      confirm();
    });
  });
}
