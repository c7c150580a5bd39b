import { JsonAsset, TextAsset, type Asset, type AssetType } from './asset';
import { http } from './http';
import { nextUpdate } from './step';

export interface FileType {
  readonly type: AssetType;
  read(bytes: Uint8Array<ArrayBuffer>): Asset | Promise<Asset>;
}

const fileTypes = new Map<string, FileType>();

/** Teaches the engine to load files whose name ends that way: ".json", ".astc.gz". */
export function addFileType(extension: string, fileType: FileType): void {
  fileTypes.set(extension, fileType);
}

const decode = (bytes: Uint8Array) => new TextDecoder().decode(bytes);
addFileType('.json', { type: JsonAsset, read: (bytes) => new JsonAsset(JSON.parse(decode(bytes))) });
addFileType('.txt', { type: TextAsset, read: (bytes) => new TextAsset(decode(bytes)) });

/** The known ending of a file's name, if it has one. */
export function extensionOf(file: string): string | null {
  for (const extension of fileTypes.keys()) if (file.endsWith(extension)) return extension;
  return null;
}

export function fileTypeOf(extension: string): FileType {
  const found = fileTypes.get(extension);
  if (!found) throw new Error(`No file type "${extension}" is known`);
  return found;
}

export async function readFile(address: string, extension: string, timeout = 0): Promise<Asset> {
  const fileType = fileTypeOf(extension);
  return fileType.read(await readBytes(address, timeout));
}

/**
 * In Node an address in a bundle is that of a file on the disk. It is read at once, so that a load always
 * takes as many updates there, and a battle can be repeated.
 */
async function readBytes(address: string, timeout: number): Promise<Uint8Array<ArrayBuffer>> {
  if (address.startsWith('file:')) {
    return new Uint8Array(process.getBuiltinModule('node:fs').readFileSync(new URL(address)));
  }
  const answer = await http.send({ url: address, timeout });
  if (!answer.ok) throw new Error(answer.status === 0 ? 'No answer' : `Answered with ${answer.status}`);
  return answer.bytes;
}

/** The outcome of a load, at the earliest in the next update: nobody may count on what is at hand already. */
export async function laterAtLeast<T>(load: Promise<T>): Promise<T> {
  const [outcome] = await Promise.allSettled([load, nextUpdate()]);
  if (outcome.status === 'rejected') throw outcome.reason;
  return outcome.value;
}

export interface RemoteOptions {
  /** What kind of file it is, whatever its address says: ".json". */
  ext?: string;
  /** Milliseconds; without it a stalled download lasts as long as the network lets it. */
  timeout?: number;
}

/** A file from a server. A failure gives nothing, in silence: whoever asks has another way. */
export async function loadRemote(url: string, { ext, timeout }: RemoteOptions = {}): Promise<Asset | null> {
  try {
    return await laterAtLeast(readFile(url, ext ?? extensionOf(url) ?? '', timeout));
  } catch {
    return null;
  }
}
