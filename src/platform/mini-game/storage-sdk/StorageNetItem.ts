/*
 * Turns the status code of a cloud read into a `LoadEvent`, with text beside it only on success;
 * `getItem` puts one time limit on the whole sequence of attempts.
 */
import { clock } from '@/engine';
import { inTime } from '@/core/inTime';
import { StorageNet } from './StorageNet';
import { LoadEvent } from './StorageRecord';

interface ReadResult {
  event: LoadEvent;
  data: string | null;
}

/**
 * Covers both requests and the pause between them, which leaves the requests 4000 ms together.
 */
const TIMEOUT_MS = 5000;
const RETRY_DELAY_MS = 1000;

const emptyResult = (event: LoadEvent): ReadResult => ({ event, data: null });

async function read(key: string, attempts = 2): Promise<ReadResult> {
  const { code, data } = await StorageNet.getStorage(key);
  if (code === 200) return { event: LoadEvent.NetLoadSuccess, data };
  // A missing record is a definite answer, so it isn't retried.
  if (code === 404) return emptyResult(LoadEvent.NetNotExsit);
  if (attempts === 1) return emptyResult(LoadEvent.NetLoadError);
  await clock.delay(RETRY_DELAY_MS);
  return read(key, attempts - 1);
}

/** Reads and writes the cloud copy of one record. */
export const StorageNetItem = {
  /** Makes two attempts, within five seconds in total. */
  getItem: (key: string): Promise<ReadResult> =>
    inTime(read(key), TIMEOUT_MS, emptyResult(LoadEvent.NetLoadTimeout)),

  setItem: (key: string, text: string): Promise<boolean> => StorageNet.setStorageByApi(key, text),
};
