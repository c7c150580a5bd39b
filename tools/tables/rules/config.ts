import { GameControlConfig } from '@/core/Const_Common';
import type { Authored, Cell } from '../rows';
import { sheet } from '../sheets';

const values = new GameControlConfig() as unknown as Readonly<Record<string, Cell | undefined>>;

/** The column for a value of this type. No tuning value is a list of lists. */
const columnFor = (value: Cell) =>
  typeof value === 'number' ? 'value' : typeof value === 'string' ? 'stringvalue' : 'arrayvalue';

/** The tuning values that a remote table may replace. The CSV file only lists their keys. */
export const dragonconfig = (keys = sheet('dragonconfig')): Authored<'dragonconfig'>[] =>
  keys.map((row) => {
    const value = values[String(row.configkey)];
    if (value === undefined)
      throw new Error(
        `"dragonconfig" has the key "${row.configkey}", but GameControlConfig has no such field.`,
      );
    return { ...row, [columnFor(value)]: value };
  });
