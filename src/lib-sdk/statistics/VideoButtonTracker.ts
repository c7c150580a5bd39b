import { clock, type Alarm } from '@/engine';
import { log, warn } from '../core/Console';
import type { AdsVideoManager } from '../modules/AdsVideoManager';
import { newVideoPoint, resetVideoPoint, type VideoPoint } from './VideoPoint';

/** A button is judged this long after its last change, so that an animation causes one report. */
const SETTLE_MS = 1000;

/** The engine-specific side of a video button. */
interface TrackedButton {
  readonly helper: object;
  isValid(): boolean;
  isOnScreen(): boolean;
  /** Arranges for `judge` to run as early as the engine can measure the button. */
  judgeSoon(): void;
}

/** Keeps a button's entry in the video registry and reports when the button enters or leaves the screen. */
export class VideoButtonTracker {
  name = '';
  private statTimer: Alarm | null = null;

  constructor(
    private readonly registry: AdsVideoManager,
    private readonly button: TrackedButton,
  ) {}

  rename(name: string): void {
    if (name === this.name) return;
    const { registry } = this;
    const own = this.release();
    this.name = name;
    const existing = registry.getVideo(name);
    if (own && existing) warn(name, '已经存在  检查是否重复设置 VideoFlag');
    if (own && !existing) registry.addVideo(name, own);
    else if (existing && !own) existing.videoStat = this.requestReport;
    else
      registry.addVideo(
        name,
        newVideoPoint({ videoStat: this.requestReport, videoHelper: this.button.helper }),
      );
    this.requestReport(true);
  }

  readonly requestReport = (now: boolean): void => {
    if (!this.point || !this.button.isValid() || !this.registry.isStat) return;
    this.statTimer?.cancel();
    if (now) this.button.judgeSoon();
    else this.statTimer = clock.after(SETTLE_MS, () => this.judge());
  };

  judge(): void {
    const { point, name } = this;
    if (!point || !this.button.isValid()) return;
    const isShown = this.button.isOnScreen();
    log(isShown ? 'video btn enable =>' : 'video btn disable =>', name);
    if (!isShown) {
      if (point.curStatus) this.registry.statistics.SDK_UnableVideo(name);
      resetVideoPoint(point);
    } else if (!point.curStatus) {
      this.registry.statistics.SDK_ShowVideo(name);
      this.registry.trackShown(point);
      point.curStatus = true;
    }
  }

  dispose(): void {
    this.statTimer?.cancel();
    this.release();
  }

  /** The registry's entry under this name, if it offers a video. */
  private get point(): VideoPoint | null {
    const point = this.registry.getVideo(this.name);
    return point?.isVideo ? point : null;
  }

  /** Unregisters the point and returns it, unless a newer button of the same name has taken it over. */
  private release(): VideoPoint | null {
    const point = this.registry.getVideo(this.name);
    if (point?.videoStat !== this.requestReport) return null;
    this.registry.removeVideo(this.name);
    return point;
  }
}
