import { inTime } from '@/core/inTime';
import { LogMgr } from '@/core/LogMgr';
import { User } from '@/save/User';
import { allFiles, loadConfig, type TableName } from './ExcelData';
import { bundledTables, type TableSource } from './sources';

/** A download that stands still ends after this many milliseconds. */
const TIME_LIMIT = 10_000;

class Loader {
  /** Asked first, where an address is configured; testers play with the game's own tables. */
  remote: TableSource | null = null;

  /**
   * Loads the tables, all at once, and answers with the names of those that no source could give: pass
   * these to try again. `onProgress` hears the finished share.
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

  private async load(name: TableName, bundle: TableSource): Promise<boolean> {
    const remote = User.whiteList ? null : this.remote;
    if (remote && loadConfig(name, await inTime(remote(name), TIME_LIMIT, null))) return true;
    return loadConfig(name, await inTime(bundle(name), TIME_LIMIT, null));
  }
}

export const ExcelLoader = new Loader();
