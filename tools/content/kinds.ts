import { fonts } from './fonts';
import { icons } from './icons';
import type { Kind } from './kind';
import { pictures } from './pictures';
import { sounds } from './sounds';
import { levels, tables } from './tables';
import { texts } from './texts';

/** The build stages in order. Tables come before fonts, which are subsetted to the tables' texts. */
export const stages = [
  [tables, levels],
  [sounds, pictures, icons, fonts, texts],
] as Kind[][];
