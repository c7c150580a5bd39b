import type { HallDayResetData } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';

/** The day's counters. Starts a new day first if the game was left open past midnight. */
export function today(): HallDayResetData {
  HallMgr.CheckNextResetTime();
  return HallMgr.hallDayResetData;
}
