import { JsonAsset, TextAsset, type Asset, type AssetType } from './asset';
import { fetchDecoded } from './download';
import { http } from './http';
import { nextUpdate } from './step';

export interface FileType {
  readonly type: AssetType;
  read(bytes: Uint8Array<ArrayBuffer>): Asset | Promise<Asset>;
}

const fileTypes = new Map<string, FileType>();

/** Registers a loader for a file extension, such as ".json" or ".astc.gz". */
export function addFileType(extension: string, fileType: FileType): void {
  fileTypes.set(extension, fileType);
}

const decode = (bytes: Uint8Array) => new TextDecoder().decode(bytes);
addFileType('.json', { type: JsonAsset, read: (bytes) => new JsonAsset(JSON.parse(decode(bytes))) });
addFileType('.txt', { type: TextAsset, read: (bytes) => new TextAsset(decode(bytes)) });

/** The file's registered extension, or null. */
export function extensionOf(file: string): string | null {
  for (const extension of fileTypes.keys()) if (file.endsWith(extension)) return extension;
  return null;
}

export function fileTypeOf(extension: string): FileType {
  const found = fileTypes.get(extension);
  if (!found) throw new Error(`No file type "${extension}" is known`);
  return found;
}

/**
 * Reads a file of a bundle. In Node, its URL points to the disk. It is read synchronously, so that a load always takes the
 * same number of updates and battles are reproducible.
 */
export async function readFile(address: string, extension: string): Promise<Asset> {
  const { read } = fileTypeOf(extension);
  if (!address.startsWith('file:')) return fetchDecoded(address, 'default', read);
  return read(new Uint8Array(process.getBuiltinModule('node:fs').readFileSync(new URL(address))));
}

/**
 * Settles like `load`, but no earlier than the next update, so that callers can't come to rely on the cache.
 */
export async function laterAtLeast<T>(load: Promise<T>): Promise<T> {
  const [outcome] = await Promise.allSettled([load, nextUpdate()]);
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}

export interface RemoteOptions {
  /** Overrides the URL's file extension, for example ".json". */
  ext?: string;
  /** In milliseconds. By default there is no timeout. */
  timeout?: number;
}

/** Downloads a file. A failure resolves to null without logging, because every caller has a fallback. */
export async function loadRemote(url: string, { ext, timeout }: RemoteOptions = {}): Promise<Asset | null> {
  const read = async () => {
    const fileType = fileTypeOf(ext ?? extensionOf(url) ?? '');
    const response = await http.send({ url, timeout });
    if (!response.ok) throw new Error(`HTTP status ${response.status}`);
    return fileType.read(response.bytes);
  };
  try {
    return await laterAtLeast(read());
  } catch {
    return null;
  }
}
