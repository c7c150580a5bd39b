import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { allLevels } from './rules/levels';
import { allTables } from './tables';

/**
 * Writes the tables into one file, and the paths of the levels: `excel/tables.json` and
 * `game/pathConfig/level1.json`.
 */
export function buildTables(outDir: string): void {
  const write = (file: string, content: unknown) => {
    const path = join(outDir, file);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, JSON.stringify(content));
  };
  write('excel/tables.json', allTables());
  for (const { id, pathFile, paths } of allLevels())
    if (pathFile === id)
      write(`game/pathConfig/level${id}.json`, Object.fromEntries(paths.map((path, i) => [i + 1, path])));
}
