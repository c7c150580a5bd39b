import { GameStatistics } from '@/core/GameStatistics';
import { allCards, claimDailyReward } from '@/shop/offers/cards';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import type { Sample } from '../../shot/screens';

/** The list of a game with a store. A veteran holds both month cards, and has claimed one of today's rewards. */
export default (({ player }) => {
  GameStatistics.purchase_Config = 1;
  const held = player === 'veteran' ? allCards().slice(0, 2) : [];
  for (const card of held) PlayerShopMgr.BuyYueKaSetData(card.shopId, card);
  if (held[0]) claimDailyReward(held[0]);
  return [];
}) satisfies Sample<'UI_YueKaView'>;
