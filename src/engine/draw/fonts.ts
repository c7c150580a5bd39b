import { changes } from '../changes';
import { Text } from '../text/text';

/** A font file as the content build lists it. */
export interface FontFile {
  readonly family: string;
  readonly weight: number;
  /** The file's URL. */
  readonly file: string;
  /** The language whose characters the file holds. Without one, it serves all languages. */
  readonly lang?: string;
  /** The CSS `unicode-range` that the file serves. Other characters come from files listed before it. */
  readonly range?: string;
}

/** These fonts have a slashed zero, so digits come from the next font in the list. */
const WITHOUT_DIGITS = new Set(['Bagel Fat One']);
const NO_DIGITS = 'U+0-2F, U+3A-10FFFF';

let files: readonly FontFile[] = [];
let language = '';
let faces: FontFace[] = [];

/** Registers the font files. Each is fetched when a text first needs it. */
export function useFonts(list: readonly FontFile[]): void {
  files = list;
  language = '';
}

/**
 * Languages use different subsets of one font family, so only the current language's files are registered.
 */
function registerLanguage(): void {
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

/** Finished font loads, successful or not. If a font fails to load, the next one in its list is used. */
const settled = new Set<string>();
const waiting = new Set<string>();

/**
 * Whether the text's font has loaded. If not, this starts loading it and requests a redraw for when it
 * arrives.
 */
export function isFontReady(font: string, text: string): boolean {
  registerLanguage();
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
