import { Component, Label } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { getI18NText } from '@/core/LocalizationManager';
import { TimeUtils } from '@/core/TimeUtils';

/** Often enough that no second is skipped on the label. */
const TICK = 0.25;

/** Counts down as hh:mm:ss on its node's label. Reads the clock, so it stays right after a sleep in a hidden tab. */
export class Countdown extends Component {
  private endTime = 0;
  private duration = 0;
  private caption = '';
  private onEnd: (() => void) | null = null;

  /**
   * Replaces a running countdown. `onEnd` may start the next one, and is also called if the date is set back to before
   * the start. `caption` precedes the time.
   */
  run(milliseconds: number, onEnd: () => void, caption = ''): void {
    this.caption = caption;
    this.duration = milliseconds;
    this.endTime = CommonUtils.GetCurrTimeCount() + milliseconds;
    this.onEnd = onEnd;
    this.show(milliseconds);
    this.schedule(this.tick, TICK);
  }

  private tick(): void {
    const left = this.endTime - CommonUtils.GetCurrTimeCount();
    this.show(Math.max(0, left));
    if (left > 0 && left <= this.duration) return;
    this.unschedule(this.tick);
    this.onEnd?.();
  }

  private show(milliseconds: number): void {
    const time = TimeUtils.secondsToDate(Math.ceil(milliseconds / 1000));
    this.getComponent(Label)!.string = this.caption ? `${getI18NText(this.caption)}  ${time}` : time;
  }
}
