import { readFileSync } from 'node:fs';
import { ContentError, filesOf, placeIn } from './files';

/** JSON files reach the player as they are: one that can't be read ends the build, not a battle. */
export async function proveJson(folder: string): Promise<void> {
  for (const file of filesOf(folder, /\.json$/)) {
    const text = readFileSync(file, 'utf8');
    try {
      JSON.parse(text);
    } catch (error) {
      // Not every version of Node tells where; a parser of scripts does.
      const { parseSync } = await import('vite');
      const at = parseSync('file.js', `(${text})`).errors[0]?.labels[0]?.start;
      const place = placeIn(file, text, at && at - 1);
      throw new ContentError(`${place}: ${(error as Error).message.split('\n')[0]}`, { cause: error });
    }
  }
}

/** A browser reads a long text a third faster when all of it is ASCII; compressed it is hardly longer. */
export const asciiJson = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[\u0080-\uffff]/g,
    (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );
