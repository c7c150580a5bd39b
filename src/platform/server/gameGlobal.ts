import { Platform } from '@/framework/api/Platform';
import { SDKEnv } from '@/framework/sdk/SDKEnv';
import { SDKList } from '@/framework/sdk/SDKList';
import { GameAPIClient } from './GameAPIClient';
import { GameServerConfigs } from './GameServerConfigs';
import { orvantCCInit } from './orvantCCInit';

/** A client for the platform server of the active configuration set. */
export function createPlatform(): Platform {
  const { url, options } = GameServerConfigs.active.platform;
  return new Platform(url, options);
}

/** The game's clients of the platform server and the game server. Creating them sends nothing. */
class GameGlobal {
  platform = createPlatform();
  readonly client = new GameAPIClient();
  readonly sdkEnv = new SDKEnv();
  readonly sdkList = new SDKList(this.sdkEnv);

  constructor() {
    this.sdkEnv.client = this.client;
  }

  /** SDKs that are already registered keep the previous platform. */
  ResetPlatform(): void {
    this.platform = createPlatform();
  }
}

orvantCCInit();

export const gameGlobal = new GameGlobal();
