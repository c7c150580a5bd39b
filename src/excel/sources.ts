import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { JsonAsset, type Asset } from '@/engine';

/** Fetches the file of a table; null when it can't be had. */
export type TableSource = (name: string) => Promise<unknown>;

function contentOf(asset: Asset | null): unknown {
  if (!(asset instanceof JsonAsset)) return null;
  // The records keep nothing of the file.
  asset.release();
  return asset.json;
}

/** The game's own tables lie in one file. It is fetched once for all who ask this source. */
export function bundledTables(): TableSource {
  let pack: Promise<unknown> | null = null;
  return async (name) => {
    pack ??= ResLoader.loadRes(BundleNames.Excel, 'tables', JsonAsset).then(contentOf);
    const tables = (await pack) as Record<string, unknown> | null;
    return tables?.[name] ?? null;
  };
}

/** One file for each table on a resource server; `base` ends with a slash. */
export const remoteTables =
  (base: string, version: string): TableSource =>
  async (name) =>
    contentOf(await ResLoader.loadRemote(`${base}${version}/excel/${name}.json`, { ext: '.json' }));
