import { BlockInput, Button, has, Mask, node, part } from '@/engine';
import { UI_ChangeLevel, UI_ChangeLevel_UIBindings } from '@/hall/fighting/UI_ChangeLevel';
import { ScrollList } from '@/ui/ScrollList';
import { capsule, popup, text } from '../../kit/ui';
import itemPrefab from '../item/item_levelChangeItem';

const HEIGHT = 1060;

export default popup(
  'UI_ChangeLevel',
  {
    view: UI_ChangeLevel,
    ui: UI_ChangeLevel_UIBindings,
    title: '关卡跳转',
    h: HEIGHT,
    around: [
      text('closeHint', '点 击 任 意 位 置 退 出', 25, { y: -HEIGHT / 2 - 40, w: 600, h: 36, on: 'dim' }),
    ],
  },
  node('closeBtn', { w: 4000, h: 4000 }, has(Button)),
  node('face', { w: 670, h: HEIGHT }, has(BlockInput)),
  capsule(
    'power',
    '#17677A',
    { y: 436, w: 330, h: 48 },
    text('zhanLiLabel', '', 28, { w: 290, h: 38, color: '#FFFFFF', bold: true }),
  ),
  text('hint', '点击关卡对应的难度可直接跳转至该模式', 23, { y: 386, w: 590, h: 32, on: 'soft' }),
  node(
    'scrollViewNode',
    { y: -66, w: 630, h: 856 },
    has(ScrollList, { content: part('itemFather'), itemPrefab }),
    has(Mask),
    node('itemFather', { w: 610, h: 0, anchorY: 1 }),
  ),
);
