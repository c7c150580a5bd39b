import { vi } from 'vitest';
import { MemoryDisk } from '@/engine/storage';
import { Excel as ownTables } from '@/excel';
import { useTables } from '../useTables';
import { playerTables } from './tables';

useTables(...playerTables);

/** A device on which the game is restarted: each run gets fresh modules, and the disk persists. */
export class Device {
  readonly disk = new MemoryDisk();
  date = new Date(2027, 0, 5, 9).getTime();
  private runs = 0;
  /** The number of writes until the device crashes; later writes are lost. */
  writesUntilCrash = Infinity;
  /** The number of characters that the disk can hold. As in browsers, only texts that grow are rejected. */
  quota = Infinity;
  /** Selects writes that fail regardless of the quota. */
  rejects: (key: string, text: string) => boolean = () => false;
  /** False when the browser blocks storage. */
  stores = true;

  constructor() {
    const { getItem, setItem, removeItem } = this.disk;
    this.disk.setItem = (key, text) => {
      const growth = text.length - (getItem(key)?.length ?? 0);
      if ((growth > 0 && growth > this.quota - this.usedSpace) || this.rejects(key, text))
        throw new Error('The quota is exceeded');
      if (this.writesUntilCrash-- > 0) setItem(key, text);
    };
    this.disk.removeItem = (key) => void (this.writesUntilCrash-- > 0 && removeItem(key));
  }

  get usedSpace(): number {
    return this.entries.reduce((sum, [, text]) => sum + text.length, 0);
  }

  private get entries(): [key: string, text: string][] {
    const keys = Array.from({ length: this.disk.length }, (_, i) => this.disk.key(i)!);
    return keys.map((key) => [key, this.disk.getItem(key)!]);
  }

  /** A healthy device with the same data. */
  copy(): Device {
    const other = new Device();
    for (const [key, text] of this.entries) other.disk.setItem(key, text);
    return other;
  }

  /** The damaged texts of a record that were kept under side keys. */
  keptAside(key: string): string[] {
    return this.entries.filter(([name]) => name.startsWith(`${key}-damaged`)).map(([, text]) => text);
  }

  /** `early` runs after the modules have loaded and before the records do. */
  async start(early?: (run: Run) => unknown) {
    this.writesUntilCrash = Infinity;
    vi.resetModules();
    vi.stubGlobal('window', { localStorage: this.stores ? this.disk : null });
    const engine = await import('@/engine');
    engine.clock.reset(this.date);
    engine.random.seed(this.runs++);
    const { LogMgr } = await import('@/core/LogMgr');
    LogMgr.quiet = true;
    LogMgr.warn = LogMgr.error = () => {};
    const { ports } = await import('@/core/ports');
    const { GameStatistics } = await import('@/core/GameStatistics');
    const toasts: string[] = [];
    ports.toast = (text) => void toasts.push(engine.spell(text));
    const { serverClock } = await import('@/engine');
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
      GameStatistics,
      serverClock,
      toasts,
    };
    await early?.(run);
    await PlayerDataMgr.init();
    await HallMgr.init();
    void NewNetstorageMgr.upload();
    return run;
  }

  /** Parses the record that is stored under a key. */
  record(key: string): Record<string, unknown> | null {
    return JSON.parse(this.disk.getItem(key) ?? 'null') as Record<string, unknown> | null;
  }
}

export type Run = Awaited<ReturnType<Device['start']>>;
