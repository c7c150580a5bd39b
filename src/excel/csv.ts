/** One field: a quoted text, or everything up to the next separator, quote or line break. */
const fieldAt = (separator: string) =>
  new RegExp(`"((?:[^"]|"")*)"(?!")|[^"\\r\\n${separator.replace(/[\\\]^-]/, '\\$&')}]*`, 'y');

/**
 * Rows of field texts. A text ends with a line break: what follows the last one is no row. What stands
 * between a field's end and the next separator is skipped.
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

/** A record for each row after the first, which names the columns. */
export function excelToObject(text: string): Record<string, string>[] {
  const [names = [], ...rows] = excelToArray(text);
  return rows.map((row) =>
    Object.fromEntries(names.slice(0, row.length).map((name, column) => [name, row[column]])),
  );
}

export const excelToJson = (text: string): string => JSON.stringify(excelToObject(text));
