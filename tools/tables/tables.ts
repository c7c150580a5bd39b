/*
 * Turns tables into the string cells that the loader reads. table() takes the rows from the
 * table's rule if it has one and from its CSV files otherwise, then puts the cells into the column
 * order of the layout. allTables() does this for the names in allFiles, and the first ContentError
 * stops the whole build.
 */
import { allFiles, layouts, type TableName } from '@/excel';
import { ContentError } from '../content/files';
import { cellText, type Authored } from './rows';
import { dragonconfig } from './rules/config';
import * as growth from './rules/growth';
import { i18n } from './rules/i18n';
import { dragoninfo, dragonjinzhulevel, dragonlevel } from './rules/levels';
import * as live from './rules/live';
import * as shop from './rules/shop';
import { dragonword } from './rules/words';
import { sheet } from './sheets';

/** The tables that a rule generates or completes. All others come straight from their CSV files. */
const rules: { readonly [T in TableName]?: () => Authored<T>[] } = {
  dragonconfig,
  dragoninfo,
  dragonjinzhulevel,
  dragonlevel,
  // A weapon's battle card uses the same description as its info popup.
  dragonskill: () => sheet('dragonskill').map((row) => ({ ...row, skilldescitiao: row.skilldesc })),
  dragonword,
  collectibleslevel: growth.collectibleslevel,
  gameProp: growth.gameProp,
  levelUpReward: growth.levelUpReward,
  player_Uplevel: growth.player_Uplevel,
  weaponlevel: growth.weaponlevel,
  jiJin: shop.jiJin,
  todayShop: shop.todayShop,
  ...live,
  i18n,
};

/** A table in the format that the loader reads. */
export interface Table {
  cname: string;
  header: string[];
  /**
   * Cells by row id. A cell is known only by its position, which matches the same position in
   * header.
   */
  rows: Record<string, string[]>;
}

export function table(name: TableName): Table {
  const header = Object.keys(layouts[name]);
  const rows: Table['rows'] = {};
  const authored: Authored[] = rules[name]?.() ?? sheet(name);
  for (const row of authored) {
    // Several CSV files, or a file and a rule, can supply the same id. Without this check the
    // later row would silently replace the earlier one.
    if (row.id in rows) {
      // Gaps are not reused: with the ids 1, 2 and 7, the message suggests 8.
      const free = Math.max(...authored.map(({ id }) => id)) + 1;
      throw new ContentError(`"${name}" has row ${row.id} twice. The next free id is ${free}.`);
    }
    const cells = row as Record<string, Parameters<typeof cellText>[0]>;
    rows[row.id] = header.map((column) => cellText(cells[column]));
  }
  return { cname: name, header, rows };
}

export const allTables = (): Record<TableName, Table> =>
  Object.fromEntries(allFiles.map((name) => [name, table(name)])) as Record<TableName, Table>;
