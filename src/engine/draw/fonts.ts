import { changes } from '../changes';
import { Text } from '../text/text';

/** A font file as the content build lists it. */
export interface FontFile {
  readonly family: string;
  readonly weight: number;
  /** Its address. */
  readonly file: string;
  /** The language whose characters it holds; without one it serves them all. */
  readonly lang?: string;
  /** The characters it serves, as a stylesheet's `unicode-range`; others come from files listed before it. */
  readonly range?: string;
}

/** Its zero is slashed, so digits come from the next font in the list. */
const WITHOUT_DIGITS = new Set(['Bagel Fat One']);
const NO_DIGITS = 'U+0-2F, U+3A-10FFFF';

let files: readonly FontFile[] = [];
let language = '';
let faces: FontFace[] = [];

/** Names the fonts that texts are drawn with. Each is fetched when a text first needs it. */
export function useFonts(list: readonly FontFile[]): void {
  files = list;
  language = '';
}

/** Two languages may have different characters of one font, so only one of them is known at a time. */
function speak(): void {
  if (language === Text.language) return;
  language = Text.language;
  for (const face of faces) document.fonts.delete(face);
  faces = files
    .filter(({ lang }) => !lang || lang === language)
    .map(({ family, weight, file, range }) => {
      const unicodeRange = range ?? (WITHOUT_DIGITS.has(family) ? NO_DIGITS : undefined);
      return new FontFace(family, `url("${file}")`, { weight: String(weight), unicodeRange });
    });
  for (const face of faces) document.fonts.add(face);
}

/** What was waited for, with or without success: a font that can't be had is replaced by the next in its list. */
const settled = new Set<string>();
const waiting = new Set<string>();

/** Whether a text can be drawn as it should look. If not, the next drawing after its font's arrival can. */
export function isFontReady(font: string, text: string): boolean {
  speak();
  const key = `${language} ${font} ${text}`;
  if (settled.has(key) || document.fonts.check(font, text)) return true;
  if (!waiting.has(key)) {
    waiting.add(key);
    const done = () => {
      waiting.delete(key);
      settled.add(key);
      changes.any = true;
    };
    document.fonts.load(font, text).then(done, done);
  }
  return false;
}
