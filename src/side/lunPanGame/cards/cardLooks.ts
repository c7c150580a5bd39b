import { getI18NText } from '@/core/LocalizationManager';
import { ICON_TONES } from '../icons/iconTones';
import { TONES } from '@/ui/tones';

/** The colours of card faces: highlight, base, lip, and the outline of the text. */
export const CARD_TONES = {
  blank: TONES.paper,
  green: ICON_TONES.green,
  blue: ICON_TONES.blue,
  orange: ICON_TONES.orange,
  bad: ['#9A6BD8', '#55308F', '#3A1D6E', '#1E0D48'],
  worse: ['#B85CC0', '#72257F', '#4E1660', '#1E0D48'],
  worst: ['#D8567C', '#861C48', '#5A1036', '#1E0D48'],
} as const;

export type CardTone = keyof typeof CARD_TONES;

export const cardPicture = (name: string): string => `lunPanGame/texture/cards/${name}`;

/** The perk icons' other names, for tables from a remote server. */
const OTHER_NAMES: Readonly<Record<string, string>> = {
  jineng_1: 'gongji',
  jineng_2: 'dandao',
  jineng_3: 'bingdong',
  jineng_4: 'jineng',
  jineng_5: 'kuangbao',
  jineng_5_2: 'kuangbao',
};

/** `icon` is the column `IconImg` of the perk tables. */
export const perkPicture = (icon: string): string => cardPicture(`perk/${OTHER_NAMES[icon] ?? icon}`);

export const GOOD_NUMBER = '#FFF3A0';
export const BAD_NUMBER = '#FF9A94';

export const colored = (text: string | number, color: string): string => `<color=${color}>${text}</color>`;

/** Translates a perk's text and colours its amount. */
export const perkText = (desc: string, color: string): string =>
  getI18NText(desc).replace(/[+*x-]?\d+%?x?/, (amount) => colored(amount, color));
