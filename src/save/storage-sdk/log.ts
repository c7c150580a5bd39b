const TAG = '【VSStorageSDK】';

/** The storage kit logs for itself: it serves other games too. */
export const log = {
  info: (...args: unknown[]): void => console.log(TAG, ...args),
  warn: (...args: unknown[]): void => console.warn(TAG, ...args),
  error: (...args: unknown[]): void => console.error(TAG, ...args),
};
