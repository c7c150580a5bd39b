import { clock } from '@/engine';
import { log } from '../core/Console';
import { NativeFileUtils as files } from '../core/engine';
import { PathHelper } from './PathHelper';

function read(path: string): Uint8Array | undefined {
  const fullPath = files.fullPathForFilename(path);
  if (!files.isFileExist(fullPath)) return void log('传入的路径错误 文件不存在', fullPath);
  const bytes = files.getDataFromFile(fullPath);
  if (!bytes) log('path 资源读取失败', path);
  return bytes;
}

/** Empties the folder, so that only the newest copy takes up space, and returns a new file path in it. */
function tempPath(folderName: string, suffix: string): string {
  const folder = PathHelper.asDirectory(AppLogic.getPublicDir()) + folderName;
  if (files.isDirectoryExist(folder)) files.removeDirectory(folder);
  files.createDirectory(folder);
  return `${folder}/__JS_Temp_Pic${clock.now()}${suffix}`;
}

/** Temporary copies of local images for the native share sheet. An empty path means that the copy failed. */
export const AppLogic = {
  getPublicDir: (): string => files.getWritablePath(),

  /** Copies a ".dat" file to one with its real extension. Other local files are returned unchanged. */
  decodeLocalFile(path: string, extension: string): string {
    if (path.startsWith('http')) {
      log('不是本地资源', path);
      return '';
    }
    if (!path.endsWith('dat')) {
      log('文件本身不加密 =>', path);
      return path;
    }
    const target = tempPath('__jsTempPic1', `.${extension}`);
    if (AppLogic.copyFile(path, target)) return target;
    log('写入失败', target);
    return '';
  },

  copyFile(source: string, target: string): boolean {
    const bytes = read(source);
    if (!bytes) return false;
    if (files.isFileExist(target)) files.removeFile(target);
    return files.writeDataToFile(bytes, target);
  },

  /** Copies a file out of the app package; the source stays. */
  moveFileToTemp(path: string): string {
    const bytes = path && read(path);
    if (!bytes) return '';
    const target = tempPath('__jsTempPic3', PathHelper.isFile(path) ? `.${PathHelper.getFileExt(path)}` : '');
    return files.writeDataToFile(bytes, target) ? target : '';
  },
};
