import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { Countdown } from '@/hall/Countdown';
import { HallMgr } from '@/save/HallMgr';

/** Starts a new day if one is due and calls `refresh`: now, and again whenever the countdown reaches midnight. */
export function countDownToMidnight(countdown: Countdown, refresh: () => void): void {
  // The seconds are rounded down, so one more is needed to end after the reset.
  const seconds = HallMgr.CheckNextResetTime() + 1;
  HallMgr.CheckTaskTime();
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  refresh();
  countdown.run(seconds * 1000, () => countDownToMidnight(countdown, refresh));
}
