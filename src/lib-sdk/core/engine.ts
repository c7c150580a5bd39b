/* Chooses the adapters for the running engine, once, when the SDK loads. */
import { native, storage } from '@/engine';
import { createTirnBridge } from '../second-engine/bridge';
import { findTirn } from '../second-engine/runtime';
import { TirnFileUtils } from '../second-engine/TirnFileUtils';
import { TirnNativeHelper } from '../second-engine/TirnNativeHelper';
import { TirnSys } from '../second-engine/TirnSys';
import { log, warn } from './Console';
import { FileUtils } from './FileUtils';
import { SkeloCallNativeStaticMethod, SkeloFileUtils, SkeloSys } from './skelo';
import { SysApi, type StaticCall } from './SysApi';

/**
 * NONE is 0 and therefore falsy.
 */
export enum Engine {
  NONE,
  SKELO,
  TIRN,
}

/**
 * One matching set for a single engine. `store` is missing when there is no engine to keep data.
 */
interface Adapters {
  readonly type: Engine;
  readonly call: StaticCall;
  readonly sys: SysApi;
  readonly files: FileUtils;
  readonly store?: Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>;
}

/**
 * Tries Skelo first, then Tirn, and otherwise returns adapters that do nothing, so the exports
 * below exist in each case.
 */
function chooseAdapters(): Adapters {
  if (native.bridge) {
    return {
      type: Engine.SKELO,
      call: SkeloCallNativeStaticMethod,
      sys: new SkeloSys(),
      files: new SkeloFileUtils(),
      store: {
        getItem: (key) => storage.get(key),
        setItem: (key, text) => storage.set(key, text),
        removeItem: (key) => storage.remove(key),
        clear: () => storage.clear(),
      },
    };
  }
  const tirn = findTirn();
  // This call returns undefined, which makes `hostMethod` answer with its fallback.
  if (!tirn) return { type: Engine.NONE, call: () => undefined, sys: new SysApi(), files: new FileUtils() };
  // The helper needs the bridge, and the system and file adapters share that one helper, so this
  // order matters.
  const call = createTirnBridge(tirn.runtime);
  const helper = new TirnNativeHelper(tirn, call);
  return {
    type: Engine.TIRN,
    call,
    sys: new TirnSys(tirn, helper),
    files: new TirnFileUtils(tirn.runtime, helper),
    store: tirn.localStorage,
  };
}

/**
 * Runs once on import; a bridge that appears later isn't noticed.
 */
const { type, call, sys, files, store } = chooseAdapters();

export const engine_type = type;
export const Sys = sys;
export const NativeFileUtils = files;
/** Neither logs nor catches. Only the console forwarder needs that. */
export const rawStaticCall = call;

/**
 * Values are stored as text, so true is read back as "true". Without a store, writes are dropped
 * and reads give null, the same as for a missing key.
 */
export const LocalStorage = {
  setItem: (key: string, value: string | number | boolean): void => store?.setItem(key, String(value)),
  getItem: (key: string): string | null => store?.getItem(key) ?? null,
  removeItem: (key: string): void => store?.removeItem(key),
  clear: (): void => store?.clear(),
};

/**
 * Returns undefined if the host throws. Arguments and results are not logged: they include passwords, user
 * records and whole saves.
 */
export const callStaticMethod: StaticCall = (className, methodName, ...args) => {
  // Logged before the call, so the name is on record even if the host never returns.
  log('Call Start', className, methodName);
  try {
    return call(className, methodName, ...args);
  } catch (error) {
    warn('callStaticMethod error', className, methodName, error);
    // `hostMethod` replaces this undefined with its fallback, so API callers see a neutral value,
    // not an exception.
    return undefined;
  }
};
