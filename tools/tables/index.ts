import { checkCells } from './checks/cells';
import { namedAssets, type NamedAsset } from './checks/named';
import { checkPaths } from './checks/paths';
import { checkPerks } from './checks/perks';
import { load, type Problem } from './checks/problem';
import { checkReferences } from './checks/references';
import { checkTexts } from './checks/texts';
import { allTables } from './tables';

/** Checks cells, references, translations and paths, and finds perks that would do nothing. */
export function checkTables(): Problem[] {
  const tables = load(allTables());
  return [checkCells, checkReferences, checkTexts, checkPaths, checkPerks].flatMap((check) => check(tables));
}

/** Every image, prefab, skeleton and sound that the tables refer to. */
export const assetsOfTables = (): NamedAsset[] => namedAssets(load(allTables()));

export { allLevels } from './rules/levels';
export { allTables };
export type { Problem };
