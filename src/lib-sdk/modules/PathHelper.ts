const ASSETS_FLAG = '@assets';

const lastSeparator = (path: string) => Math.max(path.lastIndexOf('/'), path.lastIndexOf('\\'));

/** Functions on path strings. Both "/" and "\" count as separators. */
export const PathHelper = {
  /** The prefix of a path inside the app package. */
  ASSETS_FLAG,
  separate: '/',

  normal: (path: string, separator = '/'): string => path.replace(/[/\\]+/g, separator),

  join: (...parts: string[]): string => parts.join('/'),

  /** Appends a separator unless the path is empty or already ends with one. */
  asDirectory: (path: string): string => (/(^|[/\\])$/.test(path) ? path : `${path}/`),

  /** Everything after the last dot of the whole path. */
  getFileExt: (path: string): string => (path.includes('.') ? path.slice(path.lastIndexOf('.') + 1) : ''),

  getFileName: (path: string): string => path.slice(lastSeparator(path) + 1),

  /** The file name up to its first dot. */
  getMainFileName: (path: string): string => PathHelper.getFileName(path).split('.')[0],

  /** Judged by the name alone: a file has a dot in its last part. */
  isFile: (path: string): boolean => PathHelper.getFileName(path).includes('.'),

  isDir: (path: string): boolean => !PathHelper.isFile(path),

  /** A path without any dot is taken to be a directory already. */
  getDir(path: string): string {
    const end = lastSeparator(path);
    return path.includes('.') && end >= 0 ? path.slice(0, end) : path;
  },

  assetsToNormal: (path: string): string =>
    path.startsWith(ASSETS_FLAG) ? path.slice(ASSETS_FLAG.length).replace(/^[/\\]/, '') : path,
};
