/*
 * Raises a new player's levels first, then marks a free reward of the fund as claimed for either
 * player.
 */
import { fund } from '@/shop/offers/fund';
import { prepareSave } from '../../prepareSave';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  if (player === 'new') prepareSave({ levels: [30, 30, 25] });
  fund.markClaimed(1, 'free');
  return [];
}) satisfies Sample<'UI_JiJinView'>;
