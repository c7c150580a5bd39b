/* The design tables, packed into one file, and the paths of the levels. */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { filesOf, hash, hashFiles } from '../files';
import { type Kind, type Unit } from '../kind';

/** All that rules and sheets are made of. */
const sources = (): string =>
  hashFiles(
    ...['tools/tables', 'bundles/excel', 'src/excel'].flatMap((folder) => filesOf(folder, /\.(ts|csv)$/)),
    'src/battle/Const_Game.ts',
    'src/engine/random.ts',
    'tools/content/tables/index.ts',
  );

const unit = (bundle: string, source: string): Unit => ({
  bundle,
  source,
  key: hash(sources(), source),
  input: null,
});

export const tables: Kind = {
  name: 'tables',
  units: async () => [unit('excel', 'bundles/excel')],
  make: async () => (await import('../../tables')).allTables(),
  join: ([{ list }]) => list as object,
};

/** `game/pathConfig/level1.json`: a list of points for each chain. */
export const levels: Kind = {
  name: 'levels',
  folder: 'pathConfig',
  extension: '.json',
  units: async () => [unit('game', 'the paths of the levels')],
  async make(_, folder) {
    const { allLevels } = await import('../../tables');
    for (const { id, pathFile, paths } of allLevels()) {
      const byChain = Object.fromEntries(paths.map((path, i) => [i + 1, path]));
      if (pathFile === id) await writeFile(join(folder, `level${id}.json`), JSON.stringify(byChain));
    }
    return null;
  },
};
