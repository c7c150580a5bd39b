/** Matches one field: a quoted string, or everything up to the next separator, quote or line break. */
const fieldAt = (separator: string) =>
  new RegExp(`"((?:[^"]|"")*)"(?!")|[^"\\r\\n${separator.replace(/[\\\]^-]/, '\\$&')}]*`, 'y');

/**
 * Parses CSV into rows of fields. Text after the last line break is ignored, as is text between the end of a
 * field and the next separator.
 */
export function excelToArray(text: string, separator = ','): string[][] {
  const field = fieldAt(separator);
  const rows: string[][] = [];
  let row: string[] = [];
  let at = 0;
  while (at <= text.length) {
    field.lastIndex = at;
    const [whole, quoted] = field.exec(text)!;
    row.push(quoted === undefined ? whole : quoted.replaceAll('""', '"'));
    at += whole.length;
    while (at < text.length && text[at] !== separator && text[at] !== '\r' && text[at] !== '\n') at++;
    if (text[at] !== separator) {
      rows.push(row);
      row = [];
      if (text[at] === '\r' && text[at + 1] === '\n') at++;
    }
    at++;
  }
  rows.pop();
  return rows;
}

/** Parses CSV into one record per row. The first row names the columns. */
export function excelToObject(text: string): Record<string, string>[] {
  const [names = [], ...rows] = excelToArray(text);
  return rows.map((row) =>
    Object.fromEntries(names.slice(0, row.length).map((name, column) => [name, row[column]])),
  );
}

export const excelToJson = (text: string): string => JSON.stringify(excelToObject(text));
