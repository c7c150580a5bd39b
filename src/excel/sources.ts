import type { TableSource } from './ExcelLoader';

/** The tables out of the one file that they are packed into. It is fetched once, and again after a failure. */
export function packedTables(loadPack: () => Promise<unknown>): TableSource {
  let pack: Promise<unknown> | null = null;
  return async (name) => {
    const tables = (await (pack ??= loadPack())) as Record<string, unknown> | null;
    if (!tables) pack = null;
    return tables?.[name] ?? null;
  };
}

/** One file for each table on a resource server; `base` ends with a slash. */
export const remoteTables =
  (loadRemote: (address: string) => Promise<unknown>, base: string, version: string): TableSource =>
  (name) =>
    loadRemote(`${base}${version}/excel/${name}.json`);
