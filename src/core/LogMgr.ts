import { SingletonMgr } from './SingletonMgr';

const TAG = '[game-logger]';

/** The tagged log. Its debug channel falls silent in published builds and headless runs. */
class Log extends SingletonMgr {
  /** Set once the configuration is known; before that, debug lines are written. */
  quiet = false;

  debug(...args: unknown[]): void {
    if (!this.quiet) console.log(TAG, ...args);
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
