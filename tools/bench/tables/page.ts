import { Loop } from '@/engine/draw/loop';
import '@/bundles';
import { LogMgr } from '@/core/LogMgr';
import { Excel, ExcelLoader, PACKS, tablesIn } from '@/excel';

const [address] = Object.values(
  import.meta.glob<string>('/.content/excel/tables.json', {
    eager: true,
    import: 'default',
    query: '?url&no-inline',
  }),
);

const ways = {
  /** With updates at the pace of the display, as at the game's start. */
  async ours(): Promise<void> {
    const missing = await ExcelLoader.loadAll(tablesIn(PACKS.main));
    if (missing.length > 0 || !Excel.dragonlevel(1)) throw new Error(`Not loaded: ${missing.join(', ')}`);
  },
  /** The same file, fetched and parsed and no more. */
  plain: async (): Promise<void> => (await fetch(address)).json(),
};

export type Way = keyof typeof ways;

/** Answers the milliseconds from the first request to the last record. */
async function loadTables(way: Way): Promise<number> {
  LogMgr.quiet = true;
  new Loop(() => {}).start();
  const start = performance.now();
  await ways[way]();
  return performance.now() - start;
}

declare global {
  interface Window {
    loadTables?: typeof loadTables;
  }
}
window.loadTables = loadTables;
