/** The reporting state of one button that offers a rewarded video. */
export interface VideoPoint {
  /** Only buttons that currently offer a video are judged. */
  isVideo: boolean;
  /** The button counts as shown. */
  curStatus: boolean;
  /** The funnel stages sent since it was shown. */
  curCreateStat: boolean;
  curValidStat: boolean;
  /** Asks the button's helper for a report, at once or after a short delay. */
  videoStat?: (now: boolean) => void;
  videoHelper?: object;
}

const NOT_SHOWN = { curStatus: false, curCreateStat: false, curValidStat: false };

export const newVideoPoint = (fields: Partial<VideoPoint>): VideoPoint => ({
  isVideo: true,
  ...NOT_SHOWN,
  ...fields,
});

export function resetVideoPoint(point: VideoPoint): void {
  Object.assign(point, NOT_SHOWN);
}
