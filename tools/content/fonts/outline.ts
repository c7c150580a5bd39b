/* Text in images is drawn as outlines, so that builds don't depend on installed fonts. */
import { Blob, Buffer as Glyphs, Face, Font, shape } from 'harfbuzzjs';
import { type FontSource, pieceOf, unpackPiece } from './pieces';

export interface Outline {
  /** SVG path data, with (0, 0) at the top left of the glyphs' bounds. */
  path: string;
  width: number;
  height: number;
}

/**
 * Holds promises rather than fonts, so that texts drawn at the same time share one unpacking of a
 * piece.
 */
const opened = new Map<string, Promise<Font>>();

function open(source: FontSource, piece: string): Promise<Font> {
  const key = `${source.id} ${piece} ${source.weight}`;
  let font = opened.get(key);
  if (!font) {
    font = unpackPiece(source, piece).then((data) => {
      // Copies the bytes, because a Node buffer can be a view into a larger pool, and its `buffer`
      // would then hold foreign data too.
      const bytes = new Uint8Array(data).buffer;
      return new Font(new Face(new Blob(bytes)));
    });
    opened.set(key, font);
  }
  return font;
}

/** Splits a text into runs that each use one piece of the font. */
function runs(text: string, source: FontSource): [piece: string, text: string][] {
  const list: [string, string][] = [];
  for (const character of text) {
    const piece = pieceOf(source, character);
    if (!piece) throw new Error(`${source.family} has no "${character}"`);
    const last = list.at(-1);
    if (last?.[0] === piece) last[1] += character;
    else list.push([piece, character]);
  }
  return list;
}

export async function outline(text: string, source: FontSource, size: number): Promise<Outline> {
  const inked: { x: number; k: number; path: string }[] = [];
  // The infinite bounds make the first inked glyph set all four sides.
  let [pen, left, top, right, bottom] = [0, Infinity, Infinity, -Infinity, -Infinity];
  for (const [piece, run] of runs(text, source)) {
    const font = await open(source, piece);
    // Font units to pixels: at size 40 with 1000 units per em, k is 0.04 and an advance of 600
    // moves the pen by 24.
    const k = size / font.face.upem;
    const glyphs = new Glyphs();
    glyphs.addText(run);
    glyphs.guessSegmentProperties();
    shape(font, glyphs);
    const positions = glyphs.getGlyphPositions();
    for (const [i, { codepoint: glyph }] of glyphs.getGlyphInfos().entries()) {
      const box = font.glyphExtents(glyph);
      const { xAdvance, xOffset } = positions[i];
      // Glyphs without a box, such as spaces, only move the pen, so spaces at either end don't
      // widen the result.
      if (box && box.width !== 0) {
        const x = pen + xOffset * k;
        inked.push({ x, k, path: font.glyphToPath(glyph) });
        left = Math.min(left, x + box.xBearing * k);
        right = Math.max(right, x + (box.xBearing + box.width) * k);
        // HarfBuzz measures up from the baseline and gives a negative height. With k 0.04, a
        // bearing of 700 and a height of -710 give a top of -28 and a bottom of 0.4.
        top = Math.min(top, -box.yBearing * k);
        bottom = Math.max(bottom, -(box.yBearing + box.height) * k);
      }
      pen += xAdvance * k;
    }
  }
  if (inked.length === 0) throw new Error(`"${text}" leaves no ink`);
  // Glyphs are placed only now, because `left` and `top` aren't final until the last one is
  // measured.
  const path = inked.map((glyph) => placed(glyph.path, glyph.k, glyph.x - left, -top)).join('');
  return { path, width: right - left, height: bottom - top };
}

/** The y axis points up in fonts and down in images. */
function placed(path: string, k: number, x: number, y: number): string {
  let across = false;
  return path.replace(/[A-Z]|-?[\d.]+/g, (sign) => {
    if (/[A-Z]/.test(sign)) {
      across = false;
      return sign;
    }
    // Numbers alternate between x and y, starting with x after each command letter. With k 0.04, x
    // 10 and y 28, the point (100, 700) becomes (14, 0).
    across = !across;
    return `${(across ? x + Number(sign) * k : y - Number(sign) * k).toFixed(2)} `;
  });
}
