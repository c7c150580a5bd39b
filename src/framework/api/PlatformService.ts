import type { Platform } from './Platform';

/** One group of requests to the platform server. */
export abstract class PlatformService {
  constructor(readonly platform: Platform) {}

  get accesser(): Platform {
    return this.platform;
  }
}
