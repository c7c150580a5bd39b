import { clock } from '@/engine';
import { getI18NText2 } from './LocalizationManager';

export type TimeFormat = 'HH:mm:ss' | 'mm:ss';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');
const today = () => new Date(clock.now());

function sundayBefore(time: number): number {
  const date = new Date(time);
  return date.setDate(date.getDate() - date.getDay());
}

/** Countdowns, and the device's clock and calendar. Times are milliseconds since 1970. */
export const TimeUtils = {
  HH_MM_SS: 'HH:mm:ss',
  MM_SS: 'mm:ss',

  /** The largest unit doesn't wrap: hours may exceed 23, or minutes 59 if the format has no hours. */
  secondsToDate(seconds: number, format: TimeFormat = 'HH:mm:ss'): string {
    const parts = [seconds / 60, seconds % 60];
    if (format === 'HH:mm:ss') parts.splice(0, 1, seconds / 3600, (seconds % 3600) / 60);
    return parts.map(twoDigits).join(':');
  },

  /** Formats a duration in milliseconds. If the format has no hours, they are dropped. */
  formatTimestamp(span: number, format: TimeFormat = 'HH:mm:ss'): string {
    return TimeUtils.secondsToDate((format === 'mm:ss' ? span % HOUR : span) / 1000, format);
  },

  getNowTimeStamp: (): number => clock.now(),

  /** In whole seconds. */
  getNow: (): number => Math.floor(clock.now() / 1000),

  timeStampToDate(time: number): string {
    const date = new Date(time);
    return getI18NText2('{1}年{2}月{3}日', [date.getFullYear(), date.getMonth() + 1, date.getDate()]);
  },

  getNowTimeShow(): string {
    const now = today();
    return [now.getHours(), now.getMinutes(), now.getSeconds()].join(':');
  },

  isSameDay: (a: number, b: number): boolean => new Date(a).toDateString() === new Date(b).toDateString(),

  /** A week begins on Sunday. */
  areInSameWeek: (a: number, b: number): boolean => TimeUtils.isSameDay(sundayBefore(a), sundayBefore(b)),

  /** 0 on Sunday. */
  getDayOfWeek: (): number => today().getDay(),

  /** 1 on 1 January. Counts calendar days, because daylight saving time makes one day shorter. */
  getTodayOfYear(): number {
    const now = today();
    const year = now.getFullYear();
    return (Date.UTC(year, now.getMonth(), now.getDate()) - Date.UTC(year, 0, 0)) / DAY;
  },

  getDistanceToMidnight: (): string => TimeUtils.formatTimestamp(today().setHours(24, 0, 0, 0) - clock.now()),
} as const;
