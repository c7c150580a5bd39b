import type { ColorLike } from '../color';
import { Break, breaksOf } from './breaks';
import { advance, type Face } from './faces';

/** The style of a run of text. Sizes are in design pixels. */
export interface TextStyle {
  readonly face: Face;
  readonly size: number;
  /** Null uses the colour of the whole text. */
  readonly color: ColorLike | null;
  /** Null draws no outline. */
  readonly outline: ColorLike | null;
  /** The full stroke width. Half of it is visible around the letters. */
  readonly outlineWidth: number;
  readonly italic: boolean;
  readonly underline: boolean;
}

/** An image placed in a line like a character. */
export interface InlinePicture {
  readonly path: string;
  readonly width: number;
  readonly height: number;
}

export interface Run {
  readonly text: string;
  readonly style: TextStyle;
  readonly picture?: InlinePicture;
}

export interface Line {
  readonly pieces: readonly Run[];
  readonly width: number;
  /** From this line's top to the next one's. */
  readonly height: number;
  /** The largest font size or image height in the line. */
  readonly tallest: number;
}

/** A text broken into lines. */
export interface Flow {
  readonly lines: readonly Line[];
  readonly width: number;
  readonly height: number;
  /** A word was wider than a line and had to be cut. */
  readonly cut: boolean;
}

interface Glyph {
  readonly text: string;
  readonly width: number;
  readonly run: Run;
}

/** The default line height, as a multiple of the line's largest font size. */
const LINE_HEIGHT = 1.2;

/** Tolerance for rounding errors in summed widths. */
const SLACK = 0.01;

function glyphsOf(run: Run): Glyph[] {
  if (run.picture) return [{ text: '', width: run.picture.width, run }];
  const { face, size } = run.style;
  return [...run.text].map((text) => ({ text, width: advance(face, text) * size, run }));
}

const widthOf = (glyphs: readonly Glyph[]) => glyphs.reduce((sum, glyph) => sum + glyph.width, 0);

interface Paragraph {
  readonly lines: readonly (readonly Glyph[])[];
  readonly cut: boolean;
  /** Counts the line breaks that don't fall between phrases, the worse ones more than once. */
  readonly flaws: number;
}

/** Breaks a paragraph into lines of at most `limit`. A phrase or a word is only divided if it is longer than a line. */
function breakLines(glyphs: readonly Glyph[], breaks: readonly Break[], limit: number): Paragraph {
  const lines: Glyph[][] = [];
  let cut = false;
  let flaws = 0;
  let start = 0;
  let width = 0;
  /** The last possible break of each `Break` rating. */
  const places = [0, 0, 0, 0];
  for (let i = 0; i < glyphs.length; i++) {
    places[breaks[i]] = i;
    width += glyphs[i].width;
    // A trailing space may overflow the line.
    if (width <= limit + SLACK || i === start || glyphs[i].text === ' ') continue;
    const best = places.findLastIndex((place) => place > start);
    cut ||= best === Break.never;
    flaws += Break.phrase - best;
    const end = places[best];
    lines.push(glyphs.slice(start, end));
    start = end;
    width = widthOf(glyphs.slice(start, i + 1));
  }
  lines.push(glyphs.slice(start));
  return { lines, cut, flaws };
}

/**
 * Balances the line lengths without adding lines, so that the last line isn't left with a single character.
 */
function breakEvenly(glyphs: readonly Glyph[], breaks: readonly Break[], limit: number): Paragraph {
  let best = breakLines(glyphs, breaks, limit);
  let low = widthOf(glyphs) / best.lines.length;
  let high = limit;
  while (best.lines.length > 1 && high - low > 2) {
    const middle = (low + high) / 2;
    const tried = breakLines(glyphs, breaks, middle);
    if (tried.lines.length > best.lines.length || tried.flaws > best.flaws) low = middle;
    else {
      high = middle;
      best = tried;
    }
  }
  return best;
}

function lineOf(glyphs: readonly Glyph[], lineHeight: number, size: number): Line {
  let end = glyphs.length;
  while (end > 0 && glyphs[end - 1].text === ' ') end--;
  const pieces: Run[] = [];
  let run: Run | null = null;
  let width = 0;
  let tallest = 0;
  for (const glyph of glyphs.slice(0, end)) {
    if (glyph.run === run && !run.picture) {
      const last = pieces[pieces.length - 1];
      pieces[pieces.length - 1] = { ...last, text: last.text + glyph.text };
    } else pieces.push({ ...glyph.run, text: glyph.text });
    run = glyph.run;
    width += glyph.width;
    tallest = Math.max(tallest, run.picture?.height ?? run.style.size);
  }
  tallest ||= size;
  return { pieces, width, height: lineHeight || tallest * LINE_HEIGHT, tallest };
}

function flowOf(lines: readonly Line[], cut: boolean): Flow {
  return {
    lines,
    width: lines.reduce((widest, line) => Math.max(widest, line.width), 0),
    height: lines.reduce((sum, line) => sum + line.height, 0),
    cut,
  };
}

export interface FlowOptions {
  /** The maximum line width. */
  readonly limit: number;
  /** 0 derives it from the font size. */
  readonly lineHeight: number;
  /** Makes the lines of a paragraph about equally long. */
  readonly even: boolean;
}

/** Lays runs out in lines. */
export function flow(runs: readonly Run[], { limit, lineHeight, even }: FlowOptions): Flow {
  const paragraphs: Glyph[][] = [[]];
  for (const run of runs) {
    for (const [i, text] of run.text.split('\n').entries()) {
      if (i > 0) paragraphs.push([]);
      paragraphs[paragraphs.length - 1].push(...glyphsOf({ ...run, text }));
    }
  }
  const size = runs[0]?.style.size ?? 0;
  const broken = paragraphs.map((glyphs): Paragraph => {
    if (limit === Infinity) return { lines: [glyphs], cut: false, flaws: 0 };
    return (even ? breakEvenly : breakLines)(glyphs, breaksOf(glyphs.map(({ text }) => text)), limit);
  });
  return flowOf(
    broken.flatMap(({ lines }) => lines.map((line) => lineOf(line, lineHeight, size))),
    broken.some(({ cut }) => cut),
  );
}

const MORE = '…';

/** Truncates a line to the width, with an ellipsis. */
function endWithDots(line: Line, width: number): Line {
  const glyphs = line.pieces.flatMap(glyphsOf);
  const style = line.pieces[line.pieces.length - 1]?.style;
  if (!style) return line;
  const dots = glyphsOf({ text: MORE, style });
  while (glyphs.length > 0 && widthOf(glyphs) + widthOf(dots) > width) glyphs.pop();
  return lineOf([...glyphs, ...dots], line.height, line.tallest);
}

/** Truncates a text to a box, with an ellipsis. */
export function clamp(text: Flow, width: number, height: number): Flow {
  let remaining = height + SLACK;
  let count = 0;
  while (count < text.lines.length && (remaining -= text.lines[count].tallest) >= 0) {
    remaining -= text.lines[count].height - text.lines[count].tallest;
    count++;
  }
  const kept = text.lines.slice(0, Math.max(1, count));
  const last = kept.length - 1;
  const more = kept.length < text.lines.length;
  return flowOf(
    kept.map((line, i) =>
      line.width > width + SLACK || (more && i === last) ? endWithDots(line, width) : line,
    ),
    false,
  );
}
