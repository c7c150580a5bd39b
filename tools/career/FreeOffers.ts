import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';

/** The rewards that the web release gives in place of rewarded videos. A bot that wants none is always refused. */
export class FreeOffers {
  constructor(private readonly areWanted: boolean) {}

  /** Returns false if the offer is used up. */
  take(place: AdPlace): boolean {
    if (!this.areWanted || ADMgr.freeLeft(place) === 0) return false;
    ADMgr.countOffer(place);
    return true;
  }
}
