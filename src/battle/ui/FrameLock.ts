import { frames, setFrameRate } from '@/engine';
import { LogMgr } from '@/core/LogMgr';

/** Frame rates. */
const FULL_RATE = 59;
const HALF_RATE = 30;
/** The rate is halved after this many seconds of consecutive slow frames. */
const SLOW_SECONDS = 10;

/**
 * Halves the drawing rate for the rest of the battle on a device that can't keep up. Game updates are
 * unaffected.
 */
export class FrameLock {
  private islocktime = SLOW_SECONDS;

  /** Despite its name, this counts the slow frames. Call it in every update. */
  isLockFrame(dt: number): void {
    if (this.islocktime <= 0) return;
    this.islocktime = frames.time >= 1 / HALF_RATE ? this.islocktime - dt : SLOW_SECONDS;
    if (this.islocktime > 0) return;
    LogMgr.info('触发锁帧');
    setFrameRate(HALF_RATE);
  }

  release(): void {
    setFrameRate(FULL_RATE);
  }
}
