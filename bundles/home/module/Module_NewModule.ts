/*
 * Builds the collection room's tab page: a fixed heading above a scrolling column that takes the
 * rest of the page area. The column starts out empty, and the view gets the `block` and `tile`
 * prefabs to work with.
 */
import { has, node, Widget } from '@/engine';
import { Module_Collectibles, Module_Collectibles_UIBindings } from '@/hall/collection/Module_Collectibles';
import { plaster } from '../../kit/ui';
import { scrollingColumn } from '../growthKit';
import { pageArea, tabPage } from '../hallKit';
import tile from '../item/item_colectoblesItem';
import block from '../item/item_colectoblesType';

/**
 * Serves as the heading's height and as the column's top inset, so the list begins where the
 * heading ends.
 */
const TITLE_HEIGHT = 116;

/** The collection room. The page name "Module_Collectibles" belongs to the dungeon tab. */
export default tabPage(
  'Module_NewModule',
  { view: Module_Collectibles, ui: Module_Collectibles_UIBindings, prefabs: { block, tile } },
  pageArea(
    'page',
    scrollingColumn('shouCang', 'shouCangFather', has(Widget, { top: TITLE_HEIGHT, bottom: 0 })),
    node(
      'heading',
      { w: 750, h: TITLE_HEIGHT },
      has(Widget, { top: 0 }),
      plaster('plaster', '收藏室', { y: -8, tone: 'pink', fontSize: 46, title: true }),
    ),
  ),
);
