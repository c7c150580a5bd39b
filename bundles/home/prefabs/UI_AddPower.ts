/*
 * Builds the popup for getting more energy, with two matching cards side by side: one paid for by
 * watching a video, the other at a price filled in later.
 */
import type { NodeSpec } from '@/engine';
import { UI_AddPower, UI_AddPower_UIBindings } from '@/hall/fighting/UI_AddPower';
import { button, picture, popup, shape, text } from '../../kit/ui';

/**
 * At x -152 and 152, cards 280 wide leave a gap of 24 between them.
 */
const offer = (x: number, amountLabel: string, leftLabel: string, buyButton: NodeSpec): NodeSpec =>
  shape(
    'offer',
    'goods_ice',
    { x, y: -22, w: 280, h: 430 },
    text('caption', '获得', 28, { y: 168, w: 220, h: 38, on: 'ice' }),
    shape('glow', 'glow', { y: 70, w: 240, h: 240 }),
    picture('icon', 'common/res/prop/prop_1003', { y: 76, scale: 1.3 }),
    text(amountLabel, '', 46, { y: -14, on: 'ice' }),
    text(leftLabel, '', 23, { y: -66, w: 240, h: 32 }),
    buyButton,
  );

/**
 * Shared so that both buttons line up across the cards.
 */
const BUY = { y: -142, w: 226, size: 'm' } as const;

export default popup(
  'UI_AddPower',
  { view: UI_AddPower, ui: UI_AddPower_UIBindings, title: '购买体力', h: 580, close: 'closeBtn' },
  offer(
    -152,
    'videoAddCountLabel',
    'videoLastCountLabel',
    button('videoAddBtn', 'leaf', '免费', { ...BUY, video: '视频购买体力' }),
  ),
  offer(
    152,
    'addCountLabel',
    'lastCountLabel',
    button('addBtn', 'sun', '', { ...BUY, label: 'priceLabel', icon: 'common/res/prop/prop_1002' }),
  ),
);
