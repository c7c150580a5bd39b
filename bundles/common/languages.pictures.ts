/* The names of the languages in the settings. As images they need none of the other languages' fonts. */
import { each, type Face, type Pictures, words } from '../../tools/art/recipe';
import { COLORS } from '../../tools/art/ui';

const NAMES: [code: string, name: string, face: Face][] = [
  ['zh', '简体中文', 'chinese'],
  ['hk', '繁體中文', 'chinese'],
  ['en', 'English', 'number'],
  ['ko', '한국어', 'korean'],
  ['ja', 'にほんご', 'japanese'],
];

export default {
  ...each(NAMES, ([code, name, face]) => [
    `res/language/${code}`,
    words(name, { face, size: 29, fill: COLORS.lilac[3] }),
  ]),
  ...each(NAMES, ([code, name, face]) => [
    `res/language/${code}_on`,
    words(name, { face, size: 29, fill: '#FFFFFF', outline: COLORS.mint[3], width: 7 }),
  ]),
} satisfies Pictures;
