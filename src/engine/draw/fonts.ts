import { changes } from '../changes';
import { reportFileLoss } from '../download';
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
/** The loads of the registered faces, by font and text. If one fails, the next font in the list is used. */
let loads = new Map<string, 'running' | 'ended'>();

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
  loads = new Map();
  for (const face of faces) document.fonts.delete(face);
  faces = files
    .filter(({ lang }) => !lang || lang === language)
    .map(({ family, weight, file, range }) => {
      const unicodeRange = range ?? (WITHOUT_DIGITS.has(family) ? NO_DIGITS : undefined);
      return new FontFace(family, `url("${file}")`, { weight: String(weight), unicodeRange });
    });
  for (const face of faces) document.fonts.add(face);
}

/**
 * Whether the text's font has loaded. If not, this starts loading it and requests a redraw for when it
 * arrives.
 */
export function isFontReady(font: string, text: string): boolean {
  registerLanguage();
  const key = `${font} ${text}`;
  if (loads.get(key) === 'ended' || document.fonts.check(font, text)) return true;
  if (!loads.has(key)) {
    const ofLanguage = loads.set(key, 'running');
    const done = () => {
      ofLanguage.set(key, 'ended');
      changes.any = true;
    };
    document.fonts.load(font, text).catch(reportFileLoss).then(done);
  }
  return false;
}
