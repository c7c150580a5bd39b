import { Loop } from '@/engine/draw/loop';
import '@/bundles';
import { LogMgr } from '@/core/LogMgr';
import { allFiles, Excel, ExcelLoader } from '@/excel';

/** From the first request to the last record, with updates at the pace of the display as at the game's start. */
async function loadTables(): Promise<{ milliseconds: number; missing: string[]; rows: number }> {
  LogMgr.quiet = true;
  new Loop(() => {}).start();
  const start = performance.now();
  const missing = await ExcelLoader.loadAll();
  const milliseconds = performance.now() - start;
  return { milliseconds, missing, rows: allFiles.reduce((sum, name) => sum + Excel[`${name}_all`].size, 0) };
}

declare global {
  interface Window {
    loadTables?: typeof loadTables;
  }
}
window.loadTables = loadTables;
