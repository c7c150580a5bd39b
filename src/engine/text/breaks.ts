/* Where a line may break, and where it breaks well. */

/**
 * Rates a line break before a character: better ones have higher numbers. `ending` separates a Japanese particle or
 * ending from its word.
 */
export const Break = { never: 0, ending: 1, word: 2, phrase: 3 } as const;
export type Break = (typeof Break)[keyof typeof Break];

const CLOSING = '，。、；：！？）」』】》〉”’…・,.!?:;)]}%％';
const NEVER_FIRST = new Set(`${CLOSING}ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ的了`);
const NEVER_LAST = new Set('（「『【《〈“‘([{$+-第');
/** A line may break after these even if the dictionary finds no word boundary there. */
const ENDS_WORD = new Set(`${CLOSING}的了`);
const WIDE = /[\u2e80-\u30ff\u3400-\u9fff\uf900-\ufaff\uff00-\uffef]/;
const KANA = /[\u3041-\u30ff]/;
const HIRAGANA = /[\u3041-\u309f]/;
const DIGIT = /\d/;
/** Punctuation and particles that end a phrase. */
const ENDS_PHRASE = /[、。，！？…・!?をが]$/;
/** Ends with the first half of a compound verb, as in 読み込む, or with a polite prefix, as in お薬. */
const JOINS = /[\u3400-\u9fff][きぎしちびみりえけげせねべめれ]$|[おご]$/;
/** Opening brackets, and words with a polite prefix. */
const STARTS_PHRASE = /^([（「『【]|[おご][\u3400-\u9fff])/;
/** A noun in hiragana, such as かけら, would otherwise count as an ending. */
const NOUN_AFTER_NO = /のかけ$/;
const KANJI = /[\u3400-\u9fff]/;
const PICTURE = '\ufffc';

/** Finds word boundaries in Chinese and Japanese, which don't use spaces. Firefox has it from version 125 on. */
const words = 'Segmenter' in Intl ? new Intl.Segmenter('zh', { granularity: 'word' }) : null;

/** The indexes at which words start. Without a dictionary, hiragana counts as the ending of a word. */
function wordStarts(characters: readonly string[]): Set<number> {
  if (words) return new Set(Array.from(words.segment(characters.join('')), ({ index }) => index));
  return new Set([...characters.keys()].filter((i) => !HIRAGANA.test(characters[i])));
}

/**
 * Japanese is read in phrases: a word with the particles and endings that follow it, which are written in hiragana.
 * So the next phrase usually starts where the hiragana ends.
 */
function rateJapanese(before: string, after: string): Break {
  if (ENDS_PHRASE.test(before) || STARTS_PHRASE.test(after)) return Break.phrase;
  if (NOUN_AFTER_NO.test(before + after)) return Break.phrase;
  if (HIRAGANA.test(after[0])) return Break.ending;
  const joins = KANJI.test(after[0]) && JOINS.test(before);
  return HIRAGANA.test(before.at(-1)!) && !joins ? Break.phrase : Break.word;
}

/** Rates a line break before each character. An empty string stands for an image. */
export function breaksOf(texts: readonly string[]): Break[] {
  // Every character counts as one here, so that the indexes match.
  const characters = texts.map((text) => text[0] ?? PICTURE);
  const whole = characters.join('');
  const starts = WIDE.test(whole) ? wordStarts(characters) : null;
  const isJapanese = KANA.test(whole);
  return characters.map((after, i) => {
    const before = characters[i - 1];
    if (i === 0 || after === ' ') return Break.never;
    if (before === ' ') return Break.phrase;
    if (NEVER_FIRST.has(after) || NEVER_LAST.has(before)) return Break.never;
    // Don't separate a number from its unit.
    if (DIGIT.test(before) && WIDE.test(after)) return Break.never;
    if (!WIDE.test(before) && !WIDE.test(after)) return Break.never;
    if (!starts?.has(i) && !ENDS_WORD.has(before)) return Break.never;
    return isJapanese
      ? rateJapanese(whole.slice(Math.max(0, i - 2), i), whole.slice(i, i + 2))
      : Break.phrase;
  });
}
