/**
 * What belongs to rooms that nobody has built yet, by what is missing. It is listed apart and fails nothing. A
 * room that is complete leaves this list.
 */
export const UNBUILT: Readonly<Record<string, RegExp>> = {};
