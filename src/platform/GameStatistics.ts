/** What the start has found out for the platform's side of the game. */
export const GameStatistics = {
  /** The highest level in the save that the game was started with. */
  MaxLevel: 0,
  /** 0 hides all that would be bought with money. */
  purchase_Config: 0 as 0 | 1,
};
