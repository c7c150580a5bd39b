import { Texture, type Renderer } from 'pixi.js';
import { Color } from '../color';
import { Size } from '../size';
import { Digits, DIGITS } from '../text/digits';
import { advance, FACES, fontOf } from '../text/faces';
import { darkOf } from './batch';
import { canvas, canvasTexture, isHeld, pen, takeCanvas } from './canvas';
import { draws } from './drawers';
import { isFontReady } from './fonts';
import { Quads, type Strip } from './quads';

const FACE = FACES.latin;
/** How far the characters reach above and below their baseline, in shares of their size. */
const ABOVE = 0.75;
const BELOW = 0.2;

/** Where a character stands on its sheet, 0 to 1. */
interface Cell {
  readonly left: number;
  readonly right: number;
}

/** All digits in one size: a row of outlines, and below it the letters that lie on them. */
class Sheet {
  readonly texture = new Texture({ source: canvasTexture() });
  private readonly cells = new Map<string, Cell>();
  /** The room around a character, in shares of the type size. */
  private readonly rim: number;

  /** Both in device pixels. */
  constructor(
    private readonly size: number,
    private readonly outline: number,
  ) {
    this.rim = (outline / 2 + 1) / size;
  }

  paint(renderer: Renderer): void {
    const { size, rim } = this;
    const rims = 2 * rim * size;
    const widths = [...DIGITS].map((letter) => Math.ceil(advance(FACE, letter) * size + rims));
    const row = Math.ceil((ABOVE + BELOW) * size + rims);
    canvas.width = widths.reduce((sum, width) => sum + width, 0);
    canvas.height = 2 * row;
    pen.font = fontOf(FACE, size);
    pen.lineJoin = 'round';
    pen.lineWidth = this.outline;
    pen.strokeStyle = '#000000';
    pen.fillStyle = '#ffffff';
    let left = 0;
    for (const [i, letter] of [...DIGITS].entries()) {
      const x = left + rim * size;
      const baseline = (ABOVE + rim) * size;
      pen.strokeText(letter, x, baseline);
      pen.fillText(letter, x, baseline + row);
      const right = x + (advance(FACE, letter) + rim) * size;
      this.cells.set(letter, { left: left / canvas.width, right: right / canvas.width });
      left += widths[i];
    }
    takeCanvas(this.texture.source, renderer);
  }

  /** Puts a number together; `x` and `baseline` say where it begins, `size` how large it is. */
  write(strip: Strip, text: string, x: number, baseline: number, size: number): void {
    const { rim } = this;
    const top = baseline - (ABOVE + rim) * size;
    const bottom = baseline + (BELOW + rim) * size;
    strip.clear(this.texture);
    // All outlines come before all letters, so that no letter cuts into its neighbour.
    for (const v of [0, 0.5]) {
      let start = x;
      for (const letter of text) {
        const cell = this.cells.get(letter);
        const width = advance(FACE, letter) * size;
        const edge = rim * size;
        if (cell)
          strip.rect(start - edge, top, start + width + edge, bottom, cell.left, v, cell.right, v + 0.5);
        start += width;
      }
    }
  }
}

const sheets = new Map<string, Sheet>();

function sheetFor(digits: Digits, renderer: Renderer): Sheet | null {
  const scale = digits.detail * renderer.resolution;
  const size = Math.round(digits.fontSize * scale);
  const outline = Math.round(digits.rim * scale);
  const key = `${size} ${outline}`;
  let sheet = sheets.get(key);
  if (sheet && isHeld(sheet.texture.source, renderer)) return sheet;
  if (!isFontReady(fontOf(FACE, size), DIGITS)) return null;
  if (!sheet) sheets.set(key, (sheet = new Sheet(size, outline)));
  sheet.paint(renderer);
  return sheet;
}

class Numeral extends Quads {
  private sheet: Sheet | null = null;
  private stale = true;
  private resolution = 0;

  constructor(private readonly digits: Digits) {
    super();
  }

  read(): void {
    const { digits } = this;
    this.stale = true;
    this.tint = digits.color.hex;
    this.strip.dark = digits.outline === null ? 0 : darkOf(new Color(digits.outline).hex);
    const { width, height, anchorX, anchorY } = digits.getComponent(Size)!;
    const edge = digits.fontSize / 2;
    const left = -width * anchorX;
    const top = -height * (1 - anchorY);
    this.setBounds(left - edge, top - edge, left + width + edge, top + height + edge);
  }

  override prepare(renderer: Renderer): void {
    const sharp = this.resolution === renderer.resolution;
    if (this.stale || !sharp || !isHeld(this.sheet!.texture.source, renderer)) this.write(renderer);
  }

  private write(renderer: Renderer): void {
    const { digits } = this;
    this.sheet = sheetFor(digits, renderer);
    if (!this.sheet) return;
    this.stale = false;
    this.resolution = renderer.resolution;
    const { width, height, anchorX, anchorY } = digits.getComponent(Size)!;
    const baseline = height * (anchorY - 0.5) + FACE.middle * digits.fontSize;
    this.sheet.write(this.strip, digits.string, -width * anchorX, baseline, digits.fontSize);
  }
}

draws(Digits, {
  create: (digits) => new Numeral(digits),
  update: (_, display: Numeral) => display.read(),
});
