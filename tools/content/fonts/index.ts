/* Each font of the game, cut to the characters that its language shows. */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { filesOf, hashFiles } from '../files';
import { hash, type Kind, type Unit } from '../kind';
import { textsOfCode } from '../texts/code';
import { type Language, readTables } from '../texts/tables';
import { earlyTexts } from './early';
import type { FontSource } from './pieces';

/** A font file as the drawing asks for it. */
interface FontFile {
  family: string;
  weight: number;
  lang?: Language;
  file: string;
  /** The characters it holds, as a stylesheet's `unicode-range`: of two such files only the needed one comes. */
  range: string;
}

interface Cut extends Pick<FontFile, 'lang'> {
  source: FontSource;
  characters: string;
}

const font = (id: string, family: string, weight: number): FontSource => ({ id, family, weight });
const BALOO = font('baloo-2', 'Baloo 2', 800);
const BAGEL = font('bagel-fat-one', 'Bagel Fat One', 400);
const CHIRON = [900, 700].map((weight) => font('chiron-goround-tc', 'Chiron GoRound TC', weight));
const ROUNDED = [900, 800].map((weight) => font('m-plus-rounded-1c', 'M PLUS Rounded 1c', weight));
const JUA = font('jua', 'Jua', 400);

/** Titles and buttons are written in weights from here on, running text in lighter ones. */
const HEAVY = 900;

const HANDS: Record<Language, FontSource[]> = {
  zh: CHIRON,
  hk: CHIRON,
  en: [BAGEL],
  ja: ROUNDED,
  ko: [BAGEL, JUA],
};

const signs = (from: number, to: number): string =>
  String.fromCharCode(...Array.from({ length: to - from + 1 }, (_, i) => from + i));
const ASCII = signs(0x20, 0x7e);
const DIGITS = '0123456789';
/** Numbers are written into texts, some in Chinese. */
const NUMBERS = ` ${DIGITS}.,:%+-/x`;
/** What any text may need from the start: languages in Latin letters all of those. */
const ALWAYS: Record<Language, string> = { zh: NUMBERS, hk: NUMBERS, en: ASCII, ja: NUMBERS, ko: ASCII };
const HAN_NUMBERS = '零一二三四五六七八九十百千万';
/** What names and prices in Latin letters need. */
const LATIN = ASCII + signs(0xa1, 0xff) + '–—‘’“”…€₩₹₺₽฿₫×';

export const fonts: Kind<Cut, FontFile[]> = {
  name: 'fonts',
  extension: '.woff2',

  async units() {
    const tables = readTables();
    const code = await textsOfCode();
    const tools = hashFiles(...filesOf('tools/content/fonts', /\.ts$/));
    const early = earlyTexts(code, tables);
    const units = Object.entries(HANDS).flatMap(([lang, sources]) => {
      const translated = new Map(tables.i18n.map((row) => [row.zh, row[lang as Language]]));
      const written = (texts: string[]) => texts.map((text) => translated.get(text) || text).join('');
      const all = written([...code.map(({ text }) => text), ...translated.keys()]) + ASCII + HAN_NUMBERS;
      return sources.flatMap((source) => {
        const first = sorted(
          written(source.weight < HEAVY ? early.plain : early.heavy) + ALWAYS[lang as Language],
        );
        const later = sorted(all, first);
        return [first, later].map((characters) => unit(tools, source, characters, lang as Language));
      });
    });
    return [unit(tools, BALOO, LATIN), ...units].filter(({ input }) => input.characters !== '');
  },

  async make({ source, lang, characters }, folder) {
    const { cutFont } = await import('./cut');
    const cut = await cutFont(source, characters);
    if (!cut) return [];
    const { data, held } = cut;
    const file = `${source.id}-${source.weight}-${hash(data).slice(0, 8)}.woff2`;
    await writeFile(join(folder, file), data);
    return [{ family: source.family, weight: source.weight, lang, file, range: rangeOf(held) }];
  },

  join: (parts) => parts.flatMap(({ list }) => list),
};

function unit(tools: string, source: FontSource, wanted: string, lang?: Language): Unit<Cut> {
  // This font's zero is slashed: digits come from the next font in the list.
  const characters = source === BAGEL ? wanted.replace(/\d/g, '') : wanted;
  const key = hash(tools, JSON.stringify([source, lang, characters]));
  return {
    bundle: 'fonts',
    source: `${source.family} for ${lang ?? 'all languages'}`,
    key,
    input: { source, lang, characters },
  };
}

/** Each character once, without those that another file holds. */
const sorted = (text: string, without = ''): string => {
  const held = new Set(without);
  return [...new Set(text)]
    .filter((one) => one >= ' ' && !held.has(one))
    .sort()
    .join('');
};

/** "U+30-39,U+4E00" */
function rangeOf(characters: string): string {
  const codes = Array.from(characters, (one) => one.codePointAt(0)!).sort((a, b) => a - b);
  const ranges: [number, number][] = [];
  for (const code of codes) {
    const last = ranges.at(-1);
    if (last && last[1] === code - 1) last[1] = code;
    else ranges.push([code, code]);
  }
  const hex = (code: number) => code.toString(16).toUpperCase();
  return ranges.map(([from, to]) => (from === to ? `U+${hex(from)}` : `U+${hex(from)}-${hex(to)}`)).join(',');
}
