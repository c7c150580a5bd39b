const TAG = '[SDK]';

const channel =
  (level: 'log' | 'warn' | 'error') =>
  (...args: unknown[]): void => {
    if (Console.enable) console[level](args.map(String).join(' '));
  };

/** The SDK's logger. Each call writes a single string, because native consoles print only the first argument. */
export const Console = {
  enable: true,
  log: channel('log'),
  warn: channel('warn'),
  error: channel('error'),
};

export const trace = (tag: string, ...args: unknown[]): void => Console.log(tag, ...args);

export const log = (...args: unknown[]): void => trace(TAG, ...args);
export const warn = (...args: unknown[]): void => Console.warn(TAG, ...args);
export const logError = (...args: unknown[]): void => Console.error(TAG, ...args);
