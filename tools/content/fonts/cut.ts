import subsetFont from 'subset-font';
import { charactersIn, joinFonts } from './join';
import { type FontSource, pieceOf, readPiece } from './pieces';

/** The licence wants to travel with the font: its text and its address. */
const LICENCE = [13, 14];

interface Cut {
  data: Buffer;
  /** The characters it holds. */
  held: string;
}

/** A font as a web font file with those of the wanted characters that it has, or null if it has none. */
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
  // The pieces' lists of characters promise more than some fonts have.
  const pieces = cut.filter((piece) => charactersIn(piece) !== '');
  if (pieces.length === 0) return null;
  const held = pieces.map(charactersIn).join('');
  // One piece keeps what it knows of pairs of letters.
  const whole = pieces.length === 1 ? pieces[0] : joinFonts(pieces);
  return { data: await subsetFont(whole, held, { targetFormat: 'woff2', preserveNameIds: LICENCE }), held };
}
