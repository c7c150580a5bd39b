import type { Component } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { HallDayResetData } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';

/** The day's counters. Starts a new day first if the game was left open past midnight. */
export function today(): HallDayResetData {
  HallMgr.CheckNextResetTime();
  return HallMgr.hallDayResetData;
}

/** Announces each new day. Polls the clock, because timers stand still in a hidden tab. */
export function announceNewDays(owner: Component): void {
  let announced = today();
  owner.schedule(() => {
    const day = today();
    // Each daily reset replaces the record.
    if (day === announced) return;
    announced = day;
    EventMgr.dispatchEvent(EVENT_TYPE.New_Day);
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  }, 1);
}
