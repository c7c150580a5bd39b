import { ADVANCES } from './advances';

export type Language = 'zh' | 'hk' | 'en' | 'ja' | 'ko';

/** A font in one weight, with its metrics as fractions of the font size. */
export interface Face {
  readonly family: string;
  readonly weight: number;
  /** The height of the middle of its capitals or characters above the baseline. */
  readonly middle: number;
  /** The advance widths of the printable ASCII characters, in thousandths. */
  readonly advances: readonly number[];
  /** The width of a Korean syllable. All other wide characters are square. */
  readonly syllable: number;
  /** The font centres its commas and full stops. */
  readonly centredMarks?: boolean;
  /**
   * The font's zero is slashed and its space hardly visible, so both digits and spaces come from this font, enlarged
   * to the height of the capitals.
   */
  readonly digits?: { readonly face: Face; readonly scale: number };
}

const face = (family: string, weight: number, middle: number, advances: number[], syllable = 0.87): Face => ({
  family,
  weight,
  middle,
  advances,
  syllable,
});

const LATIN = face('Baloo 2', 800, 0.31, ADVANCES.baloo);

export const FACES = {
  latin: LATIN,
  fat: { ...face('Bagel Fat One', 400, 0.365, ADVANCES.bagel), digits: { face: LATIN, scale: 1.19 } },
  heavy: { ...face('Chiron GoRound TC', 900, 0.375, ADVANCES.chiron900), centredMarks: true },
  strong: { ...face('Chiron GoRound TC', 700, 0.375, ADVANCES.chiron700), centredMarks: true },
  kanaHeavy: face('M PLUS Rounded 1c', 900, 0.36, ADVANCES.round900),
  kanaStrong: face('M PLUS Rounded 1c', 800, 0.36, ADVANCES.round800),
  jua: face('Jua', 400, 0.37, ADVANCES.jua, 0.82),
};

/** Each language's fonts for buttons and headings, body text, and popup and banner titles. */
const FONTS_BY_LANGUAGE: Record<Language, { heavy: Face; plain: Face; title: Face }> = {
  zh: { heavy: FACES.heavy, plain: FACES.strong, title: FACES.heavy },
  hk: { heavy: FACES.heavy, plain: FACES.strong, title: FACES.heavy },
  en: { heavy: FACES.latin, plain: FACES.latin, title: FACES.fat },
  ja: { heavy: FACES.kanaHeavy, plain: FACES.kanaStrong, title: FACES.kanaHeavy },
  ko: { heavy: FACES.fat, plain: FACES.jua, title: FACES.fat },
};

/** Text of this size or larger uses the heavy font. */
const HEADINGS_FROM = 26;
/** May have a unit, as in "0.8s" or "12K". */
const LONE_NUMBER = /^[\d\s.,:%xX+\-/×]*\d[\d\s.,:%x+\-/×]*[a-zA-Z]?$/;

/** Standalone numbers use the same font in every language. */
export function faceFor(
  language: Language,
  text: string,
  size: number,
  look: { heavy: boolean; title: boolean },
): Face {
  if (LONE_NUMBER.test(text)) return FACES.latin;
  const fonts = FONTS_BY_LANGUAGE[language];
  if (look.title) return fonts.title;
  // The strokes of the fat font run together in small type.
  const isHeavy = size >= HEADINGS_FROM || (look.heavy && fonts.heavy !== FACES.fat);
  return isHeavy ? fonts.heavy : fonts.plain;
}

const DIGIT_OR_SPACE = /[\d ]/;
const HANGUL = /[\u1100-\u11ff\u3130-\u318f\uac00-\ud7af]/;

/** A character's width as a fraction of the font size. */
export function advance(face: Face, character: string): number {
  const code = character.codePointAt(0)!;
  if (face.digits && DIGIT_OR_SPACE.test(character))
    return advance(face.digits.face, character) * face.digits.scale;
  if (code >= 32 && code < 127) return face.advances[code - 32] / 1000;
  // Accented Latin letters and nearby symbols are about as wide as a digit.
  if (code < 0x1100) return 0.6;
  return HANGUL.test(character) ? face.syllable : 1;
}

/** All our fonts are fallbacks for one another, so that text in a foreign script still renders. */
const REST = [...new Set(Object.values(FACES).map((one) => one.family))];
const SYSTEM = ['Noto Sans SC', 'Noto Sans TC', 'Noto Sans JP', 'Noto Sans KR', 'sans-serif'];

/** The CSS font shorthand for a canvas. */
export function fontOf(face: Face, pixels: number, italic = false): string {
  const families = [face.family, ...REST.filter((one) => one !== face.family), ...SYSTEM];
  const list = families.map((one) => (one === 'sans-serif' ? one : `"${one}"`)).join(', ');
  return `${italic ? 'italic ' : ''}${face.weight} ${pixels}px ${list}`;
}
