/*
 * Draws numbers as textured quads cut from glyph sheets, which are painted once per pixel size and
 * outline width and shared by all numbers that match. A change to a `Digits` reaches
 * `Numeral.read`, which sets colours and bounds and marks the quads as stale. `prepare` then
 * rewrites them if they are stale, if the resolution has changed or if the sheet's pixels are
 * gone. `sheetFor` supplies the sheet, painting it on the shared canvas if needed, or null while
 * the font isn't ready.
 */
import { Texture, type Renderer } from 'pixi.js';
import { clock } from '../clock';
import { Color } from '../color';
import { Size } from '../size';
import { Digits, DIGIT_STYLES, DIGITS } from '../text/digits';
import { advance, FACES, fontOf } from '../text/faces';
import { darkOf } from './batch';
import { canvas, canvasTexture, isHeld, pen, takeCanvas } from './canvas';
import { draws } from './drawers';
import { isFontReady } from './fonts';
import { addPicture } from './inline';
import { QuadDisplay, type Strip } from './quads';

const FACE = FACES.latin;
/** Ascent and descent as fractions of the font size. */
const ABOVE = 0.75;
const BELOW = 0.2;

/** A glyph atlas for one font size: a row of outlines above a row of fills. */
class Sheet {
  readonly texture = new Texture({ source: canvasTexture() });
  /** Each character's horizontal UV range. */
  private readonly cells = new Map<string, [left: number, right: number]>();
  /** The padding around a character and the row height, as fractions of the font size. */
  private readonly rim: number;
  private readonly row: number;

  /** `size` and `outline` are in device pixels. */
  constructor(
    private readonly size: number,
    private readonly outline: number,
  ) {
    // Half of the outline lies outside the glyph, and one more pixel leaves room for soft edges.
    // Size 50 with outline 6 gives 4 / 50 = 0.08, and a row of 55.5 pixels, rounded up to 56, or
    // 1.12.
    this.rim = (outline / 2 + 1) / size;
    this.row = Math.ceil((ABOVE + BELOW + 2 * this.rim) * size) / size;
  }

  paint(renderer: Renderer): void {
    const { size, outline } = this;
    const rim = this.rim * size;
    const row = this.row * size;
    const widths = [...DIGITS].map((letter) => advance(FACE, letter) * size + 2 * rim);
    // Each cell starts on a whole pixel. Resizing also clears the canvas and resets the pen, so
    // the font and line join have to be set afterwards.
    canvas.width = widths.reduce((sum, width) => sum + Math.ceil(width), 0);
    canvas.height = 2 * row;
    pen.font = fontOf(FACE, size);
    pen.lineJoin = 'round';
    let left = 0;
    for (const [i, letter] of [...DIGITS].entries()) {
      const x = left + rim;
      const baseline = ABOVE * size + rim;
      const stroke = (width: number) => {
        pen.lineWidth = width;
        // A canvas ignores a line width of 0 and would stroke with the previous one.
        if (width > 0) pen.strokeText(letter, x, baseline);
      };
      stroke(outline);
      // Erase the outline's interior, which would show through while a number fades.
      pen.globalCompositeOperation = 'destination-out';
      pen.fillText(letter, x, baseline);
      pen.globalCompositeOperation = 'source-over';
      // Strokes the edge again, at most one pixel to either side, because the erasing also thinned
      // the outline where it meets the fill.
      stroke(Math.min(outline, 2));
      // Fills are white and outlines black, so that the strip's two colours can replace them
      // separately.
      pen.fillStyle = '#ffffff';
      pen.fillText(letter, x, baseline + row);
      pen.fillStyle = '#000000';
      // The cell keeps its unrounded width, to match the quad made in `put`. A width of 30.4
      // pixels spans 30.4, and the next cell starts 31 further on.
      this.cells.set(letter, [left / canvas.width, (left + widths[i]) / canvas.width]);
      left += Math.ceil(widths[i]);
    }
    // The canvas is shared, so it has to be uploaded before another text is painted.
    takeCanvas(this.texture.source, renderer);
  }

  /** Adds a character's outline or fill, starting at (x, baseline). */
  put(
    strip: Strip,
    part: 'outline' | 'body',
    letter: string,
    x: number,
    baseline: number,
    size: number,
  ): void {
    const cell = this.cells.get(letter);
    if (!cell) return;
    // The fractions are scaled to the displayed size, whatever size the sheet was painted at. At
    // size 20 a rim of 0.08 is 1.6, so the quad starts 15 + 1.6 above the baseline, just as in
    // `paint`.
    const rim = this.rim * size;
    const top = baseline - ABOVE * size - rim;
    const right = x + advance(FACE, letter) * size + rim;
    const v = part === 'outline' ? 0 : 0.5;
    strip.rect(x - rim, top, right, top + this.row * size, cell[0], v, cell[1], v + 0.5);
  }
}

/**
 * A sheet whose pixels are lost is repainted in place, so its texture object stays the same for
 * the numbers that use it.
 */
const sheets = new Map<string, Sheet>();

function sheetFor(digits: Digits, renderer: Renderer): Sheet | null {
  const scale = digits.detail * renderer.resolution;
  // Rounding lets nearly equal sizes share a sheet. Font size 24 with detail 1 at resolution 2
  // gives 48 pixels.
  const size = Math.round(digits.fontSize * scale);
  const outline = Math.round(digits.rim * scale);
  const key = `${size} ${outline}`;
  let sheet = sheets.get(key);
  if (sheet && isHeld(sheet.texture.source, renderer)) return sheet;
  if (!isFontReady(fontOf(FACE, size), DIGITS)) return null;
  if (!sheet) sheets.set(key, (sheet = new Sheet(size, outline)));
  sheet.paint(renderer);
  if (digits.style === 'hp') paintAhead(renderer);
  return sheet;
}

/** Milliseconds between two sheets that are painted ahead. */
const AHEAD_MS = 50;

/** HP numbers appear well before the first hit, which would otherwise paint several sheets in one frame. */
function paintAhead(renderer: Renderer): void {
  for (const [i, style] of DIGIT_STYLES.entries()) {
    // This one isn't shown; it only carries the style's measurements to `sheetFor`.
    const digits = new Digits();
    digits.style = style;
    clock.after((i + 1) * AHEAD_MS, () => sheetFor(digits, renderer));
  }
}

/**
 * Scratch colour that each `read` overwrites.
 */
const rimColor = new Color(0);

class Numeral extends QuadDisplay {
  private sheet: Sheet | null = null;
  /**
   * Starts as true, so `prepare` doesn't look at `sheet` while it is still null.
   */
  private stale = true;
  private resolution = 0;

  constructor(private readonly digits: Digits) {
    super();
  }

  read(): void {
    const { digits } = this;
    this.stale = true;
    this.quads.strip.shade(digits.color.hex, 1);
    // A dark colour of 0 leaves the outline black.
    this.quads.strip.dark = digits.outline === null ? 0 : darkOf(rimColor.set(digits.outline).hex);
    const { width, height, anchorX, anchorY } = digits.getComponent(Size)!;
    // Half a font size on every side leaves room for what sticks out of the box.
    const edge = digits.fontSize / 2;
    const left = -width * anchorX;
    // `anchorY` counts from the bottom while y grows downwards: a height of 30 with anchor 0.25
    // puts the top at -22.5 and the middle at -7.5.
    const top = -height * (1 - anchorY);
    this.quads.setBounds(left - edge, top - edge, left + width + edge, top + height + edge);
  }

  override prepare(renderer: Renderer): void {
    const sharp = this.resolution === renderer.resolution;
    if (this.stale || !sharp || !isHeld(this.sheet!.texture.source, renderer)) this.write(renderer);
  }

  private write(renderer: Renderer): void {
    const { digits } = this;
    const { strip } = this.quads;
    const { fontSize, signs, string } = digits;
    const sheet = sheetFor(digits, renderer);
    // What made `prepare` call this still holds, so it tries again next time. Until then the old
    // quads stay.
    if (!sheet) return;
    this.sheet = sheet;
    this.stale = false;
    this.resolution = renderer.resolution;
    this.quads.strips.length = 1;
    strip.clear(sheet.texture);
    const { width, height, anchorX, anchorY } = digits.getComponent(Size)!;
    const middle = height * (anchorY - 0.5);
    const baseline = middle + FACE.middle * fontSize;
    // Draw all outlines before all fills, so that no outline covers a neighbouring character.
    for (const part of ['outline', 'body'] as const) {
      let x = -width * anchorX;
      for (const letter of string) {
        if (letter in signs) {
          // Signs have no outline, but both passes move past them, so that outlines and fills line
          // up.
          if (part === 'body') this.sign(signs[letter], x, middle);
        } else sheet.put(strip, part, letter, x, baseline, fontSize);
        x += digits.widthOf(letter);
      }
    }
  }

  private sign(path: string, left: number, middle: number): void {
    const side = this.digits.fontSize;
    const frame = { path, left, top: middle - side / 2, width: side, height: side };
    // The callback only marks the quads; the next `prepare` rewrites them.
    addPicture(this.quads, frame, () => (this.stale = true));
  }
}

draws(Digits, {
  create: (digits) => new Numeral(digits),
  update: (_, display: Numeral) => display.read(),
});
