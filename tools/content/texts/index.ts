/* The translations as players download them: per language, one file for the battle and one for everything else. */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { TEXT_GROUPS, textFileOf, type TextEntry } from '@/core/textFiles';
import { PACKS, type TableName } from '@/excel';
import { battle } from '@/excel/layouts/battle';
import { LANGUAGES } from '../../tables/texts';
import { hash } from '../files';
import type { Kind } from '../kind';
import { textsOfCode } from './code';
import { readPack, readTables } from './tables';

/** The code and the tables whose texts can appear before the hall has loaded. */
const BATTLE_CODE = /^(src\/(start|battle|ui|core|save|platform)|bundles\/(resources|common|game|kit))\//;
const BATTLE_TABLES = [...Object.keys(battle), 'gameProp'] as TableName[];

/** Searched by substring, because a cell may hold a list of texts. */
async function battleSources(): Promise<string> {
  const pack = readPack(PACKS.main);
  const cells = BATTLE_TABLES.flatMap((name) => pack[name]!.columns.flat());
  const code = (await textsOfCode()).filter(({ file }) => BATTLE_CODE.test(file)).map(({ text }) => text);
  return [...new Set([...cells, ...code])].join('\n');
}

export const texts: Kind<{ file: string; entries: TextEntry[] }> = {
  name: 'texts',
  extension: '.texts.json',

  async units() {
    const sources = await battleSources();
    const rows = readTables().i18n.map((row) => ({
      row,
      group: sources.includes(row.zh) ? 'battle' : 'hall',
    }));
    return LANGUAGES.flatMap((language) =>
      TEXT_GROUPS.map((group) => {
        const file = `${textFileOf(language, group)}.json`;
        const entries = rows
          .filter((one) => one.group === group)
          .map(({ row }): TextEntry => [row.strkey, row.zh, row[language]]);
        const input = { file, entries };
        return { bundle: 'excel', source: file, key: hash(JSON.stringify(input)), input };
      }),
    );
  },

  async make({ file, entries }, folder) {
    await writeFile(join(folder, file), JSON.stringify(entries));
    return null;
  },
};
