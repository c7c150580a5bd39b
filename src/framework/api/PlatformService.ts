import type { Platform } from './Platform';

/** One group of requests to the platform server. */
export abstract class PlatformService {
  constructor(readonly platform: Platform) {}

  get accesser(): Platform {
    return this.platform;
  }
}

/** For requests that must not be repeated, because the server may have acted on one whose response was lost. */
export const SEND_ONCE = { retry: false };
