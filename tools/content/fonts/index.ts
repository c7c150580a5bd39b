/* Subsets each font to the characters that its language uses. */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { FontFile } from '@/engine/draw/fonts';
import { DIGITS } from '@/engine/text/digits';
import { filesOf, hash, hashFiles } from '../files';
import { type Kind, type Unit } from '../kind';
import { textsOfCode } from '../texts/code';
import { type Language, readTables } from '../texts/tables';
import { type EarlyTexts, earlyTexts } from './early';
import type { FontSource } from './pieces';

interface Cut {
  source: FontSource;
  lang?: Language;
  characters: string;
  /** The file covers only these characters; the rest come from the same font's file listed before it. */
  early?: boolean;
  /**
   * The characters of the early file. Without excluding them, this file would be fetched for every text too.
   */
  without?: string;
}

const font = (id: string, family: string, weight: number): FontSource => ({ id, family, weight });
const BALOO = font('baloo-2', 'Baloo 2', 800);
const BAGEL = font('bagel-fat-one', 'Bagel Fat One', 400);
const CHIRON = font('chiron-goround-tc', 'Chiron GoRound TC', 900);
const ROUNDED = font('m-plus-rounded-1c', 'M PLUS Rounded 1c', 900);

/** Each language's font for titles and buttons, and its body font if that differs. */
const FONTS_BY_LANGUAGE: Record<Language, { heavy: FontSource; plain?: FontSource }> = {
  zh: { heavy: CHIRON, plain: { ...CHIRON, weight: 700 } },
  hk: { heavy: CHIRON, plain: { ...CHIRON, weight: 700 } },
  en: { heavy: BAGEL },
  ja: { heavy: ROUNDED, plain: { ...ROUNDED, weight: 800 } },
  ko: { heavy: BAGEL, plain: font('jua', 'Jua', 400) },
};

/** The settings show each language's own name in every language. */
const NAMES: [FontSource, string][] = [
  [CHIRON, '简体中文繁體'],
  [ROUNDED, 'にほんご日本語'],
  [BAGEL, '한국어'],
];

const signs = (from: number, to: number): string =>
  String.fromCharCode(...Array.from({ length: to - from + 1 }, (_, i) => from + i));
const ASCII = signs(0x20, 0x7e);
/** Digits and separators, which are inserted into texts at run time. */
const NUMBERS = ` ${DIGITS},:`;
/** Characters needed from the start. Languages in Latin script need all of ASCII. */
const ALWAYS: Record<Language, string> = { zh: NUMBERS, hk: NUMBERS, en: ASCII, ja: NUMBERS, ko: ASCII };
const HAN_NUMBERS = '零一二三四五六七八九十百千万';
/** Characters for names and prices in Latin script. */
const LATIN = ASCII + signs(0xa1, 0xff) + '–—‘’“”…€₩₹₺₽฿₫×';

export const fonts: Kind<Cut, FontFile[]> = {
  name: 'fonts',
  extension: '.woff2',

  async units() {
    const tables = readTables();
    const code = await textsOfCode();
    const tools = hashFiles(...filesOf('tools/content/fonts', /\.ts$/));
    const early = earlyTexts(code, tables);
    const units = Object.entries(FONTS_BY_LANGUAGE).flatMap(([name, hands]) => {
      const lang = name as Language;
      const translated = new Map(tables.i18n.map((row) => [row.zh, row[lang]]));
      const written = (texts: string[]) => texts.map((text) => translated.get(text) || text).join('');
      const all = written([...code.map(({ text }) => text), ...translated.keys()]) + ASCII + HAN_NUMBERS;
      return Object.entries(hands).flatMap(([hand, source]) => {
        const first = sorted(written(early[hand as keyof EarlyTexts]) + ALWAYS[lang]);
        return [
          unit(tools, { source, lang, characters: sorted(all, first), without: first }),
          unit(tools, { source, lang, characters: first, early: true }),
        ];
      });
    });
    return [
      unit(tools, { source: BALOO, characters: LATIN }),
      ...units,
      ...NAMES.map(([source, characters]) => unit(tools, { source, characters, early: true })),
    ];
  },

  async make({ source, lang, characters, early, without }, folder) {
    const { cutFont } = await import('./cut');
    const cut = await cutFont(source, characters);
    if (!cut) return [];
    const file = `${source.id}-${source.weight}-${hash(cut.data).slice(0, 8)}.woff2`;
    await writeFile(join(folder, file), cut.data);
    const range = early ? rangeOf(cut.held) : without && rangeWithout(without);
    return [{ family: source.family, weight: source.weight, lang, file, range }];
  },

  join: (parts) => parts.flatMap(({ list }) => list),
};

function unit(tools: string, wanted: Cut): Unit<Cut> {
  const { source, lang = 'all languages' } = wanted;
  // This font's zero is slashed, so texts take their digits from another font.
  const characters = source === BAGEL ? wanted.characters.replace(/\d/g, '') : wanted.characters;
  const input = { ...wanted, characters };
  return {
    bundle: 'fonts',
    source: `${source.family} for ${lang}`,
    key: hash(tools, JSON.stringify(input)),
    input,
  };
}

/** Returns the distinct characters, sorted, except those in `without`. */
const sorted = (text: string, without = ''): string => {
  const held = new Set(without);
  return [...new Set(text)]
    .filter((one) => one >= ' ' && !held.has(one))
    .sort()
    .join('');
};

type Span = [from: number, to: number];

const codesOf = (characters: string) =>
  Array.from(characters, (one) => one.codePointAt(0)!).sort((a, b) => a - b);

/** Formats a CSS unicode-range, such as "U+30-39,U+4E00". */
function rangeOf(characters: string): string {
  const ranges: Span[] = [];
  for (const code of codesOf(characters)) {
    const last = ranges.at(-1);
    if (last && last[1] === code - 1) last[1] = code;
    else ranges.push([code, code]);
  }
  return spelled(ranges);
}

/** The unicode-range of all characters except the given ones. */
function rangeWithout(characters: string): string {
  const edges = [-1, ...codesOf(characters), 0x110000];
  const gaps = edges.slice(1).map((code, i): Span => [edges[i] + 1, code - 1]);
  return spelled(gaps.filter(([from, to]) => from <= to));
}

function spelled(ranges: Span[]): string {
  const hex = (code: number) => code.toString(16).toUpperCase();
  return ranges.map(([from, to]) => (from === to ? `U+${hex(from)}` : `U+${hex(from)}-${hex(to)}`)).join(',');
}
