import { fonts } from './fonts';
import type { Kind } from './kind';
import { pictures } from './pictures';
import { sounds } from './sounds';

/** All that the build makes. */
export const kinds = [pictures, sounds, fonts] as Kind[];
