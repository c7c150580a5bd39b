import { loadedBundles, type Progress } from '@/engine';

/** The download progress format of some hosts. */
interface ByteReport {
  readonly totalBytesWritten: number;
  readonly totalBytesExpectedToWrite: number;
}

export const CCUtils = {
  /** Frees every unreferenced asset. Each is fetched again on its next use. */
  tryReleaseUnusedMemory(): void {
    for (const bundle of loadedBundles()) bundle.release();
  },

  /** Accepts download progress in either format. */
  safeOnProgress:
    (callback: Progress) =>
    (report: number | ByteReport, total = 0): void => {
      if (typeof report === 'number') callback(report, total);
      else callback(report.totalBytesWritten, report.totalBytesExpectedToWrite);
    },
};
