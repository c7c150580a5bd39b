import { vi } from 'vitest';
import { MemoryDisk } from '@/engine/storage';
import { Excel as ownTables } from '@/excel';
import { useTables } from '../useTables';
import { playerTables } from './tables';

useTables(...playerTables);

/** A device on which the game is started again and again: each run has modules of its own, the disk lasts. */
export class Device {
  readonly disk = new MemoryDisk();
  date = new Date(2027, 0, 5, 9).getTime();
  private runs = 0;
  /** Writes until the device dies in the middle of its work. */
  life = Infinity;
  /** The player allows pages to store something. */
  stores = true;

  constructor() {
    const { setItem, removeItem } = this.disk;
    this.disk.setItem = (key, text) => void (this.life-- > 0 && setItem(key, text));
    this.disk.removeItem = (key) => void (this.life-- > 0 && removeItem(key));
  }

  copy(): Device {
    const other = new Device();
    for (let i = 0; i < this.disk.length; i++) {
      const key = this.disk.key(i)!;
      other.disk.setItem(key, this.disk.getItem(key)!);
    }
    return other;
  }

  /** `early` runs when the modules are there and the records are not. */
  async start(early?: (run: Run) => unknown) {
    this.life = Infinity;
    vi.resetModules();
    vi.stubGlobal('window', { localStorage: this.stores ? this.disk : null });
    const engine = await import('@/engine');
    engine.clock.reset(this.date);
    engine.random.seed(this.runs++);
    const { LogMgr } = await import('@/core/LogMgr');
    LogMgr.quiet = true;
    LogMgr.warn = LogMgr.error = () => {};
    const { ports } = await import('@/core/ports');
    const toasts: string[] = [];
    ports.toast = (text) => void toasts.push(engine.spell(text));
    const { serverClock } = await import('@/core/serverClock');
    const { Excel } = await import('@/excel');
    for (const name of playerTables)
      for (const [id, row] of ownTables[`${name}_all`])
        (Excel[`${name}_all`] as Map<number, object>).set(id, row);
    const { AddPowerByTime } = await import('@/save/AddPowerByTime');
    const { CacheMgr } = await import('@/save/CacheMgr');
    const { HallMgr } = await import('@/save/HallMgr');
    const { LocalSave } = await import('@/save/LocalSave');
    const { Logic_GameDataSearch } = await import('@/save/Logic_GameDataSearch');
    const { NewNetstorageMgr } = await import('@/save/NewNetstorageMgr');
    const { PlayerDataMgr } = await import('@/save/PlayerDataMgr');
    const { SaveStorageMgr } = await import('@/save/SaveStorageMgr');
    const run = {
      ...engine,
      AddPowerByTime,
      CacheMgr,
      Excel,
      HallMgr,
      LocalSave,
      Logic_GameDataSearch,
      NewNetstorageMgr,
      PlayerDataMgr,
      SaveStorageMgr,
      ports,
      serverClock,
      toasts,
    };
    await early?.(run);
    await PlayerDataMgr.init();
    await HallMgr.init();
    return run;
  }

  /** The records on the disk by key, as the game reads them. */
  record(key: string): Record<string, unknown> | null {
    return JSON.parse(this.disk.getItem(key) ?? 'null') as Record<string, unknown> | null;
  }
}

export type Run = Awaited<ReturnType<Device['start']>>;
