/* The layout that the dungeons' result popups share. */
import { has, Layout, node, type ComponentClass, type NodeSpec, type Prefab } from '@/engine';
import type { DungeonResult_UIBindings, DungeonResultPopup } from '@/hall/sidemode/DungeonResultPopup';
import type { AdPlace } from '@/platform/adPlaces';
import { itemIcon } from '../kit/itemIcon';
import { button, line, shape, text } from '../kit/ui';
import { sideResultScreen } from './sideGameKit';

/**
 * This one spec is shared by each screen that dungeonResultScreen builds, so a change here shows
 * in all of them. The heading's layout centres the label between its two lines, which is why none
 * of the three has a position. The empty itemFather row and the "nothing" text are both centred at
 * y -22 and would overlap if they were shown together with items in the row.
 */
const rewardPanel = shape(
  'panel',
  'panel',
  { w: 620, h: 262 },
  node(
    'heading',
    { y: 78, w: 560, h: 52 },
    has(Layout, { align: 'center', spacingX: 18 }),
    line(0, 150),
    text('label', '奖励', 34),
    line(0, 150),
  ),
  node('itemFather', { y: -22, w: 580, h: 130 }, has(Layout, { align: 'center', spacingX: 36 })),
  text('nothing', '打掉虫虫才有奖励哦', 27, { y: -22, w: 540, h: 80, wrap: true, on: 'soft' }),
);

/** The banner, the reward and the double button, above `controls`, which must include "closeBtn". */
export const dungeonResultScreen = <U extends DungeonResult_UIBindings>(
  name: string,
  options: { view: ComponentClass<DungeonResultPopup<U>>; ui: ComponentClass<U> },
  doubleVideo: AdPlace,
  ...controls: NodeSpec[]
): Prefab =>
  sideResultScreen(
    name,
    { ...options, prefabs: { iconPfb: itemIcon }, bannerY: 200 },
    rewardPanel,
    button('DoubleBtn', 'sun', '双倍领取', { w: 400, video: doubleVideo, countsToday: 'corner' }),
    ...controls,
  );
