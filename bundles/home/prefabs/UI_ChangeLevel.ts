/*
 * Builds the level jump popup: the player's power, a hint and a scrolling list of levels. A tap
 * outside the panel closes it, through a full-screen button that lies behind.
 */
import { BlockInput, has, Mask, node, part } from '@/engine';
import { UI_ChangeLevel, UI_ChangeLevel_UIBindings } from '@/hall/fighting/UI_ChangeLevel';
import { ScrollList } from '@/ui/ScrollList';
import { capsule, popup, text } from '../../kit/ui';
import { tapAnywhere } from '../hallKit';
import itemPrefab from '../item/item_levelChangeItem';

/**
 * `BlockInput` stops taps on the panel from reaching the close button behind it. The foot has zero
 * size, so its text can hang below without making the panel taller.
 */
export default popup(
  'UI_ChangeLevel',
  {
    view: UI_ChangeLevel,
    ui: UI_ChangeLevel_UIBindings,
    title: '关卡跳转',
    gap: 14,
    behind: [tapAnywhere('closeBtn')],
  },
  has(BlockInput),
  capsule(
    'power',
    '#17677A',
    { w: 330, h: 48 },
    text('zhanLiLabel', '', 28, { w: 290, h: 38, color: '#FFFFFF', bold: true }),
  ),
  text('hint', '点击关卡对应的难度可直接跳转至该模式', 23, { w: 590, h: 32, on: 'soft' }),
  node(
    'scrollViewNode',
    { w: 630, h: 0 },
    has(ScrollList, { content: part('itemFather'), itemPrefab }),
    has(Mask),
    node('itemFather', { w: 610, h: 0, anchorY: 1 }),
  ),
  // Hangs below the panel.
  node(
    'foot',
    { w: 0, h: 0 },
    text('closeHint', '点 击 任 意 位 置 退 出', 25, { y: -98, w: 600, h: 36, on: 'dim' }),
  ),
);
