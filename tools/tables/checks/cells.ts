import { allFiles, layouts, type TableName } from '@/excel';
import type { Loaded, Problem } from './problem';

/** Cells whose text stands where a number would: nothing reads them. */
const unread = new Set(['purchaseConfig.Diamond']);

const isSound = (value: unknown): boolean => {
  if (typeof value === 'number') return !Number.isNaN(value);
  if (Array.isArray(value)) return value.every((part) => part !== null && isSound(part));
  return typeof value !== 'object' || value === null || Object.values(value).every(isSound);
};

/** Tables without rows of our own: codes are issued by whoever runs the game. */
const mayBeEmpty: readonly TableName[] = ['duihuanma'];

export function checkCells(tables: Loaded): Problem[] {
  const problems: Problem[] = [];
  for (const name of allFiles) {
    if (tables[name].size === 0 && !mayBeEmpty.includes(name))
      problems.push({ place: name, what: 'has no rows' });
    for (const [id, row] of tables[name] as ReadonlyMap<number, object>)
      for (const [column, value] of Object.entries(row))
        if (!isSound(value) && !unread.has(`${name}.${column}`))
          problems.push({ place: `${name} ${id}`, what: `"${column}" is no ${layouts[name][column]}` });
  }
  return problems;
}
