/*
 * Cuts fonts down to a few characters and compares the result with the source pieces through
 * HarfBuzz, glyph by glyph.
 */
import { Blob, Face, Font } from 'harfbuzzjs';
import subsetFont from 'subset-font';
import { expect, test } from 'vitest';
import { cutFont } from '../../tools/content/fonts/cut';
import { pieceOf, unpackPiece } from '../../tools/content/fonts/pieces';

const CHIRON = { id: 'chiron-goround-tc', family: 'Chiron GoRound TC', weight: 900 };
const BAGEL = { id: 'bagel-fat-one', family: 'Bagel Fat One', weight: 400 };

/**
 * A Buffer can be a window into a larger pool; copying it first gives a buffer with exactly the
 * font's bytes.
 */
const open = (data: Buffer) => new Font(new Face(new Blob(new Uint8Array(data).buffer)));

test('a subsetted font has the outlines and widths of its pieces', async () => {
  const text = 'é第关药i';
  const pieces = new Set(Array.from(text, (one) => pieceOf(CHIRON, one)));
  // The characters must come from at least three pieces, or joining pieces would not be tested.
  expect(pieces.size).toBeGreaterThan(2);

  const { data, held } = (await cutFont(CHIRON, text))!;
  expect([...held].sort()).toEqual([...text].sort());
  const cut = open(await subsetFont(data, text, { targetFormat: 'truetype' }));
  for (const character of text) {
    const code = character.codePointAt(0)!;
    const whole = open(await unpackPiece(CHIRON, pieceOf(CHIRON, character)!));
    // Glyph numbers differ between the cut font and its piece, so each font looks up the character
    // itself.
    const [own, original] = [cut.glyph(code)!, whole.glyph(code)!];
    expect(cut.glyphToPath(own)).toBe(whole.glyphToPath(original));
    expect(cut.glyphHAdvance(own)).toBe(whole.glyphHAdvance(original));
  }
});

test('a font with none of the characters produces no file', async () => {
  expect(await cutFont(BAGEL, '普通精良稀有')).toBeNull();
});
