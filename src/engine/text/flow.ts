import type { ColorLike } from '../color';
import { advance, type Face } from './faces';

/** How a piece of text looks. Sizes are design pixels. */
export interface TextStyle {
  readonly face: Face;
  readonly size: number;
  /** null takes the colour of the whole text. */
  readonly color: ColorLike | null;
  /** null draws none. */
  readonly outline: ColorLike | null;
  /** The full width of the stroke under the letters: half of it shows. */
  readonly outlineWidth: number;
  readonly italic: boolean;
  readonly underline: boolean;
}

/** A picture that stands in a line like a letter. */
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
  /** The largest type or picture in it. */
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

/** What a line takes if its author gives no height, in shares of its largest type. */
const LINE_HEIGHT = 1.2;

/** Sums of widths lose a little. */
const SLACK = 0.01;

const NEVER_FIRST = new Set(
  '，。、；：！？）」』】》〉”’…ー・,.!?:;)]}%％々ぁぃぅぇぉっゃゅょァィゥェォッャュョ的了',
);
const NEVER_LAST = new Set('（「『【《〈“‘([{$+-第');
const WIDE = /[\u2e80-\u30ff\u3400-\u9fff\uf900-\ufaff\uff00-\uffef]/;
const DIGIT = /\d/;
const PICTURE = '\ufffc';

/** Finds the words of Chinese and Japanese, which have no blanks between them. */
const words = new Intl.Segmenter('zh', { granularity: 'word' });

/** Before which characters a line may end: at blanks, and in Chinese and Japanese between any two words. */
function breaksOf(glyphs: readonly Glyph[]): boolean[] {
  const starts = new Set<number>();
  if (glyphs.some((glyph) => WIDE.test(glyph.text))) {
    // A picture counts as a letter here, so that the places agree.
    const text = glyphs.map((glyph) => glyph.text[0] ?? PICTURE).join('');
    for (const { index } of words.segment(text)) starts.add(index);
  }
  return glyphs.map((glyph, i) => {
    const before = glyphs[i - 1]?.text;
    const after = glyph.text;
    if (i === 0 || after === ' ') return false;
    if (before === ' ') return true;
    if (NEVER_FIRST.has(after) || NEVER_LAST.has(before)) return false;
    // A number keeps its unit.
    if (DIGIT.test(before) && WIDE.test(after)) return false;
    if (!WIDE.test(before) && !WIDE.test(after)) return false;
    return starts.has(i) || NEVER_FIRST.has(before);
  });
}

function glyphsOf(run: Run): Glyph[] {
  if (run.picture) return [{ text: '', width: run.picture.width, run }];
  const { face, size } = run.style;
  return [...run.text].map((text) => ({ text, width: advance(face, text) * size, run }));
}

const widthOf = (glyphs: readonly Glyph[]) => glyphs.reduce((sum, glyph) => sum + glyph.width, 0);

interface Paragraph {
  readonly lines: readonly (readonly Glyph[])[];
  readonly cut: boolean;
}

/** Breaks a paragraph into lines of at most `limit`; a word that is longer is cut. */
function breakLines(glyphs: readonly Glyph[], breaks: readonly boolean[], limit: number): Paragraph {
  const lines: Glyph[][] = [];
  let cut = false;
  let start = 0;
  let width = 0;
  let stop = 0;
  for (let i = 0; i < glyphs.length; i++) {
    if (i > start && breaks[i]) stop = i;
    width += glyphs[i].width;
    // A blank at a line's end needs no room.
    if (width <= limit + SLACK || i === start || glyphs[i].text === ' ') continue;
    cut ||= stop <= start;
    const end = stop > start ? stop : i;
    lines.push(glyphs.slice(start, end));
    start = end;
    width = widthOf(glyphs.slice(start, i + 1));
  }
  lines.push(glyphs.slice(start));
  return { lines, cut };
}

/** The same number of lines, but as even as can be: no single character is left for the last one. */
function breakEvenly(glyphs: readonly Glyph[], breaks: readonly boolean[], limit: number): Paragraph {
  let best = breakLines(glyphs, breaks, limit);
  let low = widthOf(glyphs) / best.lines.length;
  let high = limit;
  while (best.lines.length > 1 && high - low > 2) {
    const middle = (low + high) / 2;
    const tried = breakLines(glyphs, breaks, middle);
    if (tried.lines.length > best.lines.length || tried.cut !== best.cut) low = middle;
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
  /** Where lines break. */
  readonly limit: number;
  /** 0 follows the type size. */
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
    if (limit === Infinity) return { lines: [glyphs], cut: false };
    return (even ? breakEvenly : breakLines)(glyphs, breaksOf(glyphs), limit);
  });
  return flowOf(
    broken.flatMap(({ lines }) => lines.map((line) => lineOf(line, lineHeight, size))),
    broken.some(({ cut }) => cut),
  );
}

const MORE = '…';

/** Ends a line with dots, and before them as much of it as has room. */
function endWithDots(line: Line, width: number): Line {
  const glyphs = line.pieces.flatMap(glyphsOf);
  const style = line.pieces[line.pieces.length - 1]?.style;
  if (!style) return line;
  const dots = glyphsOf({ text: MORE, style });
  while (glyphs.length > 0 && widthOf(glyphs) + widthOf(dots) > width) glyphs.pop();
  return lineOf([...glyphs, ...dots], line.height, line.tallest);
}

/** What of a text fits into a box; dots stand for the rest. */
export function clamp(text: Flow, width: number, height: number): Flow {
  let room = height + SLACK;
  let count = 0;
  while (count < text.lines.length && (room -= text.lines[count].tallest) >= 0) {
    room -= text.lines[count].height - text.lines[count].tallest;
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
