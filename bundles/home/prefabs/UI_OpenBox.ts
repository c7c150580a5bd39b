import { Animation, has, node, Skeleton } from '@/engine';
import { UI_OpenBox, UI_OpenBox_UIBindings } from '@/shop/tab/UI_OpenBox';
import { clips } from '../../kit/clips';
import { itemIcon } from '../../kit/itemIcon';
import { plaster, screen, shape } from '../../kit/ui';
import { tapAnywhere, turningRays } from '../hallKit';

export default screen(
  'UI_OpenBox',
  { view: UI_OpenBox, ui: UI_OpenBox_UIBindings, prefabs: { item: itemIcon } },
  tapAnywhere('closeBtn'),
  node(
    'lightNode',
    { y: -88, scale: 0 },
    shape('glow', 'glow', { w: 1300, h: 1300 }),
    turningRays('rays', 1500),
  ),
  node('spine_box', { y: -200, scale: 1.6 }, has(Skeleton)),
  node('finds', { y: -110 }),
  node(
    'titleSprite',
    { y: 440 },
    has(Animation, { clips: [clips.title_in], autoplay: true }),
    plaster('plaster', '', { label: 'titleLabel', tone: 'gold', fontSize: 56, title: true, w: 660 }),
  ),
);
