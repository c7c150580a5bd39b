import subsetFont from 'subset-font';
import { charactersIn, joinFonts } from './join';
import { type FontSource, pieceOf, readPiece } from './pieces';

/** The name-table ids of the licence text and URL, which must stay in the font. */
const LICENCE = [13, 14];

interface Cut {
  data: Buffer;
  /** The characters that the subset contains. */
  held: string;
}

/** Subsets a font to the wanted characters as a web font. Resolves to null if the font has none of them. */
export async function cutFont(font: FontSource, wanted: string): Promise<Cut | null> {
  const byPiece = new Map<string, string>();
  for (const character of wanted) {
    const piece = pieceOf(font, character);
    if (piece) byPiece.set(piece, (byPiece.get(piece) ?? '') + character);
  }
  const cut = await Promise.all(
    [...byPiece].map(async ([piece, text]) =>
      subsetFont(await readPiece(font, piece), text, {
        targetFormat: 'truetype',
        noHinting: true,
        preserveNameIds: LICENCE,
      }),
    ),
  );
  // Some fonts declare ranges for characters that they don't contain.
  const pieces = cut.filter((piece) => charactersIn(piece) !== '');
  if (pieces.length === 0) return null;
  const held = pieces.map(charactersIn).join('');
  // A single piece is used as it is, which keeps its kerning.
  const whole = pieces.length === 1 ? pieces[0] : joinFonts(pieces);
  return { data: await subsetFont(whole, held, { targetFormat: 'woff2', preserveNameIds: LICENCE }), held };
}
