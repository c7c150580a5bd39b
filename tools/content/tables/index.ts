/* The design tables, in their packs, and the paths of the levels. */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { PACKS, packTable, tablesIn } from '@/excel/packs';
import { filesOf, hash, hashFiles } from '../files';
import { asciiJson } from '../json';
import { type Kind, type Unit } from '../kind';

/** Hashes the sources of all table rules and spreadsheets. */
const sources = (): string =>
  hashFiles(
    ...['tools/tables', 'bundles/excel', 'src/excel'].flatMap((folder) => filesOf(folder, /\.(ts|csv)$/)),
    'src/battle/Const_Game.ts',
    'src/core/Const_Common.ts',
    'src/engine/random.ts',
    'tools/content/tables/index.ts',
  );

/**
 * The key covers the sources of all tables, so a change in one spreadsheet or rule gives both
 * kinds below a new key. `source` is hashed too and keeps their keys apart.
 */
const unit = (bundle: string, source: string): Unit => ({
  bundle,
  source,
  key: hash(sources(), source),
  input: null,
});

export const tables: Kind = {
  name: 'tables',
  units: async () => [unit('excel', 'bundles/excel')],
  async make(_, folder) {
    // Imported here and not at the top, so that `units` can work out its key without loading the
    // table rules.
    const all = (await import('../../tables')).allTables();
    for (const pack of Object.values(PACKS)) {
      const packed = Object.fromEntries(tablesIn(pack).map((name) => [name, packTable(all[name])]));
      await writeFile(join(folder, `${pack}.json`), asciiJson(packed));
    }
    return null;
  },
};

/** `game/pathConfig/level1.json`: a list of points for each chain. */
export const levels: Kind = {
  name: 'levels',
  folder: 'pathConfig',
  extension: '.json',
  // The second argument is a label, not a path. It only has to differ from the source of the
  // tables.
  units: async () => [unit('game', 'the paths of the levels')],
  async make(_, folder) {
    const { allLevels } = await import('../../tables');
    // Chains count from 1: the paths [a, b] are written as {"1": a, "2": b}. A level whose
    // `pathFile` is another level's id writes no file.
    for (const { id, pathFile, paths } of allLevels()) {
      const byChain = Object.fromEntries(paths.map((path, i) => [i + 1, path]));
      if (pathFile === id) await writeFile(join(folder, `level${id}.json`), JSON.stringify(byChain));
    }
    return null;
  },
};
