import bagelKorean from '@fontsource/bagel-fat-one/files/bagel-fat-one-korean-400-normal.woff2?url';
import bagelLatin from '@fontsource/bagel-fat-one/files/bagel-fat-one-latin-400-normal.woff2?url';
import baloo from '@fontsource/baloo-2/files/baloo-2-latin-800-normal.woff2?url';
import juaKorean from '@fontsource/jua/files/jua-korean-400-normal.woff2?url';
import juaLatin from '@fontsource/jua/files/jua-latin-400-normal.woff2?url';
import '@fontsource/chiron-goround-tc/700.css';
import '@fontsource/chiron-goround-tc/900.css';
import '@fontsource/m-plus-rounded-1c/800.css';
import '@fontsource/m-plus-rounded-1c/900.css';
import type { FontFile } from '@/engine/draw/fonts';

/** The fonts as their packages ship them: this page needs no content build. */
export const FONTS: FontFile[] = [
  { family: 'Baloo 2', weight: 800, file: baloo },
  { family: 'Bagel Fat One', weight: 400, file: bagelLatin },
  { family: 'Bagel Fat One', weight: 400, file: bagelKorean },
  { family: 'Jua', weight: 400, file: juaLatin },
  { family: 'Jua', weight: 400, file: juaKorean },
];
