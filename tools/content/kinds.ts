import { fonts } from './fonts';
import type { Kind } from './kind';
import { pictures } from './pictures';
import { sounds } from './sounds';
import { levels, tables } from './tables';
import { texts } from './texts';

/** All that the build makes. The fonts are cut to the texts that the tables show, so these come first. */
export const stages = [
  [tables, levels],
  [sounds, pictures, fonts, texts],
] as Kind[][];
