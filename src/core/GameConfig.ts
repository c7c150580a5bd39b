import { SingletonMgr } from './SingletonMgr';

/** The settings of one build: `bundles/resources/config/GameConfig.json`. */
export interface AppConfig {
  /** The game's id on a mini-game host. */
  readonly AppID: string;
  /** The game's id in the cloud store. */
  readonly ClientID: number;
  readonly ClientKey: string;
  /** Base of the game's HTTP API. */
  readonly ServerUrl: string;
  /** The base URL of the remote resources, ending in a slash. Empty if everything is bundled. */
  readonly RemoteUrl: string;
  /** The HTTPS base of the cloud bucket that mini-game hosts keep their players' values in. */
  readonly StorageUrl: string;
  readonly Version: string;
  readonly Publish: boolean;
  /** Six digits that make a tester when entered as a redeem code, provided that `isCanGMCode` is 1. */
  readonly GMCode?: string;
}

/** The file "ADConfig.json" among the remote resources. */
export interface AdConfig {
  /** The ad unit ids of rewarded videos, and of interstitials. */
  readonly ADUnitId?: readonly string[];
  readonly ADInterId?: readonly string[];
  readonly ADReport?: boolean;
  readonly serverName?: string;
  readonly ComplaintBtn?: boolean;
  readonly ADGame?: boolean;
}

/** Filled by the start. */
class Configuration extends SingletonMgr {
  appConfig: AppConfig | null = null;
  adConfig: AdConfig | null = null;
  isTdanalytics = false;

  get isADReport(): boolean {
    return this.adConfig?.ADReport ?? false;
  }

  get hasInterAd(): boolean {
    return (this.adConfig?.ADInterId?.length ?? 0) > 0;
  }

  get isADGame(): boolean {
    return this.adConfig?.ADGame !== false;
  }

  get isOpenComplaintBtn(): boolean {
    return !this.adConfig?.ComplaintBtn;
  }
}

export const GameConfig = Configuration.getInstance();
