/*
 * Builds one section of the collection: a heading with title and unlock text, above a grid of
 * cards.
 */
import { has, Layout, node, part, prefab } from '@/engine';
import {
  Item_ColectoblesType,
  item_colectoblesType_UIBindings,
} from '@/hall/collection/Item_ColectoblesType';
import { plaster, text } from '../../kit/ui';
import { cardGrid } from '../growthKit';

/**
 * The height of 0 is replaced by the layout: heading 70, gap 16, the grid, then 14 below. A grid
 * 200 high makes the section 300.
 */
export default prefab(
  'item_colectoblesType',
  { w: 750, h: 0 },
  has(Layout, { kind: 'column', grow: true, spacingY: 16, paddingBottom: 14 }),
  has(item_colectoblesType_UIBindings),
  has(Item_ColectoblesType, { auto_ui: part('', item_colectoblesType_UIBindings) }),
  node(
    'heading',
    { w: 750, h: 70 },
    plaster('plaster', '', { fontSize: 34, label: 'titleLabel' }),
    text('unlockLabel', '', 30, { x: 340, align: 'right', on: 'mint' }),
  ),
  cardGrid('itemFather', 22),
);
