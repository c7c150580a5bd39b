/*
 * Images that contain text. Each language bundle has them under the same paths; the simplified Chinese ones
 * are in the bundle "home". The logo is not localised.
 */
import { type Face, type Pictures, type WordStyle, words } from './recipe';
import { COLORS } from './ui';

const FACES = {
  zh: 'chinese',
  hk: 'chinese',
  en: 'banner',
  ja: 'japanese',
  ko: 'korean',
} as const satisfies Record<string, Face>;
type Language = keyof typeof FACES;

type Lettering = Record<Language, string> & Omit<WordStyle, 'face'>;

const TITLE = { size: 56, outline: COLORS.pink[3], width: 12, drop: 3 };

const LETTERINGS: Record<string, Lettering> = {
  kaishi_1: {
    zh: '开始战斗',
    hk: '開始戰鬥',
    en: 'Start',
    ja: '出撃!',
    ko: '전투 시작',
    size: 52,
    outline: COLORS.sun[3],
    width: 11,
  },
  七日签到: {
    zh: '七日签到',
    hk: '七日簽到',
    en: 'Daily Check-in',
    ja: 'ログインボーナス',
    ko: '7일 출석',
    ...TITLE,
  },
  超级大礼包: {
    zh: '超级大礼包',
    hk: '超級大禮包',
    en: 'Super Gift Pack',
    ja: 'スーパーパック',
    ko: '슈퍼 꾸러미',
    ...TITLE,
  },
};

export const wordPictures = (language: Language): Pictures =>
  Object.fromEntries(
    Object.entries(LETTERINGS).map(([path, { size, outline, width, drop, ...texts }]) => [
      path,
      words(texts[language], { face: FACES[language], size, outline, width, drop }),
    ]),
  );
