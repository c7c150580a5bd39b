/*
 * Gives the SDK file access on the second engine, treating packaged files as read-only and passing
 * other files to the runtime. Reading, listing and removing first resolve the path against the
 * search folders, to which `init` adds the app bundle; writing uses the path as given. Packaged
 * files are reached through the native helper or a separate runtime call, with the package prefix
 * or bundle path stripped. Without a runtime, most operations report an empty result or failure
 * instead of throwing.
 */
import { log, warn } from '../core/Console';
import { FileUtils } from '../core/FileUtils';
import { PathHelper } from '../modules/PathHelper';
import type { TirnRuntime, TirnStat } from './runtime';
import type { TirnNativeHelper } from './TirnNativeHelper';

const { ASSETS_FLAG, assetsToNormal } = PathHelper;
const IOS_PACKAGES = '/private/var/containers/Bundle/Application';
const READ_ONLY = 'assets readonly';
/** Packaged files have no stat of their own. */
const PACKAGED_STAT = { size: 100, mtime: '2024-05-14T02:15:37.000Z' };

/** Files inside the app package are read-only. */
const isPackaged = (path: string) =>
  path.startsWith(ASSETS_FLAG) || path.startsWith(IOS_PACKAGES) || path.includes('.app');

/**
 * Returns false so that a caller can warn and report failure in one expression.
 */
function refuse(...warning: string[]): false {
  warn(...warning);
  return false;
}

/** The file adapter for the second engine. */
export class TirnFileUtils extends FileUtils {
  /**
   * Absolute folders without duplicates, each ending in a separator. They are searched in the
   * order of adding, so an earlier folder wins.
   */
  private readonly searchPathArr: string[] = [];

  constructor(
    private readonly runtime: TirnRuntime | undefined,
    private readonly helper: TirnNativeHelper,
  ) {
    super();
  }

  override init(): void {
    super.init();
    const bundlePath = this.helper.getBundlePath();
    if (bundlePath) this.addSearchPath(bundlePath);
    log('searchPathArr =>', this.searchPathArr);
  }

  override getWritablePath(): string {
    return this.runtime ? `${this.runtime.cachePath}/tirnsdk` : '';
  }

  /**
   * The package prefix has to count as absolute; otherwise `addSearchPath` would reject the
   * Android bundle path, and prefixed paths would be appended to the search folders.
   */
  override isAbsolutePath(path: string): boolean {
    return super.isAbsolutePath(path) || path.startsWith(ASSETS_FLAG);
  }

  override addSearchPath(path: string): boolean {
    // The final separator lets a file name be appended directly, and makes `/data` and `/data/`
    // the same entry.
    const directory = PathHelper.asDirectory(path);
    const isAbsolute = this.isAbsolutePath(directory);
    if (!isAbsolute) log('no absolute path', directory);
    else if (!this.searchPathArr.includes(directory)) this.searchPathArr.push(directory);
    return isAbsolute;
  }

  /** Returns an empty string if the file doesn't exist. */
  override fullPathForFilename(path: string): string {
    // An empty name would otherwise be tried as the search folders themselves.
    if (!path) return '';
    const candidates = this.isAbsolutePath(path) ? [path] : this.searchPathArr.map((folder) => folder + path);
    const exists = (candidate: string) =>
      isPackaged(candidate)
        ? this.helper.assetsExists(assetsToNormal(candidate))
        : this.runtime?.exists?.(candidate);
    return candidates.find(exists) ?? '';
  }

  override isFileExist(path: string): boolean {
    return this.fullPathForFilename(path) !== '';
  }

  override isDirectoryExist(path: string): boolean {
    return this.isFileExist(path);
  }

  lstatForPath(path: string): TirnStat {
    const fullPath = this.fullPathForFilename(path);
    // Packaged and missing files, and those for which the runtime gives no stat, fall back to a
    // guess from the name: `a.png` is a file, `img` a directory. A result is therefore no proof
    // that the path exists.
    const stat = fullPath && !isPackaged(fullPath) && this.runtime?.stat?.(fullPath);
    return stat || { isDirectory: PathHelper.isDir(path), isFile: PathHelper.isFile(path), ...PACKAGED_STAT };
  }

  relativeBundlePath(path: string): string {
    const bundlePath = PathHelper.normal(this.helper.getBundlePath());
    return path.startsWith(bundlePath) ? path.slice(bundlePath.length).replace(/^[/\\]/, '') : path;
  }

  /** Lists the files of all subdirectories too, depth first. */
  override listFiles(path: string): string[] {
    const directory = this.resolveInspectable('listFiles', path);
    if (!directory || !this.runtime) return [];
    // The prefix is stripped for the runtime call alone. Entries are joined to the full directory,
    // so the recursion still recognizes packaged ones.
    return this.runtime.readDirectory(assetsToNormal(directory)).flatMap((name) => {
      const entry = PathHelper.join(directory, name);
      return this.lstatForPath(entry).isDirectory ? this.listFiles(entry) : entry;
    });
  }

  override getFileSize(path: string): number {
    const fullPath = this.resolveInspectable('getFileSize', path);
    return fullPath ? this.helper.getFileSize(assetsToNormal(fullPath)) : 0;
  }

  override removeFile(path: string): boolean {
    return this.remove('removeFile', path, (fullPath) => this.runtime?.remove(fullPath) ?? false);
  }

  override removeDirectory(path: string): boolean {
    return this.remove('removeDirectory', path, (fullPath) => this.helper.deleteCacheDirectory(fullPath));
  }

  override createDirectory(path: string): boolean {
    return this.runtime?.makeDirectory(path) ?? false;
  }

  override writeStringToFile(text: string, path: string): boolean {
    return this.write(path, text);
  }

  override writeDataToFile(bytes: Uint8Array, path: string): boolean {
    return this.write(path, bytes);
  }

  override getStringFromFile(path: string): string {
    // A missing file yields an empty string, just as an empty file does.
    return new TextDecoder().decode(this.getDataFromFile(path));
  }

  override getDataFromFile(path: string): Uint8Array | undefined {
    const fullPath = this.fullPathForFilename(path);
    if (!fullPath) return void warn(path, 'no exists');
    if (!isPackaged(fullPath)) return this.runtime?.readFile(fullPath);
    const bytes = this.runtime?.readPackagedFile(this.relativeBundlePath(fullPath));
    // An empty packaged file counts as unreadable, whereas an empty ordinary file is returned as
    // the runtime gives it.
    return bytes?.length ? bytes : undefined;
  }

  override renameFile(from: string, to: string): boolean {
    // The resolved source is tested too, because a relative name may turn out to lie in the
    // package, where it couldn't be removed after copying.
    if ([from, this.fullPathForFilename(from), to].some(isPackaged)) return refuse(READ_ONLY);
    const bytes = this.getDataFromFile(from);
    // Renaming copies the whole content and then removes the source. If writing fails, the source
    // is kept; if removing fails, the result is false although the copy exists.
    return bytes !== undefined && this.write(to, bytes) && this.removeFile(from);
  }

  override saveDataToImage(pixels: Uint8Array, width: number, height: number, path: string): boolean {
    if (isPackaged(path)) return refuse(READ_ONLY);
    if (/png$/i.test(path)) return this.runtime?.savePng(pixels, width, height, path) ?? false;
    if (/jpe?g$/i.test(path)) return this.runtime?.saveJpeg(pixels, width, height, path) ?? false;
    return refuse('no support image format');
  }

  /** The full path, or an empty string for packaged files on Android, which can only be opened. */
  private resolveInspectable(operation: string, path: string): string {
    const fullPath = this.fullPathForFilename(path);
    if (!isPackaged(fullPath) || this.helper.getOS() !== 'Android') return fullPath;
    warn(`android ${operation} no suppurt assets`, path);
    return '';
  }

  private write(path: string, content: string | Uint8Array): boolean {
    if (isPackaged(path)) return refuse(READ_ONLY);
    return this.runtime?.writeFile(path, content) ?? false;
  }

  private remove(operation: string, path: string, remove: (fullPath: string) => boolean): boolean {
    const fullPath = this.fullPathForFilename(path);
    // A path that doesn't exist counts as removed.
    if (!fullPath) return true;
    return isPackaged(fullPath) ? refuse(`${operation} assets no support`, path) : remove(fullPath);
  }
}
