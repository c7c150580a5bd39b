import type { Fields } from '../core/payload';

/** Keeps the fields that are set: numbers from 0 up and non-empty strings. */
export function setFields<T extends object>(fields: T): Partial<T> {
  const isSet = (value: unknown) => (typeof value === 'number' ? value >= 0 : Boolean(value));
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => isSet(value))) as Partial<T>;
}

/** Counts seconds of play and reports them in slices. */
export class StatisticTime {
  statistic_total_time = 0;
  /** The total at the last report. */
  statistic_upload_time = 0;

  /** Counts one second and returns the seconds not reported yet. */
  tick(): number {
    return ++this.statistic_total_time - this.statistic_upload_time;
  }

  /** Returns the seconds not reported yet and marks them as reported. */
  take(): number {
    const seconds = this.statistic_total_time - this.statistic_upload_time;
    this.statistic_upload_time = this.statistic_total_time;
    return seconds;
  }

  clear(reportedSeconds = 0): void {
    this.statistic_total_time = this.statistic_upload_time = reportedSeconds;
  }
}

/** The current mode and level. Events carry the fields that are set, in this order. */
export class GameModeInfo {
  mode_name = '';
  mode_difficulty = -1;
  mode_maxscore = -1;
  mode_startnum = -1;
  mode_maxnum = -1;
  mode_level = -1;
  mode_level_name = '';
  mode_level_error = -1;
  mode_level_skin = '';
  mode_level_progress = -1;
  mode_level_score = -1;
}

export interface ActivityInfo {
  readonly activity_name: string;
  readonly activity_mode: string;
  readonly activity_step_old: number;
  readonly activity_param: string;
}

export function activityFields(activity?: ActivityInfo | null): Fields {
  if (!activity?.activity_name) return {};
  const { activity_param, ...rest } = activity;
  return { ...rest, ...setFields({ activity_param }) };
}
