/* The font packages split each font into about a hundred pieces by character range. */
import { readFile } from 'node:fs/promises';
import { readFileSync } from 'node:fs';
import subsetFont from 'subset-font';

/** A font's package and the weight that the game uses. */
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
    // The Latin pieces come last and take priority over Asian pieces with the same characters.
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

/** Returns the piece that contains a character, or null if the font lacks it. */
export function pieceOf(font: FontSource, character: string): string | null {
  const code = character.codePointAt(0)!;
  return index(font.id).find(([, from, to]) => code >= from && code <= to)?.[0] ?? null;
}

/** Reads a piece's file from its package. */
export const readPiece = (font: FontSource, piece: string): Promise<Buffer> =>
  readFile(`node_modules/@fontsource/${font.id}/files/${font.id}-${piece}-${font.weight}-normal.woff2`);

/** Converts a piece to TrueType, the format needed to read and merge outlines. */
export const unpackPiece = async (font: FontSource, piece: string): Promise<Buffer> =>
  subsetFont(await readPiece(font, piece), undefined, { keepAllGlyphs: true, targetFormat: 'truetype' });
