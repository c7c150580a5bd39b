import { Animation, has, node, prefab, Sprite } from '@/engine';
import { HubTile } from '@/liveops/hub/HubTile';
import { clips } from '../../kit/clips';
import { picture, pressable, text } from '../../kit/ui';

export default prefab(
  'item_hubTile',
  { w: 196, h: 244 },
  has(HubTile),
  has(Animation, { clips: [clips.common_in] }),
  ...pressable(),
  node('gameIcon', { y: 30, w: 180, h: 180 }, has(Sprite)),
  text('gameName', '', 26, { y: -92, w: 196, h: 60, wrap: true }),
  node(
    'lockNode',
    { y: 30 },
    picture('lock', 'common/res/icon/lock', { y: 32 }),
    text('lockLabel', '', 22, { y: -38, w: 160, h: 60, wrap: true, on: 'lock' }),
  ),
);
