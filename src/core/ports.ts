import type { Node, Words } from '@/engine';

/** What analytics hears of. */
export interface Statistics {
  /** An item was received or spent; the new count is stored already. */
  item_get(id: number, n: number): void;
  item_cost(id: number, n: number): void;
  track_guideStep(text: string): void;
  /** The furthest level may have changed. */
  updateData_mode_level_maxscore(): void;
  track_GameProgress(progress: GameProgress): void;
  track_stage_start(stage: Stage & { is_first: boolean }): void;
  /** A battle was won, lost, left, or goes on after a revive. */
  track_stage_suc(stage: Stage & { is_first: boolean; stage_ipu: number }): void;
  track_stage_fail(stage: Stage & { is_first: boolean; stage_ipu: number; gameprogress: number }): void;
  track_stage_quit(stage: Stage & { stage_ipu: number; gameprogress: number }): void;
  track_stage_restart(stage: Stage & { gameprogress: number }): void;
  /** A button that offers the video of that place has come into sight. */
  addVideoNode(button: Node, place: string): void;
}

/** Which battle it is, and what is in each of the player's slots. */
export interface Stage {
  stage_id: number;
  stage_type: string;
  card_list: { card_id: number; card_level: number }[];
}

/** How far a battle is, in percent, and how many videos were watched in it and in all of its level. */
export interface GameProgress {
  gameprogress: number;
  stage_id: number;
  stage_type: string;
  stage_ipu_now: number;
  stage_ipu: number;
}

/** The feed messages of a host that has them. */
export interface Feed {
  /** Asks the player to subscribe to those of a scene. */
  SendFeedGame(scene: number, extra: string | null, answer: { subscribed(): void; failed(): void }): void;
  reportFeedSubscribe(scene: number): void;
}

/** Opens screens by their bundle and key. */
export interface ScreenOpener {
  /** Answers with the screen once it is open, or with null if it can't be had. */
  open(
    bundle: string,
    key: string,
    showLoading?: boolean,
    ...args: unknown[]
  ): Promise<{ _close(): void } | null>;
  closeAll(): void;
}

/** What the start asks of an app of ours that the game runs in. */
export interface NativeApp {
  /** Sets its kit up, and reports that the game of this title has begun. */
  enter(title: string): void;
  /** Empty where there is none. */
  onlineParameter(key: string): string;
  /** Asks its store for the products of the table "purchaseConfig". */
  loadProductInfo(): void;
}

/** The connection to the game's own servers. */
export interface PlatformClient {
  readonly isConnected: boolean;
  apiRequest(path: string, parameters: object): Promise<{ isSuccess(): boolean; data: unknown }>;
}

/** The app that hosts the game as one of its small games. Not every one offers all. */
export interface MiniGameHost {
  readonly name: 'tt' | 'bl' | 'ks' | 'wx';
  /** The picture of a share, as the host has issued it. */
  readonly shareImageId?: string;
  getSystemInfoSync(): { screenWidth: number; screenHeight: number };
  addShortcut?(call: { success(): void; fail(): void }): void;
  checkShortcut?(call: {
    success(result: { status: { exist: boolean } }): void;
    fail(error: { errMsg: string }): void;
  }): void;
  shareAppMessage(share: { title?: string; imageUrl?: string; imageUrlId?: string; success?(): void }): void;
  onShow(back: () => void): void;
  offShow(back: () => void): void;
  /** Notes whether it has launched the game from its sidebar or from the desktop. */
  StartCheckIsSiderCall?(): void;
  setShareTemplate?(): void;
  launchQuery?(): Readonly<Record<string, string | undefined>>;
  getUpdateManager?(): {
    onCheckForUpdate(told: (result: { hasUpdate: boolean }) => void): void;
    onUpdateReady(told: () => void): void;
    onUpdateFailed(told: (reason: unknown) => void): void;
    /** Begins the game anew, in its new version. */
    applyUpdate(): void;
  };
  showModal?(dialog: { title: string; content?: string; success?(answer: { confirm: boolean }): void }): void;
  reportEvent?(name: string, data: object): void;
  triggerGC?(): void;
}

/**
 * Typed slots for calls that point up a storey, or into a room that a run without a screen leaves out. The
 * called room fills its slot while it loads; until then a call does nothing.
 */
export const ports = {
  toast: (_text: Words): void => {},
  /** The overlay that holds the player back while something must end first. */
  loading: { show: (): void => {}, hide: (): void => {} },
  /** None where the game runs without screens. */
  screens: null as ScreenOpener | null,
  /** Opens the hub of the side games; none where there is no hub. */
  showSideGames: null as (() => void) | null,
  /** Begins the game anew; none where only the player can. */
  restart: null as (() => void) | null,
  /** The same with code that is fetched anew; nothing happens while its server can't be reached. */
  refetch: async (): Promise<void> => {},
  /** The game shows its first screen: whatever has stood in for it may go. */
  launched: (): void => {},
  /** None in a browser and on the hosts of mini-games. */
  app: null as NativeApp | null,
  /** Another window of the game has taken over the save: whatever happens in this one is not kept. */
  savesTaken: (): void => {},
  statistics: {
    item_get: () => {},
    item_cost: () => {},
    track_guideStep: () => {},
    updateData_mode_level_maxscore: () => {},
    track_GameProgress: () => {},
    track_stage_suc: () => {},
    track_stage_fail: () => {},
    track_stage_quit: () => {},
    track_stage_restart: () => {},
    addVideoNode: () => {},
    track_stage_start: () => {},
  } as Statistics,
  /** None where the game runs without servers. */
  client: null as PlatformClient | null,
  /** None where the host has no feed messages that a player could subscribe to. */
  feed: null as Feed | null,
  /** None in a browser and in our own apps. */
  miniGameHost: null as MiniGameHost | null,
  /** Whether a host's player wants its feed messages; nothing when it doesn't say. */
  feedSubscribed: null as (() => Promise<boolean | undefined>) | null,
};
