/*
 * Gives either player 450 points and marks free reward 1 as claimed.
 */
import { IapShopId } from '@/core/Const_Common';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { pass } from '@/shop/offers/pass';
import { durationMs } from '@/shop/PlayerShopMgr';
import type { Sample } from '../../shot/screens';

/** A veteran holds the premium. */
export default (({ player }) => {
  PlayerDataMgr.setZhanLingPoint(450);
  pass.markClaimed(1, 'free');
  // The added time is the duration of the 战令 product, so the sample follows the shop's own value.
  if (player === 'veteran') PlayerDataMgr.AddZhanLingEndTime(durationMs(IapShopId.战令));
  return [];
}) satisfies Sample<'UI_ZhanLingView'>;
