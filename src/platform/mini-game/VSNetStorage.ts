import { platform } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { ObjectUtils } from '@/core/ObjectUtils';
import { SingletonMgr } from '@/core/SingletonMgr';
import type { PlatformSdk } from './storage-sdk/StorageNet';
import { LoadEvent } from './storage-sdk/StorageRecord';
import { VSStorageSDK } from './storage-sdk/VSStorageSDK';

type Modules = Map<string, Map<string, unknown>>;

/** A cloud key-value store, grouped by module, on mini-game hosts. It stays empty on other platforms. */
class CloudValues extends SingletonMgr {
  private _moduleData: Modules = new Map();

  /** Resolves to false if the cloud was unreachable, in which case the player's cloud data is unknown. */
  async init(appId: number, memId: string, sdk: PlatformSdk | null): Promise<boolean> {
    if (!platform.isMiniGame) return true;
    await VSStorageSDK.init(appId, memId, sdk);
    const loaded = (await this._load()) || (await this._load());
    if (loaded) this._moduleData = read(VSStorageSDK.storageMgr.get());
    return loaded;
  }

  getStorage(module: string, key: string): unknown {
    return this._moduleData.get(module)?.get(key);
  }

  /** Resolves to whether the save was accepted. The upload follows later. */
  setStorage(module: string, key: string, value: unknown): Promise<boolean> {
    const values = this._moduleData.get(module) ?? new Map<string, unknown>();
    this._moduleData.set(module, values.set(key, value));
    return VSStorageSDK.storageMgr.save(write(this._moduleData));
  }

  clear(): Promise<boolean> {
    this._moduleData.clear();
    return VSStorageSDK.storageMgr.save('', true);
  }

  private async _load(): Promise<boolean> {
    let reachedCloud = true;
    await VSStorageSDK.storageMgr.load({
      loadEventCallback: (event) => {
        LogMgr.error('[VSNetStorage] loadErrorCallback', event);
        if (event === LoadEvent.NetLoadError || event === LoadEvent.NetLoadTimeout) reachedCloud = false;
      },
    });
    return reachedCloud;
  }
}

const write = (modules: Modules): string =>
  JSON.stringify(
    Object.fromEntries(Array.from(modules, ([name, values]) => [name, ObjectUtils.mapToObject(values)])),
  );

/** Returns an empty map for invalid data. */
function read(data: unknown): Modules {
  try {
    const modules = Object.entries(
      JSON.parse(String(data || '{}')) as Record<string, Record<string, unknown>>,
    );
    return new Map(modules.map(([name, values]) => [name, ObjectUtils.objectToMap(values)]));
  } catch {
    return new Map();
  }
}

export const VSNetStorage = CloudValues.getInstance();
