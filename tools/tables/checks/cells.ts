/*
 * Looks through the tables listed in allFiles for ones without rows and for cells whose value
 * contains NaN or a null array element. Findings are collected and returned together, so one bad
 * cell doesn't hide the next.
 */
import { allFiles, layouts, type TableName } from '@/excel';
import type { Loaded, Problem } from './problem';

/** Number columns that hold text. The game never reads them. */
const unread = new Set(['purchaseConfig.Diamond']);

/**
 * A cell that is null passes, but null inside an array fails: [1, null] is invalid, and so is [[1,
 * NaN]] through the recursion.
 */
const isValid = (value: unknown): boolean => {
  if (typeof value === 'number') return !Number.isNaN(value);
  if (Array.isArray(value)) return value.every((part) => part !== null && isValid(part));
  return typeof value !== 'object' || value === null || Object.values(value).every(isValid);
};

/** Redeem codes are issued by the game's operator, so none are shipped. */
const mayBeEmpty: readonly TableName[] = ['duihuanma'];

export function checkCells(tables: Loaded): Problem[] {
  const problems: Problem[] = [];
  for (const name of allFiles) {
    if (tables[name].size === 0 && !mayBeEmpty.includes(name))
      problems.push({ place: name, what: 'has no rows' });
    for (const [id, row] of tables[name] as ReadonlyMap<number, object>)
      for (const [column, value] of Object.entries(row))
        if (!isValid(value) && !unread.has(`${name}.${column}`))
          problems.push({
            place: `${name} ${id}`,
            what: `"${column}" is not a valid ${layouts[name][column]}`,
          });
  }
  return problems;
}
