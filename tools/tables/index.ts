import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { checkCells } from './checks/cells';
import { namedAssets, type NamedAsset } from './checks/named';
import { checkPaths } from './checks/paths';
import { checkPerks } from './checks/perks';
import { load, type Problem } from './checks/problem';
import { checkReferences } from './checks/references';
import { checkTexts, shownTexts, type ShownText } from './checks/texts';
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

/** What is wrong with the tables: cells, references, texts, paths, and perks that would do nothing. */
export function checkTables(): Problem[] {
  const tables = load(allTables());
  return [checkCells, checkReferences, checkTexts, checkPaths, checkPerks].flatMap((check) => check(tables));
}

/** Every picture, prefab and skeleton that the tables of the main game name. */
export const assetsOfTables = (): NamedAsset[] => namedAssets(load(allTables()));

/** Every text that the tables show a player. */
export const textsOfTables = (): ShownText[] => shownTexts(load(allTables()));

export type { Problem, ShownText };
