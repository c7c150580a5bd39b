/*
 * Turns the status codes of `StorageNet` into load events for one record and passes uploads on.
 * The text is handed over unparsed.
 */
import { inTime } from '@/core/inTime';
import { clock } from '@/engine';
import { StorageNet } from './StorageNet';
import { LoadEvent } from './StorageRecord';

interface ReadResult {
  event: LoadEvent;
  data: string | null;
}

const PATIENCE = 5000;
const PAUSE = 1000;

const nothing = (event: LoadEvent): ReadResult => ({ event, data: null });

/**
 * A 404 is a definite answer and ends the read at once. Other codes, such as 0 without a bucket
 * address, get a second attempt after `PAUSE` and then count as `NetLoadError`.
 */
async function read(key: string, attempts = 2): Promise<ReadResult> {
  const { code, data } = await StorageNet.getStorage(key);
  if (code === 200) return { event: LoadEvent.NetLoadSuccess, data };
  if (code === 404) return nothing(LoadEvent.NetNotExsit);
  if (attempts === 1) return nothing(LoadEvent.NetLoadError);
  await new Promise<void>((resolve) => clock.after(PAUSE, resolve));
  return read(key, attempts - 1);
}

/** The cloud's copy of one record. */
export const StorageNetItem = {
  /** Tries twice, and no longer than five seconds in all. */
  getItem: (key: string): Promise<ReadResult> =>
    inTime(read(key), PATIENCE, nothing(LoadEvent.NetLoadTimeout)),

  // Without a host this answers false and sends nothing.
  setItem: (key: string, text: string): Promise<boolean> => StorageNet.setStorageByApi(key, text),
};
