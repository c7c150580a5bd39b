import { type ShownText, textsOfCode } from './code';

export type { ShownText };

/** All Chinese texts that a player can see. */
export const shownTexts = (): Promise<ShownText[]> => textsOfCode();
