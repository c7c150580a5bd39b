/*
 * Builds the popup with a scrolling grid of game tiles. A full-size container lies behind the
 * window, outside the popup's own content.
 */
import { has, Layout, Mask, node, part, ScrollView } from '@/engine';
import { UI_MoreGame, UI_MoreGame_UIBindings } from '@/liveops/hub/UI_MoreGame';
import { popup, whole } from '../../kit/ui';
import tile from '../item/item_hubTile';

/**
 * Three columns with two gaps of 10 leave about 203 for a tile's width. Rows are added downwards
 * from the top anchor.
 */
const tiles = node(
  'tiles',
  { w: 630, h: 0, anchorY: 1 },
  has(Layout, {
    kind: 'grid',
    columns: 3,
    align: 'center',
    grow: true,
    spacingX: 10,
    spacingY: 10,
    paddingTop: 10,
  }),
);

export default popup(
  'UI_MoreGame',
  {
    view: UI_MoreGame,
    ui: UI_MoreGame_UIBindings,
    prefabs: { tile },
    title: '主播热玩',
    w: 690,
    h: 1080,
    y: -20,
    close: 'closeBtn',
    behind: [node('gameFather', { w: 750, h: 1334 }, whole())],
  },
  node('list', { y: -16, w: 630, h: 960 }, has(ScrollView, { content: part('tiles') }), has(Mask), tiles),
);
