/*
 * Builds a 718 by 356 offer card: the card picture with its status on the left, name and benefit
 * lines at the upper right, and two reward blocks beside the action button at the bottom.
 * Item_YueKaItem gets the bindings of the same root and two prefabs, the item icon for the rewards
 * and `labelItem` for the benefit lines. Both the buy and the claim button are built, at one
 * shared place.
 */
import { has, Layout, node, part, prefab, RichText, type NodeSpec } from '@/engine';
import { Item_YueKaItem, item_yueKaItem_UIBindings } from '@/shop/offers/Item_YueKaItem';
import { itemIcon } from '../../../kit/itemIcon';
import { badge, capsule, inkOn, ITEM_SIZE, picture, shape, text } from '../../../kit/ui';
import { popsIn } from '../../growthKit';
import { priceButton } from '../../shopKit';

const CARD = { w: 718, h: 356 };
/**
 * Spread into both buttons, so one replaces the other without a jump. `as const` keeps size as the
 * literal 'm' instead of a plain string.
 */
const BUTTON = { size: 'm', x: 224, y: -106, w: 224 } as const;
const STATUS = { w: 130, h: 34 };

/**
 * As wide as "labelFather", the column for these lines. The text is 32 narrower than its strip,
 * which leaves 16 at each end.
 */
const labelItem = prefab(
  'labelItem',
  { w: 420, h: 36 },
  capsule('strip', '#FFFFFF', { w: 420, h: 36, opacity: 200 }),
  node('text', { y: 1, w: 388, h: 34 }, has(RichText, { fontSize: 22, align: 'left', ...inkOn('paper') })),
);

/**
 * The holder starts with no width and grows around its centre, so the icons stay under the caption
 * whatever their number. Its scale also shrinks the gaps: 14 becomes about 9.
 */
const rewardBlock = (name: string, holder: string, caption: string, x: number, w: number): NodeSpec =>
  node(
    name,
    { x, y: -104 },
    text('caption', caption, 20, { y: 47, w, h: 28, on: 'soft' }),
    node(holder, { y: -7, w: 0, h: ITEM_SIZE, scale: 0.66 }, has(Layout, { grow: true, spacingX: 14 })),
  );

/**
 * "labelFather" hangs from y 120 and grows downwards. Four lines of 36 with gaps of 3 take 153 and
 * end at -33, just above the end time and the reward captions; a fifth would run into them.
 */
export default prefab(
  'item_yueKaItem',
  CARD,
  has(item_yueKaItem_UIBindings),
  has(Item_YueKaItem, { auto_ui: part('', item_yueKaItem_UIBindings), item: itemIcon, labelItem }),
  popsIn(),
  picture('bgSprite', 'home/res/iapGame/yueKaView/di_1', CARD),
  shape('guangSprite', 'rays', { x: -222, y: 56, w: 250, h: 250 }),
  picture('kaSprite', 'home/res/iapGame/yueKaView/ka_1', { x: -222, y: 76, angle: 6 }),
  node(
    'status',
    { x: -222, y: 0 },
    node('statusNode', {}, capsule('inactive', '#6B5A8E', STATUS), capsule('active', '#1E8A3C', STATUS)),
    text('statusLabel', '', 21, { y: 1, w: 112, h: 30, color: '#FFFFFF' }),
  ),
  text('nameLabel', '', 34, { x: 120, y: 144, w: 410, h: 44, align: 'left' }),
  node(
    'labelFather',
    { x: 120, y: 120, w: 420, h: 0, anchorY: 1 },
    has(Layout, { kind: 'column', grow: true, spacingY: 3 }),
  ),
  rewardBlock('buyGetNode', 'buyGetFather', '购买即得', -268, 140),
  rewardBlock('dayGetNode', 'dayGetFather', '每日可领', -52, 240),
  text('endTimeLabel', '', 20, { x: 224, y: -53, w: 224, h: 28, on: 'soft' }),
  priceButton('buyBtn', { ...BUTTON, label: 'priceLabel' }),
  priceButton('getBtn', {
    ...BUTTON,
    label: 'getBtnLabel',
    inside: [badge('redPointNode', { x: 100, y: 32 })],
  }),
  capsule(
    'feedNode',
    '#2B1A52',
    { x: 224, y: -168, w: 256, h: 38 },
    text('feedLabel', '今日奖励待领取', 20, { w: 232, h: 30, color: '#FFFFFF' }),
  ),
);
