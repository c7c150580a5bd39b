import { inTime } from '@/core/inTime';
import { LogMgr } from '@/core/LogMgr';
import { User } from '@/core/User';
import { allFiles, loadConfig, type TableName } from './ExcelData';
import { bundledTables, type TableSource } from './sources';

/** A table server that is slower than this is not waited for. */
const REMOTE_TIMEOUT_MS = 10_000;

class Loader {
  /** Tried first, if configured. Testers always use the bundled tables. */
  remote: TableSource | null = null;

  /**
   * Loads the tables in parallel. Resolves to the names of those that failed, which can be passed in again to
   * retry. `onProgress` receives the finished fraction.
   */
  async loadAll(
    names: readonly TableName[] = allFiles,
    onProgress?: (share: number) => void,
  ): Promise<TableName[]> {
    const bundle = bundledTables();
    let finished = 0;
    const loaded = await Promise.all(
      names.map(async (name) => {
        const done = await this.load(name, bundle);
        if (!done) LogMgr.error(`load excel ${name} error`);
        onProgress?.(++finished / names.length);
        return done;
      }),
    );
    LogMgr.debug('load excel done', finished);
    return names.filter((_, i) => !loaded[i]);
  }

  /**
   * Loads one table from the bundle, whatever the server offers. Resolves to false if it failed. The game never calls
   * this; a tool can, to compare with or return from a server's table.
   */
  async load_excel_local(name: TableName): Promise<boolean> {
    return loadConfig(name, await bundledTables()(name));
  }

  private async load(name: TableName, bundle: TableSource): Promise<boolean> {
    const remote = User.whiteList ? null : this.remote;
    if (remote && loadConfig(name, await inTime(remote(name), REMOTE_TIMEOUT_MS, null))) return true;
    return loadConfig(name, await bundle(name));
  }
}

export const ExcelLoader = new Loader();
