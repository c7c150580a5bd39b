/*
 * Opens a Normal box through the shop code, so the reward shown is one the shop produced.
 */
import { BoxType, openBoxes } from '@/shop/boxes';
import type { Sample } from '../../shot/screens';

export default (() => [
  { boxType: BoxType.Normal, count: 1, reward: openBoxes(BoxType.Normal, 'video')!.reward },
]) satisfies Sample<'UI_OpenBox'>;
