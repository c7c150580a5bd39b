/** What the platform's side knows of the game. */
export const GameStatistics = {
  /** The highest level in the save that the game was started with. */
  MaxLevel: 0,
  /** 0 hides all that would be bought with money. */
  purchase_Config: 0 as 0 | 1,
  /** The part of the game that the next items gained or spent are put down to. */
  item_system: '',
};
