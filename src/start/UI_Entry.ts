import {
  countLostImports,
  hostEvents,
  isArriving,
  Label,
  nextUpdate,
  Opacity,
  ProgressBar,
  tween,
  untilQuiet,
} from '@/engine';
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
import { withParts } from '@/ui/withParts';
import launchTexts from '../../bundles/excel/i18n/launch.csv?raw';
import { StartFailure, TaskChain } from './TaskChain';
import { START, type StartPlan } from './tasks';

declare module '@/ui/Views' {
  interface Views {
    UI_Entry: UI_Entry;
  }
}

type Outcome = Promise<StartFailure | null>;

/** Start-up counts as failed after this long without progress, unless data is still arriving. */
const STALL_TIMEOUT_SECONDS = 25;
/** Between progress reports the bar creeps over this share of the remainder, with this time constant. */
const CREEP = { share: 0.4, seconds: 6 };
/** The share of the distance to its target that the bar moves per update. */
const SMOOTHING = 0.2;
const FADE_SECONDS = 0.15;

/** The loading screen. Runs the start-up tasks and fades out once the first battle or the hall is open behind it. */
export class UI_Entry extends withParts(UIView<null>, {
  progress_loading: ProgressBar,
  lab_progress: Label,
}) {
  /** Completes a waiting server login, for builds that log in from the loading screen. */
  static get callback(): typeof ports.completeLogin {
    return ports.completeLogin;
  }

  private readonly progress = new ProgressMonitor(() => (this.secondsWithoutProgress = 0));
  private chains: TaskChain[] = [];
  private last!: TaskChain;
  /** Accumulated in updates, so that time in a hidden tab doesn't count as a stall. */
  private secondsWithoutProgress = 0;
  /** Fails the running attempt. Null while the retry dialog is open. */
  private failAttempt: ((failure: StartFailure) => void) | null = null;
  private wasHidden = false;

  override async _show(plan: StartPlan = START): Promise<void> {
    LoadLocal();
    initLocal(excelToObject(launchTexts) as TextRow[]);
    PlatformMgr.StartCheckIsSiderCall();
    this.chains = plan.chains.map((tasks) => new TaskChain(tasks, this.progress));
    this.last = new TaskChain(plan.last, this.progress);
    this._setProgress(0);
    await this._loading();
    if (this.isValid) this.fadeOut();
  }

  override onEnable(): void {
    hostEvents.on('hide', this.onPageHidden, this);
  }

  override onDisable(): void {
    hostEvents.off('hide', this.onPageHidden, this);
  }

  override update(dt: number): void {
    if (!this.failAttempt || Downloads.isBlocking) return;
    this.secondsWithoutProgress += dt;
    const done = this.progress.percentage;
    const target =
      done + (1 - done) * CREEP.share * (1 - Math.exp(-this.secondsWithoutProgress / CREEP.seconds));
    const shown = this.progress_loading.progress;
    if (target > shown) this._setProgress(shown + (target - shown) * SMOOTHING);
    if (this.secondsWithoutProgress > STALL_TIMEOUT_SECONDS && !isArriving())
      this.failAttempt(new StartFailure());
  }

  private _setProgress(share: number): void {
    this.progress_loading.progress = share;
    this.lab_progress.string = `${Math.floor(100 * share)}%`;
  }

  /** Resolves once every task has succeeded, however many retries that takes. */
  private async _loading(): Promise<void> {
    for (let isRetry = false; ;) {
      const lostImports = countLostImports();
      const outcome = this.runTasks();
      const failure = await this.awaitUnlessStalled(outcome);
      if (!failure) return;
      LogMgr.warn('Start-up failed:', failure.message);
      // Phones abort the requests of a hidden page, so retry without asking.
      if (this.wasHidden) {
        await nextUpdate();
        continue;
      }
      const isScriptLost = countLostImports() > lostImports;
      if (isRetry || (await ports.needsRefetch({ isScriptLost }))) await ports.refetch();
      await askToRetry(failure, outcome);
      isRetry = true;
    }
  }

  /** Runs the remaining tasks. Resolves to the failure that stopped them, or null. */
  private async runTasks(): Outcome {
    try {
      const runs = this.chains.map((chain) => chain.run());
      await Promise.all(runs).catch(async (error: unknown) => {
        // The page may reload now, and before that it downloads the missing scripts. On a bad connection they would compete
        // with the files that the other chain is receiving, and neither would arrive.
        await Promise.race([Promise.allSettled(runs), untilQuiet()]);
        throw error;
      });
      await this.last.run();
      return null;
    } catch (error) {
      if (error instanceof StartFailure) return error;
      LogMgr.error(error);
      return new StartFailure('游戏启动失败，请重试');
    }
  }

  /** Animates the bar until the tasks end or stall. */
  private async awaitUnlessStalled(outcome: Outcome): Outcome {
    this.secondsWithoutProgress = 0;
    this.wasHidden = false;
    const failure = await Promise.race([
      outcome,
      new Promise<StartFailure>((stalled) => (this.failAttempt = stalled)),
    ]);
    this.failAttempt = null;
    return failure;
  }

  private onPageHidden(): void {
    this.wasHidden = true;
  }

  private fadeOut(): void {
    this._setProgress(1);
    tween(this.getComponent(Opacity) ?? this.addComponent(Opacity), this.node)
      .to(FADE_SECONDS, { opacity: 0 }, { easing: 'quadIn' })
      .call(() => this.CloseView())
      .start();
  }
}

/** Resolves when the player asks for a retry, or when stalled tasks finish after all. */
function askToRetry({ key, args }: StartFailure, outcome: Outcome): Promise<void> {
  const content = getI18NText2(key, args);
  return new Promise((confirm) => {
    TipMgr.showDialog({ ...RETRY_DIALOG, content, onlyConfirm: true, confirm });
    void outcome.then((failure) => {
      if (failure) return;
      UIManager.getViewByName(BundleNames.Resouce, UIView_Entry.UI_Dialog)?.CloseView();
      confirm();
    });
  });
}
