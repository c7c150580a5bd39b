/** Services of the web page that the game runs in. */
export const pagePorts = {
  /** Restarts the game. Null where only the player can do that. */
  restart: null as (() => void) | null,
  /** Restarts with freshly downloaded code. Does nothing while the server is unreachable. */
  refetch: async (): Promise<void> => {},
  /** Downloads lost scripts again. Resolves to true if the browser refuses one of them until the page is reloaded. */
  refetchScripts: async (): Promise<boolean> => false,
  /** Whether a newer release has replaced the files of this one. */
  isReplaced: async (): Promise<boolean> => false,
  /** Called when the first screen is up, so that the page can remove its splash. */
  launched: (): void => {},
  /** Called when another window has taken over the save: from then on, progress in this one is not stored. */
  savesTaken: (): void => {},
};
