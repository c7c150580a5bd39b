import { clock } from './clock';

/** A download has failed once no data at all has arrived for this long. */
const STALL_TIMEOUT_MS = 20_000;
const STALL_CHECK_MS = 1000;
/** Longer than a connection takes to recover from a break. */
const QUIET_MS = 3000;
/**
 * A busy page doesn't get to read what arrives just before the connection breaks, although the cache keeps it. So a single
 * attempt that brings nothing doesn't show that the download can't be continued.
 */
const MAX_VAIN_ATTEMPTS = 3;
/** How often a script that is being imported is checked while no other data arrives. */
const IMPORT_CHECK_MS = 10_000;

/** When data last arrived for any download. */
let lastArrival = -Infinity;
/** The scripts that are being imported. */
const imports = new Set<Promise<unknown>>();
let lostImports = 0;

const isReceiving = (milliseconds: number): boolean => clock.monotonic() - lastArrival < milliseconds;

/** Whether data is still arriving. On a slow connection a file may have to wait until the others are complete. */
export const isArriving = (): boolean => imports.size > 0 || isReceiving(STALL_TIMEOUT_MS);

/** Resolves when no data arrives any more, apart from scripts. */
export async function untilQuiet(): Promise<void> {
  do await clock.delay(QUIET_MS);
  while (isReceiving(QUIET_MS));
}

let fileLossListener: (() => void) | null = null;

/** The listener is called whenever a sound or font fails to download. The game goes on without it. */
export function onFileLoss(listener: () => void): void {
  fileLossListener = listener;
}

export const reportFileLoss = (): void => fileLossListener?.();

/**
 * The connection failed before a response came, so the cache may hold a part of the file that is worth keeping. Or it holds
 * a redirect to another site, such as a Wi-Fi network's login page.
 */
class Unreachable extends Error {}

/**
 * Rejects on an HTTP error, and when all transfers have stalled. If the connection breaks, the browser can continue the
 * download from its cache, so this tries again until several attempts have got no further.
 */
async function overNetwork(url: string, cache: RequestCache): Promise<Uint8Array<ArrayBuffer>> {
  const controller = new AbortController();
  const { signal } = controller;
  const begun = clock.monotonic();
  const watch = clock.every(STALL_CHECK_MS, () => {
    if (clock.monotonic() - begun >= STALL_TIMEOUT_MS && !isArriving()) controller.abort();
  });
  try {
    let reached = 0;
    let vainAttempts = 0;
    for (let mode = cache; ; mode = 'force-cache') {
      const reader = (await request(url, { signal, cache: mode })).getReader();
      const chunks: Uint8Array<ArrayBuffer>[] = [];
      try {
        for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
          chunks.push(chunk.value);
          lastArrival = clock.monotonic();
        }
        return joined(chunks);
      } catch (error) {
        const size = sizeOf(chunks);
        vainAttempts = size > reached ? 0 : vainAttempts + 1;
        reached = Math.max(reached, size);
        if (signal.aborted || vainAttempts === MAX_VAIN_ATTEMPTS) throw error;
      }
    }
  } finally {
    watch.cancel();
  }
}

/** Resolves when the server has responded. */
async function request(url: string, options: RequestInit): Promise<ReadableStream<Uint8Array<ArrayBuffer>>> {
  const response = await fetch(url, options).catch((error: unknown) => {
    throw options.signal?.aborted ? error : new Unreachable(String(error));
  });
  if (!response.ok || !response.body) throw new Error(`${response.status} ${response.statusText}`);
  return response.body;
}

const sizeOf = (chunks: readonly Uint8Array[]): number => chunks.reduce((sum, { length }) => sum + length, 0);

function joined(chunks: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(sizeOf(chunks));
  let end = 0;
  for (const chunk of chunks) {
    bytes.set(chunk, end);
    end += chunk.length;
  }
  return bytes;
}

/** Serves the game's own files. Tests replace it. */
export const fileHost = {
  download: overNetwork,
  /** Whether a script that has been imported for so many milliseconds will never arrive. Only the page can find out. */
  isScriptStuck: async (_waited: number): Promise<boolean> => false,
};

/**
 * Downloads and decodes a file. Its name changes with its content, so a cached copy is never outdated, but it can be
 * damaged, or an error page: then the file is downloaded past the cache.
 */
export async function fetchDecoded<T>(
  url: string,
  cache: RequestCache,
  decode: (bytes: Uint8Array<ArrayBuffer>) => T | Promise<T>,
): Promise<T> {
  try {
    return await decode(await fileHost.download(url, cache));
  } catch (error) {
    // A server that doesn't respond won't do so now.
    if (error instanceof DOMException && error.name === 'AbortError') throw error;
    // "no-cache" asks the server too, but keeps what the cache has until it responds.
    return decode(await fileHost.download(url, error instanceof Unreachable ? 'no-cache' : 'reload'));
  }
}

/** How many imports have failed so far. Only a reload of the page helps if an import fails again and again. */
export const countLostImports = (): number => lostImports;

/** Waits for the import of a script. Rejects if it fails, or if its request hangs. */
export async function importing<T>(script: Promise<T>): Promise<T> {
  imports.add(script);
  try {
    return await Promise.race([script, untilStuck(script)]);
  } catch (error) {
    lostImports++;
    throw error;
  } finally {
    imports.delete(script);
  }
}

async function untilStuck(script: Promise<unknown>): Promise<never> {
  const begun = clock.monotonic();
  const isStuck = () => fileHost.isScriptStuck(clock.monotonic() - begun);
  do await clock.delay(IMPORT_CHECK_MS);
  while (imports.has(script) && (isReceiving(IMPORT_CHECK_MS) || !(await isStuck())));
  throw new Error('The script does not arrive');
}
