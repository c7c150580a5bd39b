import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { JsonAsset, type Asset } from '@/engine';
import type { TableName } from './ExcelData';
import { packOf, unpackTable, type Pack, type PackName } from './packs';

/** Resolves to a table's file, or null if it failed to load. */
export type TableSource = (name: TableName) => Promise<unknown>;

function contentOf(asset: Asset | null): unknown {
  if (!(asset instanceof JsonAsset)) return null;
  // The parsed rows don't reference the asset, so it can be released.
  asset.release();
  return asset.json;
}

/** The tables that ship with the game. Each pack is downloaded once per source. */
export function bundledTables(): TableSource {
  const packs = new Map<PackName, Promise<unknown>>();
  return async (name) => {
    const file = packOf(name);
    if (!packs.has(file))
      packs.set(file, ResLoader.loadRes(BundleNames.Excel, file, JsonAsset).then(contentOf));
    const table = ((await packs.get(file)) as Pack | null)?.[name];
    return table ? unpackTable(table) : null;
  };
}

/** One file for each table on a resource server; `base` ends with a slash. */
export const remoteTables =
  (base: string, version: string): TableSource =>
  async (name) =>
    contentOf(await ResLoader.loadRemote(`${base}${version}/excel/${name}.json`, { ext: '.json' }));
