/* The SDK's adapters for the game's own engine, which the SDK calls Skelo. */
import { hostEvents, native, platform } from '@/engine';
import { log, warn } from './Console';
import { FileUtils } from './FileUtils';
import { SysApi, type StaticCall } from './SysApi';

/**
 * The bridge is looked up on every call, and without one the result is undefined instead of an
 * error.
 */
export const SkeloCallNativeStaticMethod: StaticCall = (...args) => native.bridge?.callStaticMethod(...args);

export class SkeloSys extends SysApi {
  override getOS(): string {
    return platform.os;
  }

  override getNetworkType(): number {
    // A reported 0 is kept, because `??` falls back to the base class only on null or undefined.
    return native.bridge?.getNetworkType?.() ?? super.getNetworkType();
  }

  override onShow(callback: () => void, target?: object): void {
    hostEvents.on('show', callback, target);
  }

  override onHide(callback: () => void, target?: object): void {
    hostEvents.on('hide', callback, target);
  }

  override offShow(callback: () => void, target?: object): void {
    hostEvents.off('show', callback, target);
  }

  override offHide(callback: () => void, target?: object): void {
    hostEvents.off('hide', callback, target);
  }
}

export class SkeloFileUtils extends FileUtils {
  constructor() {
    // Reads the bridge's file object once; without a bridge it is undefined.
    super(native.bridge?.files);
  }

  override getWritablePath(): string {
    // With a writable path of "/data" the result is "/data/skelosdk"; without a file object it is
    // empty.
    return this.imp ? `${this.imp.getWritablePath()}/skelosdk` : '';
  }

  override addSearchPath(path: string): boolean {
    this.imp?.addSearchPath(path);
    return true;
  }

  /** Looks the file up in the app's "resources" folder. Returns an empty string if it isn't there. */
  override rawUrl(path: string): string {
    // "a.png" and "resources/a.png" both lead to "resources/a.png", since the prefix is added only
    // where it is missing.
    const fullPath = this.fullPathForFilename(path.startsWith('resources/') ? path : `resources/${path}`);
    if (this.isFileExist(fullPath)) return fullPath;
    warn('rawUrl fail', path);
    return '';
  }

  override saveDataToImage(): boolean {
    log('Skelo no support saveDataToImage');
    return false;
  }
}
