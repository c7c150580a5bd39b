/**
 * What belongs to rooms that nobody has built yet, by what is missing. It is listed apart and fails nothing. A
 * room that is complete leaves this list.
 */
export const UNBUILT: Readonly<Record<string, RegExp>> = {
  'wheels and cards': /^lunPanGame\//,

  'drill shooter': /^MiNiGame21\//,

  'boss-phase shooter': /^MiNiGame47\//,

  'takeaway arena': /^MiNiGame44\//,

  'zombie garden': /^MiNiGame45\//,

  'lane clash': /^MiNiGame46\//,

  'merge pots': /^MiNiGame(31|32)\//,
};
