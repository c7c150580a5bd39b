import { log } from '../core/Console';
import { callStaticMethod, Sys } from '../core/engine';
import { Android_SDKPlug, IOS_SDKCLASS } from '../core/SysApi';

interface ApiClass<Api extends object = object> {
  /** Stated explicitly, because minification renames classes. */
  readonly apiName: string;
  new (): Api;
}

const instances = new Map<string, object>();
let supported: boolean | undefined;

function probe(): boolean {
  const os = Sys.getOS();
  if (os === Sys.OS_IOS) return typeof callStaticMethod(IOS_SDKCLASS, 'GetLocaleOnlyLanguage') === 'string';
  if (os !== Sys.OS_ANDROID) return false;
  const result = callStaticMethod(Android_SDKPlug, 'getPackageName', '()Ljava/lang/String;');
  // Android's reflection reports a missing class or method in the result.
  return typeof result === 'string' && !/ClassNotFoundException|NoSuchMethodException/.test(result);
}

/** The instance of a class is created on first use; a name resolves only once that has happened. */
function getApi<Api extends object>(type: ApiClass<Api>): Api;
function getApi(name: string): object | undefined;
function getApi(key: ApiClass | string): object | undefined {
  if (typeof key === 'string') return instances.get(key);
  if (!instances.has(key.apiName)) {
    instances.set(key.apiName, new key());
    log(key.apiName, 'init');
  }
  return instances.get(key.apiName);
}

/** Knows whether a native host responds, and keeps one instance of each API class. */
export const ApiUtil = {
  isAppAndroid: false,
  isAppIOS: false,
  getApi,

  init(apis: readonly ApiClass[]): void {
    const os = ApiUtil.isSupport() && Sys.getOS();
    ApiUtil.isAppAndroid = os === Sys.OS_ANDROID;
    ApiUtil.isAppIOS = os === Sys.OS_IOS;
    for (const api of apis) getApi(api);
  },

  /** Probes the host once; the result holds for the whole run. */
  isSupport(): boolean {
    if (supported === undefined) {
      supported = probe();
      if (!supported) log('isSupport 不支持');
    }
    return supported;
  },
};
