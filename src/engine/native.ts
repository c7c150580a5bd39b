import type { Platform } from './platform';

/** Synchronous access to the device's file system. Paths are absolute unless a search path resolves them. */
export interface NativeFiles {
  getWritablePath(): string;
  addSearchPath(path: string): void;
  fullPathForFilename(path: string): string;
  isFileExist(path: string): boolean;
  isDirectoryExist(path: string): boolean;
  listFiles(path: string): string[];
  getFileSize(path: string): number;
  getStringFromFile(path: string): string;
  getDataFromFile(path: string): Uint8Array | undefined;
  writeStringToFile(text: string, path: string): boolean;
  writeDataToFile(bytes: Uint8Array, path: string): boolean;
  renameFile(from: string, to: string): boolean;
  removeFile(path: string): boolean;
  createDirectory(path: string): boolean;
  removeDirectory(path: string): boolean;
}

/** The object that an Android or iOS app injects as the global `nativeBridge` before the page's scripts run. */
export interface NativeBridge {
  readonly os: 'Android' | 'iOS';
  /** Calls a static method of the app and returns its result synchronously. */
  callStaticMethod(className: string, methodName: string, ...args: unknown[]): unknown;
  /** 0: offline, 1: Wi-Fi or cable, 2: mobile data. */
  getNetworkType?(): number;
  readonly files?: NativeFiles;
}

export const native = { bridge: null as NativeBridge | null };

/** Detects a native app or a mini-game host by the global it injects. Call it once, at start-up. */
export function hostProfile(): Partial<Platform> {
  const { nativeBridge, mg } = globalThis as { nativeBridge?: NativeBridge; mg?: object };
  if (nativeBridge) {
    native.bridge = nativeBridge;
    return { isBrowser: false, isNative: true, os: nativeBridge.os, channel: 'app' };
  }
  return mg ? { isBrowser: false, isMiniGame: true, channel: 'mini-game' } : {};
}
