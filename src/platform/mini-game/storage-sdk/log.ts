const TAG = '【VSStorageSDK】';

/** The storage SDK is independent of the game, so it doesn't use `LogMgr`. */
export const log = {
  info: (...args: unknown[]): void => console.log(TAG, ...args),
  warn: (...args: unknown[]): void => console.warn(TAG, ...args),
  error: (...args: unknown[]): void => console.error(TAG, ...args),
};
