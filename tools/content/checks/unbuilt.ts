/**
 * What belongs to rooms that nobody has built yet, by what is missing. It is listed apart and fails nothing. A
 * room that is complete leaves this list.
 */
export const UNBUILT: Readonly<Record<string, RegExp>> = {
  'live-stream battles': /^(sub3|rerizerurid)\//,
  'wheels and cards': /^lunPanGame\//,
  'arcade shooters': /^MiNiGame(21|33|47|48)\//,
  'squads and merging': /^MiNiGame(31|32|44|45|46)\//,
};
