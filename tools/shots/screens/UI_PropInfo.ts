/*
 * Picks the prop by player: 金币 for a new one, 酒精瓶 otherwise.
 */
import { PropId } from '@/core/Const_Common';
import type { Sample } from '../../shot/screens';

export default (({ player }) => [
  player === 'new' ? PropId.金币 : PropId.酒精瓶,
]) satisfies Sample<'UI_PropInfo'>;
