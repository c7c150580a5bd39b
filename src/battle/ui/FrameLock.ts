import { frames, setFrameRate } from '@/engine';
import { LogMgr } from '@/core/LogMgr';

/** Pictures a second. */
const FULL = 59;
const HALF = 30;
/** Seconds of nothing but slow pictures. */
const PATIENCE = 10;

/** A device that can't keep up draws half as often, for the rest of the battle. The updates keep their pace. */
export class FrameLock {
  private islocktime = PATIENCE;

  isLockFrame(dt: number): void {
    if (this.islocktime <= 0) return;
    this.islocktime = frames.time >= 1 / HALF ? this.islocktime - dt : PATIENCE;
    if (this.islocktime > 0) return;
    LogMgr.info('触发锁帧');
    setFrameRate(HALF);
  }

  release(): void {
    setFrameRate(FULL);
  }
}
