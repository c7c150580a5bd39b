/*
 * Builds one level's row in the reward preview: a piece of the progress line, the level number,
 * the reward strip and a medal button. Item_PreviewItem gets `rewardItem` as the prefab for the
 * rewards. Each row draws the line down to the row below, so the pieces join only while rows stand
 * ROW_HEIGHT apart.
 */
import { has, Layout, node, part, prefab, Sprite } from '@/engine';
import { Item_PreviewItem, item_previewItem_UIBindings, ROW_HEIGHT } from '@/hall/role/Item_PreviewItem';
import { FitWidth } from '@/ui/FitWidth';
import { picture, pressable, shape, text } from '../../kit/ui';
import { FIELD, popsIn } from '../growthKit';

/**
 * The star on the line is 52 wide and reaches from -288 to -236, which just clears the level label
 * that begins at -234.
 */
const LINE_X = -262;

const rewardItem = prefab(
  'rewardItem',
  { w: 250, h: 90 },
  node('Sprite', { x: -82, w: 84, h: 84 }, has(Sprite)),
  text('Label', '', 30, { x: 46, w: 160, h: 76, wrap: true, align: 'left', on: 'q1' }),
);

/** The segment runs from the middle of the row below to the middle of this one. */
const line = node(
  'line',
  { x: LINE_X, y: -ROW_HEIGHT },
  node('groove', { w: 16, h: ROW_HEIGHT, anchorY: 0 }, has(Sprite, { color: FIELD })),
  node(
    'tiao',
    { w: 16, h: 0, anchorY: 0 },
    has(Sprite, { color: '#46C443' }),
    picture('marker', 'home/res/upLevel/star', { w: 52, h: 52 }),
  ),
  node('lineStart', { w: 36, h: 8, anchorY: 0 }, has(Sprite, { color: '#46C443' })),
);

/**
 * The rewards start at the strip's left end and shrink together beyond 376: two of 250 make 500
 * and are scaled to about 0.75. The medal button overlaps the strip's right end and comes later,
 * so it lies on top.
 */
export default prefab(
  'item_previewItem',
  { w: 610, h: ROW_HEIGHT },
  popsIn(),
  has(item_previewItem_UIBindings),
  has(Item_PreviewItem, { auto_ui: part('', item_previewItem_UIBindings), rewardItem }),
  line,
  text('levelLabel', '', 30, { x: -178, w: 112, h: 44, bold: true }),
  node(
    'rewardDiBtn',
    { x: 92, w: 410, h: 116 },
    ...pressable({ zoom: 0.98 }),
    picture('rewardDiSprite', 'home/res/rewardPreview/xiaodi_1', { y: -2, w: 410, h: 118 }),
    shape('light', 'glow', { x: -145, y: 4, w: 130, h: 110 }),
    node(
      'rewardFather',
      { x: -188, y: 4, w: 0, h: 90, anchorX: 0 },
      has(Layout, { grow: true }),
      has(FitWidth, { width: 376 }),
    ),
    shape('getNode', 'check', { x: -176, y: 34, scale: 0.9 }),
  ),
  node(
    'tubiao',
    { x: 204, y: 2, w: 140, h: 104 },
    ...pressable(),
    picture('medal', 'home/res/upLevel/medal', { y: 16, w: 74, h: 74 }),
    text('jingYingLevel', '', 21, { y: -28, w: 146, h: 30, on: 'gold' }),
  ),
);
