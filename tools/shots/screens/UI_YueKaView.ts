import { allCards, claimDailyReward } from '@/shop/offers/cards';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import type { Sample } from '../../shot/screens';

/** A veteran holds both month cards, and has claimed one of today's rewards. */
export default (({ player }) => {
  const held = player === 'veteran' ? allCards().slice(0, 2) : [];
  for (const card of held) PlayerShopMgr.BuyYueKaSetData(card.shopId, card);
  if (held[0]) claimDailyReward(held[0]);
  return [];
}) satisfies Sample<'UI_YueKaView'>;
