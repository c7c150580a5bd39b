import { platform } from '@/engine';
import { SingletonMgr } from './SingletonMgr';

const TAG = '[game-logger]';

/** The tagged logger. `debug` only prints in the developer profile. */
class Log extends SingletonMgr {
  /** For tools and tests: print only warnings and errors. */
  quiet = false;

  debug(...args: unknown[]): void {
    if (platform.devTools && !this.quiet) console.log(TAG, ...args);
  }

  info(...args: unknown[]): void {
    if (!this.quiet) console.info(TAG, ...args);
  }

  warn(...args: unknown[]): void {
    console.warn(TAG, ...args);
  }

  error(...args: unknown[]): void {
    console.error(TAG, ...args);
  }
}

export const LogMgr = Log.getInstance();
