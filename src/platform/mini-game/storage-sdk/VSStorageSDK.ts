import { log } from './log';
import { StorageManager } from './StorageManager';
import type { PlatformSdk } from './StorageNet';
import { LoadEvent } from './StorageRecord';

/** Keeps one versioned record of a player on the device and in the cloud. */
export const VSStorageSDK = {
  version: '1.0.4',
  versionDescribe: '增加加载完成回调',
  LoadEvent,
  storageMgr: new StorageManager(),

  async init(appId: number | string, memId: string, sdk: PlatformSdk | null): Promise<void> {
    log.info('【版本】', VSStorageSDK.version, VSStorageSDK.versionDescribe);
    VSStorageSDK.storageMgr.init(appId, memId, sdk);
  },

  setStorageKey(key?: string): void {
    VSStorageSDK.storageMgr.setStorageKey(key);
  },
};
