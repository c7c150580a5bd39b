/*
 * Builds the level unlock preview as one masked list. ScrollList gets the row prefab directly, so
 * the view isn't passed one. The content has height 0 and a top anchor here.
 */
import { has, Mask, node, part } from '@/engine';
import { UI_RewardPreview, UI_RewardPreview_UIBindings } from '@/hall/role/UI_RewardPreview';
import { ScrollList } from '@/ui/ScrollList';
import { popup } from '../../kit/ui';
import itemPrefab from '../item/item_previewItem';

export default popup(
  'UI_RewardPreview',
  { view: UI_RewardPreview, ui: UI_RewardPreview_UIBindings, title: '等级解锁预览', close: 'closeBtn' },
  node(
    'scrollViewNode',
    { w: 610, h: 870 },
    has(ScrollList, { content: part('itemFather'), itemPrefab }),
    has(Mask),
    node('itemFather', { w: 610, h: 0, anchorY: 1 }),
  ),
);
