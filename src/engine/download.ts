import { clock } from './clock';

/** A download has failed once no data at all has arrived for this long. */
const STALL_TIMEOUT_MS = 20_000;
const STALL_CHECK_MS = 1000;

/** When data last arrived for any download. */
let lastArrival = -Infinity;
/** Scripts that are being imported. Their data can't be watched, but the browser reports when they fail. */
let imports = 0;

/** Whether data is still arriving. On a slow connection a file may have to wait until the others are complete. */
export const isArriving = (): boolean => imports > 0 || clock.monotonic() - lastArrival < STALL_TIMEOUT_MS;

let fileLossListener: (() => void) | null = null;

/** The listener is called whenever a sound or font fails to download. The game goes on without it. */
export function onFileLoss(listener: () => void): void {
  fileLossListener = listener;
}

export const reportFileLoss = (): void => fileLossListener?.();

/** Rejects on an HTTP error, and when all transfers have stalled. */
async function overNetwork(url: string, cache: RequestCache): Promise<Uint8Array<ArrayBuffer>> {
  const controller = new AbortController();
  const begun = clock.monotonic();
  const watch = clock.every(STALL_CHECK_MS, () => {
    if (clock.monotonic() - begun >= STALL_TIMEOUT_MS && !isArriving()) controller.abort();
  });
  try {
    const response = await fetch(url, { signal: controller.signal, cache });
    if (!response.ok || !response.body) throw new Error(`${response.status} ${response.statusText}`);
    const reader = response.body.getReader();
    const chunks: Uint8Array<ArrayBuffer>[] = [];
    for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
      chunks.push(chunk.value);
      lastArrival = clock.monotonic();
    }
    return joined(chunks);
  } finally {
    watch.cancel();
  }
}

function joined(chunks: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(chunks.reduce((sum, { length }) => sum + length, 0));
  let end = 0;
  for (const chunk of chunks) {
    bytes.set(chunk, end);
    end += chunk.length;
  }
  return bytes;
}

/** Serves the game's own images and data files. Tests replace it. */
export const fileHost = { download: overNetwork };

/** Counts the import of a script as a running download. */
export async function importing<T>(script: Promise<T>): Promise<T> {
  imports++;
  try {
    return await script;
  } finally {
    imports--;
  }
}
