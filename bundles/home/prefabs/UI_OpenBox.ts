/*
 * Builds the chest opening screen: light, chest, found items and title, drawn in that order over a
 * tap target for closing. The item prefab goes to the view, and the container for the finds starts
 * empty.
 */
import { Animation, has, node } from '@/engine';
import { UI_OpenBox, UI_OpenBox_UIBindings } from '@/shop/tab/UI_OpenBox';
import { clips } from '../../kit/clips';
import { itemIcon } from '../../kit/itemIcon';
import { plaster, screen, shape } from '../../kit/ui';
import { shopBoxes } from '../ani/figures';
import { effect } from '../growthKit';
import { tapAnywhere, turningRays } from '../hallKit';

/**
 * The light starts at scale 0 and stays invisible until something scales it up. The glow and rays
 * share that node, so they grow together.
 */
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
  // Both chests share an atlas page. Naming one here makes it load with the screen.
  effect('spine_box', shopBoxes.baoxiang_1, { y: -200, scale: 1.6 }),
  node('finds', { y: -110 }),
  node(
    'titleSprite',
    { y: 440 },
    has(Animation, { clips: [clips.title_in], autoplay: true }),
    plaster('plaster', '', { label: 'titleLabel', tone: 'gold', fontSize: 56, title: true, w: 660 }),
  ),
);
