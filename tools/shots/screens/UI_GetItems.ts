/*
 * Shows a new player currencies alone and a veteran shards as well.
 */
import { PropId } from '@/core/Const_Common';
import { rewardOf } from '@/save/rewards';
import type { Sample } from '../../shot/screens';

/**
 * Each count follows from its id as 3 + 2 * id: 5 for id 1, 31 for id 14.
 */
const shards = [1, 4, 9, 13, 14, 7, 3].map((id) => [id, 3 + 2 * id]);
const currencies = [
  [PropId.金币, 2400],
  [PropId.钻石, 50],
];

export default (({ player }) => [
  { reward: rewardOf(player === 'new' ? currencies : [...shards, ...currencies]) },
]) satisfies Sample<'UI_GetItems'>;
