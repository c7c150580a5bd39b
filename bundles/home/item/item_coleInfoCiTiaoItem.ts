/*
 * Builds one attribute row with the current value and, in "nextNode", an arrow and the next value.
 * The arrow and the next value share that parent, so hiding one node removes the whole preview.
 */
import { has, node, part, prefab } from '@/engine';
import {
  Item_ColeInfoCiTiaoItem,
  item_coleInfoCiTiaoItem_UIBindings,
} from '@/hall/collection/Item_ColeInfoCiTiaoItem';
import { text } from '../../kit/ui';
import { attributeLine, GAIN, leadsTo } from '../growthKit';

export default prefab(
  'item_coleInfoCiTiaoItem',
  { w: 590, h: 60 },
  has(item_coleInfoCiTiaoItem_UIBindings),
  has(Item_ColeInfoCiTiaoItem, { auto_ui: part('', item_coleInfoCiTiaoItem_UIBindings) }),
  ...attributeLine(),
  text('currValueLabel', '', 29, { x: 60, w: 110, h: 40 }),
  node(
    'nextNode',
    {},
    leadsTo({ x: 140 }),
    text('nextValueLabel', '', 29, { x: 220, w: 110, h: 40, color: GAIN }),
  ),
);
