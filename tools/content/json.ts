import { readFileSync } from 'node:fs';
import { ContentError, filesOf, placeIn } from './files';

/** JSON files ship unchanged, so a syntax error must fail the build rather than a battle. */
export async function validateJson(folder: string): Promise<void> {
  for (const file of filesOf(folder, /\.json$/)) {
    const text = readFileSync(file, 'utf8');
    try {
      JSON.parse(text);
    } catch (error) {
      // Some Node versions don't report the error's position; a script parser does.
      const { parseSync } = await import('vite');
      const at = parseSync('file.js', `(${text})`).errors[0]?.labels[0]?.start;
      const place = placeIn(file, text, at && at - 1);
      throw new ContentError(`${place}: ${(error as Error).message.split('\n')[0]}`, { cause: error });
    }
  }
}

/** Browsers parse pure ASCII about a third faster, and the compressed size is almost the same. */
export const asciiJson = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[\u0080-\uffff]/g,
    (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
