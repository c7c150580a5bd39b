const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

export const TimeUtils = {
  HH_MM_SS: 'HH:mm:ss',
  MM_SS: 'mm:ss',

  /** Hours, or minutes where the format has no hours, go on past their usual end. */
  secondsToDate(seconds: number, format: 'HH:mm:ss' | 'mm:ss' = 'HH:mm:ss'): string {
    const parts = [seconds / 60, seconds % 60];
    if (format === 'HH:mm:ss') parts.splice(0, 1, seconds / 3600, (seconds % 3600) / 60);
    return parts.map(twoDigits).join(':');
  },

  /** On the device's calendar. */
  isSameDay: (a: number, b: number): boolean => new Date(a).toDateString() === new Date(b).toDateString(),
} as const;
