/* The font packages ship each font in some hundred pieces, by character. */
import { readFile } from 'node:fs/promises';
import { readFileSync } from 'node:fs';
import subsetFont from 'subset-font';

/** A font of the game: its package, and the weight it is used in. */
export interface FontSource {
  id: string;
  family: string;
  weight: number;
}

const indexes = new Map<string, [piece: string, from: number, to: number][]>();

function index(id: string): [string, number, number][] {
  let ranges = indexes.get(id);
  if (!ranges) {
    const pieces = JSON.parse(readFileSync(`node_modules/@fontsource/${id}/unicode.json`, 'utf8'));
    // The Latin pieces stand last, and hold for what an Asian piece has too.
    ranges = Object.entries<string>(pieces)
      .reverse()
      .flatMap(([key, text]) =>
        text.split(',').map((range): [string, number, number] => {
          const [from, to = from] = range.slice(2).split('-');
          return [key.replace(/[[\]]/g, ''), parseInt(from!, 16), parseInt(to!, 16)];
        }),
      );
    indexes.set(id, ranges);
  }
  return ranges;
}

/** The piece that holds a character, if the font has it at all. */
export function pieceOf(font: FontSource, character: string): string | null {
  const code = character.codePointAt(0)!;
  return index(font.id).find(([, from, to]) => code >= from && code <= to)?.[0] ?? null;
}

/** A piece as it lies in the package. */
export const readPiece = (font: FontSource, piece: string): Promise<Buffer> =>
  readFile(`node_modules/@fontsource/${font.id}/files/${font.id}-${piece}-${font.weight}-normal.woff2`);

/** A whole piece as a TrueType font, which is what reads and joins outlines. */
export const unpackPiece = async (font: FontSource, piece: string): Promise<Buffer> =>
  subsetFont(await readPiece(font, piece), undefined, { keepAllGlyphs: true, targetFormat: 'truetype' });
