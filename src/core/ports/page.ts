/** Services of the web page that the game runs in. */
export const pagePorts = {
  /** Restarts the game. Null where only the player can do that. */
  restart: null as (() => void) | null,
  /**
   * Restarts with freshly downloaded code, unless `isSafe` says no once that has arrived. Does nothing while the server is
   * unreachable.
   */
  refetch: async (_isSafe?: () => boolean): Promise<void> => {},
  /**
   * Whether only a restart can bring files that have failed repeatedly: a newer release has replaced them, or the browser
   * doesn't load a script again. A page that has just restarted itself says no, unless the player has asked for a retry.
   */
  needsRefetch: async (_failure?: { isScriptLost?: boolean; isAsked?: boolean }): Promise<boolean> => false,
  /** Called when the first screen is up, so that the page can remove its splash. */
  launched: (): void => {},
  /** Called when another window has taken over the save: from then on, progress in this one is not stored. */
  savesTaken: (): void => {},
  /** While a game can be paused, the browser's "back" calls this instead of leaving the page. Null ends that. */
  pauseOnBack: (_pause: (() => void) | null): void => {},
  /** Call this once there is a save, and nothing is being played: the browser may show the player a question. */
  protectSaves: (): void => {},
};
