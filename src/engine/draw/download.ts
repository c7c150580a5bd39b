import { clock } from '../clock';

/** Measured between chunks, so that a slow connection may take as long as it needs. */
const STALL_TIMEOUT_MS = 20_000;

/** Downloads a file. Rejects on an HTTP error, and when the transfer stalls. */
export async function download(url: string): Promise<Blob> {
  const controller = new AbortController();
  const watchStall = () => clock.after(STALL_TIMEOUT_MS, () => controller.abort());
  let stall = watchStall();
  try {
    const response = await fetch(url, { signal: controller.signal });
    if (!response.ok || !response.body) throw new Error(`${response.status} ${response.statusText}`);
    const reader = response.body.getReader();
    const chunks: BlobPart[] = [];
    for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
      chunks.push(chunk.value);
      stall.cancel();
      stall = watchStall();
    }
    return new Blob(chunks);
  } finally {
    stall.cancel();
  }
}
