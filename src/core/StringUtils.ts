import { Text } from '@/engine';

const NUMERALS = '零一二三四五六七八九';
/** From the ones upwards. */
const PLACES = ['', '十', '百', '千', '万'];
const [ZERO, ONE] = NUMERALS;

export const StringUtils = {
  /** Abbreviates in ten thousands or hundred millions, truncated to `places` decimals: 12345 is "1.23万". */
  formatMoney(value: number, places = 2): string {
    if (value < 1e4) return String(value);
    const [unit, name] = value < 1e8 ? [1e4, '万'] : [1e8, '亿'];
    const fine = 10 ** places;
    return (Math.floor((value * fine) / unit) / fine).toFixed(places) + name;
  },

  /** A level's or chapter's number in Chinese numerals; digits in every other language, and from 100000 on. */
  arabicToChinese(n: number): string {
    const digits = String(n);
    if (Text.language !== 'zh' || !/^\d{1,5}$/.test(digits)) return digits;
    let text = '';
    [...digits].map(Number).forEach((digit, i) => {
      if (digit > 0) text += NUMERALS[digit] + PLACES[digits.length - 1 - i];
      else if (!text.endsWith(ZERO)) text += ZERO;
    });
    if (n > 0 && text.endsWith(ZERO)) text = text.slice(0, -1);
    return n >= 10 && n < 20 ? text.replace(ONE, '') : text;
  },
};
