/*
 * Builds a game's tile: card, icon, name and a lock group. The lock group is centred on the icon
 * and comes after it, so it covers the icon while the name below stays readable.
 */
import { Animation, has, node, prefab, Sprite } from '@/engine';
import { HubTile } from '@/liveops/hub/HubTile';
import { clips } from '../../kit/clips';
import { picture, pressable, text } from '../../kit/ui';

const SIZE = { w: 202, h: 268 };

export default prefab(
  'item_hubTile',
  SIZE,
  has(HubTile),
  has(Animation, { clips: [clips.common_in] }),
  ...pressable(),
  picture('card', 'home/res/liveops/card', SIZE),
  node('gameIcon', { y: 35, w: 166, h: 166 }, has(Sprite)),
  text('gameName', '', 24, { y: -82, w: 180, h: 58, wrap: true }),
  node(
    'lockNode',
    { y: 35 },
    picture('lock', 'common/res/icon/lock', { y: 32 }),
    text('lockLabel', '', 22, { y: -38, w: 152, h: 60, wrap: true, on: 'lock' }),
  ),
);
