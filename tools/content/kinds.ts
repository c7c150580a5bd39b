import type { Kind } from './kind';
import { pictures } from './pictures';

/** All that the build makes. */
export const kinds = [pictures] as Kind[];
