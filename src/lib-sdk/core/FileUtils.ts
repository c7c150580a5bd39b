/*
 * Wraps the engine's file system so that callers needn't check whether there is one. The base
 * class works alone, as in a run without an engine, and subclasses supply the native object or
 * override methods such as `getWritablePath`.
 */
import type { NativeFiles } from '@/engine';

/** The SDK's file operations. Each is passed to the native file system; without one it fails with a neutral result. */
export class FileUtils {
  constructor(protected readonly imp?: NativeFiles) {}

  /** Creates the SDK's writable folder. */
  init(): void {
    // The base class has an empty writable path, so nothing is created unless a subclass returns a
    // real folder.
    const folder = this.getWritablePath();
    if (folder && !this.isDirectoryExist(folder)) this.createDirectory(folder);
  }

  getWritablePath(): string {
    return '';
  }

  /** Resolves a resource path to the full path of its file. */
  rawUrl(path: string): string {
    // Goes through `this`, so a subclass that overrides `fullPathForFilename` changes this method
    // too.
    return this.fullPathForFilename(path);
  }

  /**
   * Only a leading slash or backslash counts: "/a" is absolute, "C:/a" and an empty path are not.
   */
  isAbsolutePath(path: string): boolean {
    return /^[/\\]/.test(path);
  }

  addSearchPath(_path: string): boolean {
    return false;
  }

  saveDataToImage(_pixels: Uint8Array, _width: number, _height: number, _path: string): boolean {
    return false;
  }

  /**
   * Without a native file system the path comes back unchanged.
   */
  fullPathForFilename(path: string): string {
    return this.imp?.fullPathForFilename(path) ?? path;
  }

  isFileExist(path: string): boolean {
    return this.imp?.isFileExist(path) ?? false;
  }

  isDirectoryExist(path: string): boolean {
    return this.imp?.isDirectoryExist(path) ?? false;
  }

  listFiles(path: string): string[] {
    return this.imp?.listFiles(path) ?? [];
  }

  getFileSize(path: string): number {
    return this.imp?.getFileSize(path) ?? 0;
  }

  /**
   * `??` keeps an empty string from a real file, so empty and unavailable files look the same
   * here.
   */
  getStringFromFile(path: string): string {
    return this.imp?.getStringFromFile(path) ?? '';
  }

  /**
   * Undefined marks missing data, unlike the empty string of `getStringFromFile`.
   */
  getDataFromFile(path: string): Uint8Array | undefined {
    return this.imp?.getDataFromFile(path);
  }

  writeStringToFile(text: string, path: string): boolean {
    return this.imp?.writeStringToFile(text, path) ?? false;
  }

  writeDataToFile(bytes: Uint8Array, path: string): boolean {
    return this.imp?.writeDataToFile(bytes, path) ?? false;
  }

  renameFile(from: string, to: string): boolean {
    return this.imp?.renameFile(from, to) ?? false;
  }

  removeFile(path: string): boolean {
    return this.imp?.removeFile(path) ?? false;
  }

  createDirectory(path: string): boolean {
    return this.imp?.createDirectory(path) ?? false;
  }

  removeDirectory(path: string): boolean {
    return this.imp?.removeDirectory(path) ?? false;
  }
}
