/*
 * Defines the popup that lists the perks already owned, as a scrolling grid of tiles, with an
 * overlay that shows one card enlarged. The view receives the tile as a prefab, and the overlay is
 * passed as around, outside the scrolling content and its mask.
 */
import { UI_GameWordPerView, UI_GameWordPerView_UIBindings } from '@/battle/ui/pop/UI_GameWordPerView';
import { UI_GameWordPerViewItem } from '@/battle/ui/pop/UI_GameWordPerViewItem';
import { Button, has, Layout, Mask, node, part, prefab, ScrollView, Sprite } from '@/engine';
import { picture, popup, pressable, text } from '../../../kit/ui';
import { cardParts, shade } from '../../choice';

/**
 * The background is 134 high and lowered by 3, so its top meets the tile's top at 64 while its
 * bottom hangs 6 below. The icon sprite has no path here.
 */
const tile = prefab(
  'tile',
  { w: 128, h: 128 },
  has(UI_GameWordPerViewItem),
  ...pressable(),
  picture('diSprite', 'game/res/wordperview/tudi_1', { y: -3, w: 128, h: 134 }),
  node('iconSprite', { x: 2, y: 4, w: 108, h: 108 }, has(Sprite)),
);

/** The card overlay is centred, and large enough to cover the tallest screen. */
const wordInfo = node(
  'wordInfo',
  { w: 1000, h: 2400, active: false },
  has(Button),
  shade(),
  node('card', { y: 50, scale: 1.4 }, ...cardParts()),
  text('hint', '点击任意处关闭', 27, { y: -350, on: 'dim' }),
);

/**
 * Four tiles fit in a row: 19 + 4 × 128 + 3 × 20 = 591, which leaves 19 on the right of the 610
 * width, equal to the left padding. Changing the tile size or spacing upsets this balance. The
 * grid is anchored at its top and grows downwards from height 0.
 */
export default popup(
  'UI_GameWordPerView',
  {
    view: UI_GameWordPerView,
    ui: UI_GameWordPerView_UIBindings,
    prefabs: { tile },
    title: '已拥有词条',
    close: 'closeBtn',
    around: [wordInfo],
  },
  node(
    'scrollView',
    { w: 610, h: 200 },
    has(ScrollView, { content: part('tiles') }),
    has(Mask),
    node(
      'tiles',
      { w: 610, h: 0, anchorY: 1 },
      has(Layout, {
        kind: 'grid',
        grow: true,
        spacingX: 20,
        spacingY: 20,
        paddingLeft: 19,
        paddingTop: 8,
        paddingBottom: 14,
      }),
    ),
    text('nothing', '打碎虫虫身上的宝箱，就能获得词条', 29, { w: 480, h: 130, wrap: true, on: 'soft' }),
  ),
);
