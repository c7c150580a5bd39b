import { Loop } from '@/engine/draw/loop';
import '@/bundles';
import { LogMgr } from '@/core/LogMgr';
import { Excel, ExcelLoader, PACKS, tablesIn } from '@/excel';
import '../pageReference';

const [address] = Object.values(
  import.meta.glob<string>('/.content/excel/tables.json', {
    eager: true,
    import: 'default',
    query: '?url&no-inline',
  }),
);

const methods = {
  /** Through the game's loader, with the game loop running as it does at start-up. */
  async ours(): Promise<void> {
    const missing = await ExcelLoader.loadAll(tablesIn(PACKS.main));
    if (missing.length > 0 || !Excel.dragonlevel(1)) throw new Error(`Not loaded: ${missing.join(', ')}`);
  },
  /** The baseline: only fetches and parses the same file. */
  plain: async (): Promise<void> => (await fetch(address)).json(),
};

export type LoadMethod = keyof typeof methods;

/** Resolves to the milliseconds from the first request until the last row is stored. */
async function loadTables(method: LoadMethod): Promise<number> {
  LogMgr.quiet = true;
  new Loop(() => {}).start();
  const start = performance.now();
  await methods[method]();
  return performance.now() - start;
}

declare global {
  interface Window {
    loadTables?: typeof loadTables;
  }
}
window.loadTables = loadTables;
