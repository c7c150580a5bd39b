import { loadedBundles, type Progress } from '@/engine';

/** How some hosts tell of a download. */
interface ByteReport {
  readonly totalBytesWritten: number;
  readonly totalBytesExpectedToWrite: number;
}

export const CCUtils = {
  /** Frees every asset that nobody holds. Each is fetched again at its next use. */
  tryReleaseUnusedMemory(): void {
    for (const bundle of loadedBundles()) bundle.release();
  },

  /** Takes the reports of a download in either form. */
  safeOnProgress:
    (callback: Progress) =>
    (report: number | ByteReport, total = 0): void => {
      if (typeof report === 'number') callback(report, total);
      else callback(report.totalBytesWritten, report.totalBytesExpectedToWrite);
    },
};
