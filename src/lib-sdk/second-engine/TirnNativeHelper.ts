/*
 * Answers file queries with static calls to the Android or iOS host, chosen anew at each call from
 * the engine's browser flags. On any other system no host call is made, and the results are false,
 * 0 or an empty path.
 */
import { warn } from '../core/Console';
import { Android_SDKPlug, IOS_SDKCLASS, type StaticCall } from '../core/SysApi';
import { PathHelper } from '../modules/PathHelper';
import type { TirnEngine } from './runtime';

/** File operations that the second engine's runtime lacks and the host provides. */
export class TirnNativeHelper {
  constructor(
    private readonly engine: TirnEngine,
    private readonly call: StaticCall,
  ) {}

  getOS(): 'Android' | 'iOS' | 'none' {
    const { onAndroid, onIOS } = this.engine.browser;
    if (onAndroid || onIOS) return onAndroid ? 'Android' : 'iOS';
    warn('Tirn OS None');
    return 'none';
  }

  assetsExists(path: string): boolean {
    if (this.getOS() !== 'iOS') return Boolean(this.callWithPath('assetExists', 'Z', null, path));
    const fullPath = /^[/\\]/.test(path) ? path : PathHelper.join(this.getBundlePath(), path);
    // An empty path would otherwise test the bundle folder itself.
    return path !== '' && Boolean(this.engine.runtime?.exists?.(fullPath));
  }

  getFileSize(path: string): number {
    return Number(this.callWithPath('getFileSize', 'J', 'getFileSize:', path) ?? 0);
  }

  deleteCacheDirectory(path: string): boolean {
    return Boolean(this.callWithPath('deleteCacheDirectory', 'Z', 'removeDirectory:', path));
  }

  getBundlePath(): string {
    const os = this.getOS();
    if (os === 'iOS') return String(this.call(IOS_SDKCLASS, 'getBundlePath') ?? '');
    return os === 'Android' ? PathHelper.ASSETS_FLAG : '';
  }

  private callWithPath(android: string, result: 'Z' | 'J', ios: string | null, path: string): unknown {
    const os = this.getOS();
    // Android needs a JNI signature: one string goes in, and `Z` (boolean) or `J` (long) comes
    // out, as in `(Ljava/lang/String;)J` for a file size. A null `ios` marks an operation without
    // an iOS call.
    if (os === 'Android') return this.call(Android_SDKPlug, android, `(Ljava/lang/String;)${result}`, path);
    return os === 'iOS' && ios ? this.call(IOS_SDKCLASS, ios, path) : undefined;
  }
}
