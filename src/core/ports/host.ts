import type { LoginResult } from '@/framework/sdk/services';
import type { GameHelper } from '@/lib-sdk/core/GameHelper';
import type { AppConfig } from '../GameConfig';

/** The services of the Android or iOS app that the settings use: legal pages, feedback, consent and the device id. */
export type NativeApp = Pick<typeof GameHelper, 'App' | 'AppUtil'>;

/** The connection to the game's own servers. */
export interface PlatformClient {
  readonly isConnected: boolean;
  apiRequest(path: string, parameters: object): Promise<{ isSuccess(): boolean; data?: unknown }>;
}

/** A touch in the units of the host's screen, from its upper left corner. */
export interface HostTouch {
  readonly changedTouches: readonly { screenX: number; screenY: number }[];
}

/** A button that the host draws over the game. */
export interface HostButton {
  show(): void;
  hide(): void;
  destroy?(): void;
}

/** The app that hosts the game as a mini-game. Optional members are missing on some hosts. */
export interface MiniGameHost {
  readonly name: 'tt' | 'bl' | 'ks' | 'wx';
  /** The id that the host has issued for the game's share image. */
  readonly shareImageId?: string;
  getSystemInfoSync(): { screenWidth: number; screenHeight: number };
  addShortcut?(call: { success(): void; fail(): void }): void;
  checkShortcut?(call: {
    success(result: { status: { exist: boolean } }): void;
    fail(error: { errMsg: string }): void;
  }): void;
  shareAppMessage(share: { title?: string; imageUrl?: string; imageUrlId?: string; success?(): void }): void;
  onShow(listener: () => void): void;
  offShow(listener: () => void): void;
  getUpdateManager?(): {
    onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
    onUpdateReady(listener: () => void): void;
    onUpdateFailed(listener: (reason: unknown) => void): void;
    /** Restarts the game in its new version. */
    applyUpdate(): void;
  };
  showModal?(dialog: { title: string; content?: string; success?(answer: { confirm: boolean }): void }): void;
  reportEvent?(name: string, data: object): void;
  triggerGC?(): void;
  onTouchEnd?(listener: (touch: HostTouch) => void): void;
  offTouchEnd?(listener: (touch: HostTouch) => void): void;
  openCustomerServiceConversation?(call: { type: number }): void;
  createGameClubButton?(look: { type: string; text: string; style: object; icon: string }): HostButton;
}

/** The player's account on a mini-game host. */
export interface HostAccount {
  configure(config: AppConfig): void;
  /** Resolves to false if the host's login failed. */
  login(analyticsConfig: object): Promise<boolean>;
  /** Loads the player's cloud values. Resolves to false if they could not be read. */
  loadValues(): Promise<boolean>;
}

/** The web release leaves these as they are. */
export const hostPorts = {
  app: null as NativeApp | null,
  /** Whether a video or a purchase is running, for which the app hides the game. */
  isHostBusy: (): boolean => false,
  client: null as PlatformClient | null,
  /** Set while a server login waits for a screen to supply its result. */
  completeLogin: null as ((result: LoginResult) => void) | null,
  miniGameHost: null as MiniGameHost | null,
  hostAccount: null as HostAccount | null,
  /** Resolves to whether the player subscribes to feed messages, or undefined if the host doesn't say. */
  feedSubscribed: null as (() => Promise<boolean | undefined>) | null,
};
