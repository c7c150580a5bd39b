/* Checks that the game reads every column of the design tables, but for those marked `unread`. */
import { readFileSync } from 'node:fs';
import { filesOf } from '../files';
import type { Findings, Gap } from '../findings';

const FOLDER = 'src/excel/layouts';
const COLUMN = /(\w+): '/g;
const COMMENT = /\/\*[^]*?\*\/|\/\/.*/g;

const sourcesIn = (folder: string) =>
  filesOf(folder, /\.ts$/).map((file) => [file, readFileSync(file, 'utf8')]);

/** The words of some source code, without its comments. */
export const wordsOf = (source: string): string[] => source.replace(COMMENT, '').match(/[\w$]+/g) ?? [];

/**
 * The columns of a layout file whose names don't occur among the words of the game's code. A common name such as
 * "type" always does, so such a column is never reported. The compiler rejects a marked column that is read.
 */
export function neverRead(file: string, layout: string, words: ReadonlySet<string>): Gap[] {
  return layout.split('\n').flatMap((line, i) =>
    Array.from(line.matchAll(COLUMN), ([, column]) => column)
      .filter((column) => !words.has(column))
      .map((column) => ({
        kind: 'readers of columns',
        what: `${column}: mark it as unread`,
        place: `${file}:${i + 1}`,
      })),
  );
}

export default async function checkColumns(): Promise<Findings> {
  const code = sourcesIn('src').filter(([file]) => !file.startsWith('src/excel/'));
  const words = new Set(code.flatMap(([, source]) => wordsOf(source)));
  const layouts = sourcesIn(FOLDER);
  return {
    checked: { columns: layouts.flatMap(([, layout]) => [...layout.matchAll(COLUMN)]).length },
    gaps: layouts.flatMap(([file, layout]) => neverRead(file, layout, words)),
  };
}
