import { Color, type ColorLike } from '../color';
import { fontOf } from '../text/faces';
import type { InlinePicture, Line, Run } from '../text/flow';
import { Text } from '../text/text';
import { canvas, pen } from './canvas';
import { isFontReady } from './fonts';

/** The bounds of a rasterised text in design pixels, relative to the alignment point on its top edge. */
export interface Letters {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
  /** The inline images, for which the canvas leaves gaps. */
  readonly pictures: readonly PlacedPicture[];
}

export interface PlacedPicture extends InlinePicture {
  readonly left: number;
  readonly top: number;
}

interface Placed {
  readonly run: Run;
  readonly text: string;
  readonly font: string;
  readonly x: number;
  readonly width: number;
  readonly baseline: number;
}

/**
 * Every text is set in this size and scaled by the canvas. The browser builds a font with all its fallbacks for
 * each size that it sees, which costs more than painting a label.
 */
const FONT_SIZE = 100;

function measure(text: string, font: string, size: number): number {
  pen.font = font;
  return (pen.measureText(text).width * size) / FONT_SIZE;
}

const START = { left: 0, center: 0.5, right: 1 };

/**
 * The Chinese font centres punctuation, as in Taiwan and Hong Kong. Simplified Chinese puts it at the left,
 * and small marks at the bottom. These are the offsets, as fractions of the font size.
 */
const MARKS = new Map([
  ...[...'，。、'].map((mark): [string, [number, number]] => [mark, [-0.27, 0.3]]),
  ...[...'；：！？'].map((mark): [string, [number, number]] => [mark, [-0.2, 0]]),
]);
const MARK = new RegExp(`([${[...MARKS.keys()].join('')}])`);

function moveMarks(one: Placed): Placed[] {
  const { style } = one.run;
  if (Text.language !== 'zh' || !style.face.centredMarks || !MARK.test(one.text)) return [one];
  let { x } = one;
  return one.text.split(MARK).map((text) => {
    const [right, down] = MARKS.get(text) ?? [0, 0];
    const width = measure(text, one.font, style.size);
    x += width;
    return {
      ...one,
      text,
      x: x - width + right * style.size,
      width,
      baseline: one.baseline + down * style.size,
    };
  });
}

/** Splits off the digits and spaces that come from another font than the letters. */
function splitDigits(run: Run): Run[] {
  const { face, size } = run.style;
  if (!face.digits) return [run];
  const digits = { ...run.style, face: face.digits.face, size: size * face.digits.scale };
  return run.text.split(/([\d ]+)/).map((text, i) => ({ ...run, text, style: i % 2 ? digits : run.style }));
}

/** Glyphs are placed with the browser's measurements; our width table only decides line breaks. */
function place(line: Line, top: number, align: Text['align']): (Placed | PlacedPicture)[] {
  const pieces = line.pieces.flatMap(splitDigits);
  const fonts = pieces.map(({ style }) => fontOf(style.face, FONT_SIZE, style.italic));
  const widths = pieces.map(
    ({ text, picture, style }, i) => picture?.width ?? measure(text, fonts[i], style.size),
  );
  const middle = top + line.height / 2;
  // The largest text is centred in the line, and the rest shares its baseline.
  const rise = pieces.map(({ picture, style }) => (picture ? 0 : style.face.middle * style.size));
  const baseline = middle + Math.max(0, ...rise);
  let x = -START[align] * widths.reduce((sum, width) => sum + width, 0);
  return pieces.flatMap<Placed | PlacedPicture>((run, i) => {
    const left = x;
    x += widths[i];
    const { picture, text } = run;
    if (picture) return { ...picture, left, top: middle - picture.height / 2 };
    return moveMarks({ run, text, font: fonts[i], x: left, width: widths[i], baseline });
  });
}

/** Maximum ascent and descent as fractions of the font size. */
const ABOVE = 1;
const BELOW = 0.4;
/** Side padding for italic and overhanging glyphs. */
const BESIDE = 0.1;

/** The text's bounds in whole device pixels, so that canvas pixels map exactly to screen pixels. */
function area(letters: readonly Placed[], shadow: number, k: number) {
  const reach = { left: 0, top: 0, right: 0, bottom: 0 };
  for (const { x, width, baseline, run } of letters) {
    const { size, outlineWidth } = run.style;
    const rim = outlineWidth / 2 + 1;
    reach.left = Math.min(reach.left, x - size * BESIDE - rim);
    reach.top = Math.min(reach.top, baseline - size * ABOVE - rim);
    reach.right = Math.max(reach.right, x + width + size * BESIDE + rim);
    reach.bottom = Math.max(reach.bottom, baseline + size * BELOW + rim + shadow);
  }
  const left = Math.floor(reach.left * k);
  const top = Math.floor(reach.top * k);
  return {
    left,
    top,
    width: Math.max(1, Math.ceil(reach.right * k) - left),
    height: Math.max(1, Math.ceil(reach.bottom * k) - top),
  };
}

export interface Tones {
  readonly fill: ColorLike;
  /** With null, each run uses its own outline colour. */
  readonly outline: ColorLike | null;
}

/**
 * Rasterises a text on the shared canvas at `scale` device pixels per design pixel. Returns null while its
 * fonts are loading.
 */
export function paintLetters(text: Text, scale: number, tones: Tones): Letters | null {
  let y = 0;
  const all = text.flow.lines.flatMap((line) => {
    const placed = place(line, y, text.align);
    y += line.height;
    return placed;
  });
  const letters = all.filter((one): one is Placed => 'run' in one);
  const ready = letters.map(({ run, font }) => isFontReady(font, run.text));
  if (ready.includes(false)) return null;

  const { shrink, shadow } = text;
  const k = scale * shrink;
  const { left, top, width, height } = area(letters, shadow, k);
  canvas.width = width;
  canvas.height = height;
  pen.lineJoin = 'round';
  const pass = (draw: Stroke, down = 0) => {
    for (const one of letters) {
      const zoom = (k * one.run.style.size) / FONT_SIZE;
      pen.setTransform(zoom, 0, 0, zoom, one.x * k - left, Math.round(one.baseline * k) + down * k - top);
      pen.font = one.font;
      draw(one, tones);
    }
  };
  // Draw all outlines before all fills, so that no outline covers a neighbouring character.
  if (shadow > 0) pass(outline, shadow);
  pass(outline);
  pass(fill);
  return {
    left: left / scale,
    top: top / scale,
    width: width / scale,
    height: height / scale,
    pictures: all
      .filter((one): one is PlacedPicture => 'path' in one)
      .map(({ path, left, top, width, height }) => ({
        path,
        left: left * shrink,
        top: top * shrink,
        width: width * shrink,
        height: height * shrink,
      })),
  };
}

/** Paints a run at `FONT_SIZE`, with the start of its baseline at the origin. */
type Stroke = (one: Placed, tones: Tones) => void;

const css = (color: ColorLike) => `#${new Color(color).hex.toString(16).padStart(6, '0')}`;

const underlineOf = ({ run, width }: Placed) =>
  [0, FONT_SIZE * 0.12, (width * FONT_SIZE) / run.style.size, FONT_SIZE * 0.07] as const;

const fill: Stroke = (one, tones) => {
  const { color, underline } = one.run.style;
  pen.fillStyle = css(color ?? tones.fill);
  pen.fillText(one.text, 0, 0);
  if (underline) pen.fillRect(...underlineOf(one));
};

const outline: Stroke = (one, tones) => {
  const { outline, outlineWidth, size, underline } = one.run.style;
  if (outline === null) return;
  pen.strokeStyle = css(tones.outline ?? outline);
  pen.lineWidth = (outlineWidth * FONT_SIZE) / size;
  pen.strokeText(one.text, 0, 0);
  if (underline) pen.strokeRect(...underlineOf(one));
};
